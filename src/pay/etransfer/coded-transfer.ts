import { mintClaimCode, mintClaimToken } from '../../core/claims.ts';
import { trngBytes } from '../../core/nostr/chat-signer.ts';
import { pause } from '../../core/pace.ts';
import { parseJson } from '../../core/parse.ts';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import { settings } from '../../settings.ts';
import {
  type EtransferRow,
  parseEtransferCreate,
  parseEtransferList,
  parseEtransferReissue,
} from './answers.ts';
import { askService, Unanswered } from './ask-service.ts';
import {
  type EtransferIntent,
  getEtransferStore,
  saveIntent,
  storeIntent,
} from './etransfer-store.ts';
import { takeBack } from './release/transfer-payment.ts';
import {
  buildEtransferCreate,
  buildEtransferList,
  buildEtransferReissue,
  type EtransferOrder,
  lifeMsOf,
} from './requests.ts';

/** What leads to a transfer, and what opens it: they reach the recipient by two ways. */
export type Claim = {
  readonly token: string;
  /** Without its dash. */
  readonly code: string;
};

export type CodedTransfer = Claim & {
  /** The claim page. */
  readonly url: string;
};

type Order = Omit<EtransferOrder, 'mode' | 'destination' | 'token' | 'coded'> & {
  readonly mode: 'intent' | 'code';
};

type Waiting = {
  /** Ends the wait; what was made is in the list of transfers all the same. */
  readonly signal?: AbortSignal;
  /** No answer has come yet. */
  readonly onSilence?: () => void;
};

const AGAIN_MS = 5000;

export const mintClaim = async (): Promise<Claim> => ({
  token: await mintClaimToken(trngBytes),
  code: await mintClaimCode(trngBytes),
});

export const claimUrl = (token: string): string => `${settings.payOrigin}/transfer/${token}`;

/**
 * Has the pay service record a transfer that is claimed with a code, and keeps the code: nothing is paid
 * before the claim. Rejects with a text for the user. A retry with the same claim makes no second transfer.
 */
export async function makeCodedTransfer(
  order: Order,
  claim: Claim,
  waiting: Waiting = {},
): Promise<CodedTransfer> {
  const { email = '', amount, asset } = order;
  const expiresAt = Date.now() + lifeMsOf(order);
  const record = { asset, amount: amount.trim(), recipient: email.trim(), expiresAt };
  const body = buildEtransferCreate({ ...order, token: claim.token, coded: '1' });
  return keepCode(claim, record, waiting, async () => {
    const { ref, url } = await askService(body, parseEtransferCreate, waiting.signal);
    return { ref, url };
  });
}

/** Sends a transfer on to another e-mail address. The link and the code that led to it open nothing any more. */
export async function reissueTransfer(
  transfer: Pick<EtransferIntent, 'token' | 'ref' | 'asset' | 'amount' | 'expiresAt'>,
  email: string,
  claim: Claim,
  waiting: Waiting = {},
): Promise<CodedTransfer> {
  const { intents } = getEtransferStore();
  // The pay service has given the other record: it may not change what the user has sent.
  const isSame = (intent: EtransferIntent) =>
    intent.token === transfer.token || intent.ref === transfer.ref;
  const own = intents.find(isSame) ?? transfer;
  const { ref, asset, amount, expiresAt } = own;
  const record = { asset, amount, recipient: email.trim(), ...(expiresAt && { expiresAt }) };
  const body = buildEtransferReissue(transfer.token, email, claim.token);
  return takeBack(ref, () =>
    keepCode(claim, record, waiting, async () => {
      const { url } = await askService(body, parseEtransferReissue, waiting.signal);
      return { ref, url };
    }),
  );
}

/**
 * Stores the code ahead of the request that makes it valid: also when no answer comes, or the app ends, somebody
 * must know it. The list of transfers then shows it.
 */
async function keepCode(
  claim: Claim,
  record: Pick<EtransferIntent, 'asset' | 'amount' | 'recipient' | 'expiresAt'>,
  waiting: Waiting,
  request: () => Promise<Made>,
): Promise<CodedTransfer> {
  const intent = { ...record, ...claim, ref: claim.token, createdAt: Date.now() };
  await storeIntent(intent);
  const { ref, url } = await askUntilKnown(claim, waiting, request);
  saveIntent({ ...intent, ref });
  return { ...claim, url: url || claimUrl(claim.token) };
}

type Made = { readonly ref: string; readonly url: string };

/**
 * A transfer may come into being long after its request was given up: who took it for failed and sent another one
 * would have sent two. A request with the same claim makes no second one.
 */
async function askUntilKnown(
  claim: Claim,
  { signal, onSilence }: Waiting,
  request: () => Promise<Made>,
): Promise<Made> {
  for (;;) {
    try {
      return await request();
    } catch (error) {
      // An earlier try may have made it, whose answer was lost.
      const { text } = await askPay(buildEtransferList(), { signal });
      const row = findRow(parseEtransferList(parseJson(text)), claim);
      if (row) return { ref: row.app_ref, url: '' };
      if (!(error instanceof Unanswered) || signal?.aborted) throw error;
      onSilence?.();
      await pause(AGAIN_MS);
    }
  }
}

/** Names the transfers that were made without an answer. */
export function nameIntents(rows: readonly EtransferRow[]): void {
  for (const intent of getEtransferStore().intents) {
    const row = intent.ref === intent.token && findRow(rows, intent);
    if (row) saveIntent({ ...intent, ref: row.app_ref });
  }
}

const findRow = (rows: readonly EtransferRow[], { token }: Pick<Claim, 'token'>) =>
  rows.find(({ claim_token, app_ref }) => claim_token === token && app_ref);
