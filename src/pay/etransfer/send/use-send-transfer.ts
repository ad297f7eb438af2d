/*
 * Runs the phases behind the send screen. `quote` leads from the form to the picker; from there
 * `sendLink` ends in a claim code and `sendDirectly` in the end of a payment. All three run
 * through `go`, which shows a busy phase and then the result or the error. A direct order is first
 * created at the service, then checked and paid by `pay`, and then handed to `settleDirect`.
 */
import { useRef, useState } from 'react';
import { en } from '../../../core/text.ts';
import { askPay } from '../../../core/web-views/ask-pay.tsx';
import { errorText } from '../../../outbox/engine/exec-result.ts';
import type { SendOutcome } from '../../../outbox/engine/payment.ts';
import {
  ETRANSFER_ASSETS,
  type EtransferAsset,
  findEtransferAsset,
} from '../../../wallet/etransfer-assets.ts';
import { wholeToBase } from '../../../wallet/holds.ts';
import { type CreatedTransfer, parseEtransferQuote, type SavedWallet } from '../answers.ts';
import { askService } from '../ask-service.ts';
import { type Claim, type CodedTransfer, makeCodedTransfer, mintClaim } from '../coded-transfer.ts';
import { settleDirect } from '../give-up.ts';
import { isEmail } from '../is-email.ts';
import { isLackOfMoney, release, troubleText } from '../release/release.ts';
import { findPaid } from '../release/transfer-payment.ts';
import { buildEtransferQuote } from '../requests.ts';
import { Declined, useApprovedPay } from '../use-approved-pay.ts';
import { useFunds } from '../use-funds.ts';
import { useLifetime } from '../use-lifetime.ts';
import { createDirect } from './create-direct.ts';

export type EtransferPrefill = {
  readonly email?: string;
  /** In whole units, as text. */
  readonly amount?: string;
  /**
   * A key that `findEtransferAsset` doesn't know is replaced by `FIRST_ASSET`.
   */
  readonly assetKey?: string;
  readonly memo?: string;
};

type TransferFields = {
  readonly email: string;
  readonly amount: string;
  readonly asset: string;
  readonly expiry: string;
  readonly passphrase: string;
  readonly memo: string;
};

/** The outcome of a transfer to a chosen wallet. */
export type DirectEnd =
  | {
      readonly kind: 'paid';
      readonly outcome: Extract<SendOutcome, { hash: string }>;
      readonly amount: string;
    }
  | { readonly kind: 'declined' }
  | { readonly kind: 'not-sent'; readonly reason: string; readonly isLackOfMoney: boolean };

type Phase =
  | { readonly kind: 'form' | 'quoting' | 'sending' }
  /** `isSilent`: a request got no answer, so it is unknown whether the transfer exists. */
  | { readonly kind: 'creating'; readonly isSilent?: boolean }
  | { readonly kind: 'picker'; readonly wallets: readonly SavedWallet[] }
  | { readonly kind: 'created'; readonly transfer: CodedTransfer }
  | { readonly kind: 'done'; readonly end: DirectEnd }
  | { readonly kind: 'error'; readonly text: string };

const FIRST_ASSET = 'usdc_base';

/** Sends money to an e-mail address: from the form to the claim code, or to the end of a direct payment. */
export function useSendTransfer(address: string, prefill: EtransferPrefill = {}) {
  const signal = useLifetime();
  const approval = useApprovedPay();
  const [phase, setPhase] = useState<Phase>({ kind: 'form' });
  const [fields, setFields] = useState<TransferFields>(() => ({
    email: prefill.email ?? '',
    amount: prefill.amount ?? '',
    asset: findEtransferAsset(prefill.assetKey ?? '') ? (prefill.assetKey ?? '') : FIRST_ASSET,
    expiry: '7d',
    passphrase: '',
    memo: prefill.memo ?? '',
  }));
  /** A retry must use the same claim, so that it creates no second transfer. */
  const lastClaim = useRef<{ readonly fields: TransferFields; readonly claim: Claim } | null>(null);

  // The cast relies on `fields.asset` being a key of the table. The initial state checks a
  // prefilled key, and later keys come from the pills, which list the table's own entries. With
  // another key `asset` would be undefined, and reading `asset.decimals` would throw.
  const asset = ETRANSFER_ASSETS[fields.asset] as EtransferAsset;
  const funds = useFunds(asset, address, fields.amount);
  const { sendAsset, amountBase } = funds;
  const hasEmail = isEmail(fields.email);

  /** Runs a step, and then shows its result or its error. */
  async function go(busy: 'quoting' | 'creating', work: () => Promise<Phase>): Promise<void> {
    setPhase({ kind: busy });
    // A failed step becomes a phase here instead of a rejection, which is why callers may drop the
    // promise of `go`.
    const next = await work().catch((error): Phase => ({ kind: 'error', text: errorText(error) }));
    // After the abort the result is no longer shown. This check doesn't stop the work itself.
    if (!signal.aborted) setPhase(next);
  }

  // Keeps the kind `creating`, so the screen stays on the same stage and only learns that the
  // answer is missing. The phase that `go` sets at the end replaces this one.
  const onSilence = () => signal.aborted || setPhase({ kind: 'creating', isSilent: true });

  const quote = () =>
    go('quoting', async () => {
      const body = buildEtransferQuote(fields.email, fields.asset, fields.amount.trim());
      const { wallets } = await askService(body, parseEtransferQuote, signal);
      return { kind: 'picker', wallets };
    });

  const sendLink = () =>
    go('creating', async () => {
      // Comparing by identity is enough, because `change` makes a new object each time. Sending
      // again after an error with untouched fields reuses the claim; after a call of `change`,
      // even with an equal value, a new claim is minted.
      const isSame = lastClaim.current?.fields === fields;
      const claim = (isSame && lastClaim.current?.claim) || (await mintClaim());
      // Stored before the request, so that the claim is still known if the request fails or gets
      // no answer.
      lastClaim.current = { fields, claim };
      const order = { ...fields, mode: 'intent', sender_address: address } as const;
      return {
        kind: 'created',
        transfer: await makeCodedTransfer(order, claim, { signal, onSilence }),
      };
    });

  const sendDirectly = (destination: string) =>
    go('creating', async () => {
      const order = { ...fields, destination, sender_address: address };
      // Gets no `signal`, unlike the link's request, because the creation must go on after the
      // screen was closed.
      const created = await createDirect(order, onSilence);
      // Only a transfer in the mode `direct` is paid here. For another mode `pay` and
      // `settleDirect` are skipped, and the result page says that nothing was sent.
      if (created.mode !== 'direct') return { kind: 'done', end: { kind: 'declined' } };
      const paying = pay(created, destination);
      // `finally` runs after a payment, a refusal and an error alike, and passes the result or the
      // error on unchanged. `settleDirect` isn't awaited, so it doesn't hold up the result page.
      return { kind: 'done', end: await paying.finally(() => void settleDirect(created)) };
    });

  async function pay(created: CreatedTransfer, to: string): Promise<DirectEnd> {
    const { ref, token, symbol } = created;
    // Amounts are compared in base units, where the spelling doesn't matter. With 6 decimals and
    // an order of `5`, an answer of `5.00` gives 5000000 and passes, while `5.01` gives 5010000
    // and is refused. A smaller amount passes, zero doesn't.
    const base = wholeToBase(created.amount, asset.decimals);
    const isAsOrdered = !created.asset || created.asset === fields.asset;
    // The pay service may write the amount in another form, but must not ask for more.
    if (!isAsOrdered || base === 0n || base > BigInt(amountBase)) {
      throw new Error(en('Invalid amount'));
    }
    // The payment engine would mistake the earlier payment for this one.
    if (await findPaid(ref)) throw new Error(en('This transfer was paid already.'));
    // Pays the amount from the service's answer, which was checked above, but to the destination
    // that the sender chose.
    const draft = { asset: sendAsset, fromAddress: address, to, amountBase: String(base) };
    // The user doesn't wait for the report. If it is lost, the list of transfers sends it again.
    const post = async (body: string) => {
      void askPay(body, { signal });
      return true;
    };
    const effects = { pay: approval.pay, post };
    // The checks above throw before this point and end in the `error` phase. From here on,
    // failures become a `DirectEnd` instead.
    setPhase({ kind: 'sending' });
    try {
      const outcome = await release({ ref, token, draft }, effects);
      if ('hash' in outcome) {
        return { kind: 'paid', outcome, amount: `${created.amount} ${symbol || asset.symbol}` };
      }
      return { kind: 'not-sent', reason: troubleText(outcome) ?? '', isLackOfMoney: false };
    } catch (error) {
      // A refused approval is an end of its own and shows no failure. Other errors count as
      // `not-sent`, with a flag for a lack of money that selects the card's title.
      if (error instanceof Declined) return { kind: 'declined' };
      return { kind: 'not-sent', reason: errorText(error), isLackOfMoney: isLackOfMoney(error) };
    }
  }

  return {
    phase,
    fields,
    funds,
    approvalRequest: approval.request,
    isReady: hasEmail && funds.isCovered,
    isShort: hasEmail && funds.isShort,
    // Merges into the latest state, so two changes before the next render are both kept.
    change: (next: Partial<TransferFields>) => setFields((now) => ({ ...now, ...next })),
    showForm: () => setPhase({ kind: 'form' }),
    quote,
    sendLink,
    sendDirectly,
  };
}

export type SendTransfer = ReturnType<typeof useSendTransfer>;
