import type { OutboxDraft } from '../../../outbox/engine/entry.ts';
import { errorText } from '../../../outbox/engine/exec-result.ts';
import type { PayNow, SendOutcome } from '../../../outbox/engine/payment.ts';
import { PaymentRefusal } from '../../../outbox/engine/refusal.ts';
import {
  DELAY_TEXTS,
  UNANSWERED_TEXT,
  UNDONE_TEXT,
  UNREACHED,
} from '../../../outbox/engine/trouble-texts.ts';
import { TAKES_MORE_GAS, UNASKED } from '../../../outbox/families/evm/evm-payment.ts';
import { findEtransferAsset } from '../../../wallet/etransfer-assets.ts';
import { endEtrHold, purposeOfTransfer } from '../../../wallet/holds.ts';
import type { EtransferCompletion } from '../answers.ts';
import { findIntent, getEtransferStore, saveRelease } from '../etransfer-store.ts';
import { buildEtransferOutcomeReport, buildEtransferReleaseReport } from '../requests.ts';
import { toSendAsset } from '../to-send-asset.ts';
import { noteCostly } from './claim-tries.ts';
import type { DrainPlanItem, TapItem } from './plan-releases.ts';
import { inTurn, isBusy } from './transfer-payment.ts';

export type ReleaseEffects = {
  readonly pay: PayNow;
  /** Sends a report to the pay service. True once the service has accepted it. */
  readonly post: (body: string) => Promise<boolean>;
};

/** The payment of one transfer. */
export type Release = {
  /** The transfer's reference and its claim token. */
  readonly ref: string;
  readonly token: string;
  readonly draft: OutboxDraft;
};

export type AutoReleaseResult = {
  readonly signed: number;
  /** The number of claims with a wrong code that were reported to the pay service. */
  readonly rejected: number;
  /** The number of all accepted reports. */
  readonly reported: number;
  /** Why transfers weren't paid. Each note is the reference, ": " and a text in English. */
  readonly notes: readonly string[];
};

/** The payment for a claim; null if the claim has no valid asset, address or amount. */
export function releaseTx(
  fromAddress: string,
  { asset, amount_base, destination, claim_variant }: EtransferCompletion,
): OutboxDraft | null {
  const info = findEtransferAsset(asset);
  const to = destination.toLowerCase();
  const isAddress = /^0x[0-9a-f]{40}$/.test(to) && (claim_variant !== 'swap' || to === destination);
  const isAmount = /^\d+$/.test(amount_base) && BigInt(amount_base) < 2n ** 256n;
  if (!info || !isAddress || !isAmount) return null;
  return { asset: toSendAsset(info), fromAddress, to, amountBase: String(BigInt(amount_base)) };
}

/**
 * Carries out all items of a plan that don't need the user, one after the other. A payment that takes much
 * more gas than usual isn't made: the next plan leaves it to the user.
 */
export async function executeAutoActions(
  items: readonly DrainPlanItem[],
  fromAddress: string,
  effects: ReleaseEffects,
): Promise<AutoReleaseResult> {
  const notes: string[] = [];
  let [signed, rejected, reported] = [0, 0, 0];

  async function post(body: string): Promise<boolean> {
    const isHeard = await effects.post(body);
    if (isHeard) reported += 1;
    return isHeard;
  }

  const pay: PayNow = (draft, options) => effects.pay(draft, { ...options, reviewed: UNASKED });

  async function payClaim({ completion }: DrainPlanItem, token: string): Promise<void> {
    const { ref } = completion;
    const draft = releaseTx(fromAddress, completion);
    if (!draft) return void notes.push(`${ref}: no release tx`);
    try {
      const outcome = await release({ ref, token, draft }, { pay, post });
      const trouble = troubleText(outcome);
      if (trouble === TAKES_MORE_GAS) noteCostly(completion);
      if (trouble === null) signed += 1;
      else notes.push(`${ref}: ${trouble}`);
    } catch (error) {
      if (!isLackOfMoney(error)) notes.push(`${ref}: ${errorText(error)}`);
    }
  }

  for (const item of items) {
    const token = claimTokenFor(item);
    if (item.action === 'report') {
      await post(buildEtransferReleaseReport(token, item.hash));
    } else if (item.action === 'reject') {
      if (await post(buildEtransferOutcomeReport(token, 'code_mismatch'))) rejected += 1;
    } else if (item.action === 'auto-sign' && canBePaidNow(item)) {
      await payClaim(item, token);
    }
  }
  return { signed, rejected, reported, notes };
}

type PlannedClaim = Pick<TapItem, 'completion' | 'intent'>;

/** False if the transfer was cancelled or reissued since the plan was made. */
export const isCurrent = ({ completion, intent }: PlannedClaim): boolean =>
  findIntent(getEtransferStore(), completion)?.token === intent.token;

/** False also while another action on the transfer is running. */
export const canBePaidNow = (claim: PlannedClaim): boolean =>
  isCurrent(claim) && !isBusy(claim.completion.ref);

/** The claim token of the transfer, for reports; empty if this phone hasn't made the transfer. */
export const claimTokenFor = ({ completion }: DrainPlanItem): string =>
  findIntent(getEtransferStore(), completion)?.token ?? '';

/**
 * Pays a transfer, stores the hash and reports it to the pay service. It rejects with a text for the user
 * if nothing was sent. If the balance is too low, it reports that, and the service tells the recipient.
 */
export const release = (
  { ref, token, draft }: Release,
  { pay, post }: ReleaseEffects,
): Promise<SendOutcome> =>
  inTurn(ref, async () => {
    try {
      const outcome = await pay(draft, { purpose: purposeOfTransfer(ref) });
      if (outcome.kind === 'sent') {
        saveRelease(ref, outcome.hash);
        endEtrHold(ref);
        await post(buildEtransferReleaseReport(token, outcome.hash));
      }
      return outcome;
    } catch (error) {
      if (isLackOfMoney(error)) {
        await post(buildEtransferOutcomeReport(token, 'insufficient', errorText(error)));
      }
      throw error;
    }
  });

export const isLackOfMoney = (error: unknown): boolean =>
  error instanceof PaymentRefusal && error.kind === 'funds';

/** Why a payment hasn't reached the network, or why that is unknown; in English. Null if it is on its way. */
export function troubleText(outcome: SendOutcome): string | null {
  switch (outcome.kind) {
    case 'sent':
      return outcome.delay ? DELAY_TEXTS[outcome.delay] : null;
    case 'unanswered':
      return outcome.reason ?? UNANSWERED_TEXT;
    case 'failed':
      return UNDONE_TEXT;
    case 'unreached':
      return UNREACHED;
    case 'changed':
      return outcome.reason;
  }
}
