import { mintClaimCode, mintClaimToken } from '../../core/claims.ts';
import { trngBytes } from '../../core/nostr/chat-signer.ts';
import { pause } from '../../core/pace.ts';
import { parseJson } from '../../core/parse.ts';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import { settings } from '../../settings.ts';
import { accountOfUser } from '../account/pay-user.ts';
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
import { OVER_STATUSES } from './over-statuses.ts';
import { takeBack } from './release/transfer-payment.ts';
import {
  buildEtransferCreate,
  buildEtransferList,
  buildEtransferReissue,
  type EtransferOrder,
  lifeMsOf,
} from './requests.ts';

/** The link's token and the claim code. They should reach the recipient in two different ways. */
export type Claim = {
  readonly token: string;
  /** Without the dash. */
  readonly code: string;
};

export type CodedTransfer = Claim & {
  /** The URL of the claim page. */
  readonly url: string;
};

type Order = Omit<EtransferOrder, 'mode' | 'destination' | 'token' | 'coded'> & {
  readonly mode: 'intent' | 'code';
};

type Waiting = {
  /** Stops the wait. If the transfer was created, it is still in the list. */
  readonly signal?: AbortSignal;
  /** Called when a request got no answer. */
  readonly onSilence?: () => void;
};

const AGAIN_MS = 5000;
const PATIENT_LOOKS = 12;

export const mintClaim = async (): Promise<Claim> => ({
  token: await mintClaimToken(trngBytes),
  code: await mintClaimCode(trngBytes),
});

export const claimUrl = (token: string): string => `${settings.payOrigin}/transfer/${token}`;

/**
 * Creates a transfer at the pay service that is claimed with a code, and stores the code. Nothing is paid
 * before the claim. It rejects with a text for the user. A retry with the same claim creates no second
 * transfer (idempotent).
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

/** Gives a transfer to another e-mail address. The old link and the old code stop working. */
export async function reissueTransfer(
  transfer: Pick<EtransferIntent, 'token' | 'ref' | 'asset' | 'amount' | 'expiresAt'>,
  email: string,
  claim: Claim,
  waiting: Waiting = {},
): Promise<CodedTransfer> {
  const { intents } = getEtransferStore();
  // This phone's own record takes precedence: the service must not change what the user has sent.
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
 * Stores the code before the request that makes it valid, because only this phone knows it. If the answer
 * is lost or the app is closed, the list of transfers still shows the code.
 */
async function keepCode(
  claim: Claim,
  record: Pick<EtransferIntent, 'asset' | 'amount' | 'recipient' | 'expiresAt'>,
  waiting: Waiting,
  request: () => Promise<Made>,
): Promise<CodedTransfer> {
  const common = { ref: claim.token, createdAt: Date.now(), ...accountOfUser() };
  const intent = { ...record, ...claim, ...common };
  await storeIntent(intent);
  const { ref, url } = await askUntilKnown(claim, waiting, request);
  saveIntent({ ...intent, ref });
  return { ...claim, url: url || claimUrl(claim.token) };
}

type Made = { readonly ref: string; readonly url: string };

/**
 * Repeats the request until its outcome is known. A transfer can come into being long after its request was
 * given up, and a user who sends another one would pay twice. The request can be repeated safely, because
 * its token makes it idempotent.
 */
async function askUntilKnown(
  claim: Claim,
  { signal, onSilence }: Waiting,
  request: () => Promise<Made>,
): Promise<Made> {
  for (;;) {
    const isWanted = !signal?.aborted;
    try {
      return await request();
    } catch (error) {
      if (!isWanted) throw error;
      // The user has left. The service may still carry out the request, so that must be known before the
      // transfer can be paid to the former recipient.
      if (signal?.aborted) await pause(AGAIN_MS);
      // An earlier try may have created the transfer, and only its answer was lost.
      const row = await findMade(claim, signal?.aborted ? PATIENT_LOOKS : 1);
      if (row) return { ref: row.app_ref, url: '' };
      if (!(error instanceof Unanswered) || signal?.aborted) throw error;
      onSilence?.();
      await pause(AGAIN_MS);
    }
  }
}

/** Looks for the transfer in the service's list, at most this often if there is no answer. */
async function findMade(claim: Claim, looks: number): Promise<EtransferRow | undefined> {
  const { ok, text } = await askPay(buildEtransferList());
  if (ok || looks === 1) return findRow(parseEtransferList(parseJson(text)), claim);
  await pause(AGAIN_MS);
  return findMade(claim, looks - 1);
}

/**
 * Adds the service's reference to transfers whose first answer was lost. Transfers that have ended can't be
 * claimed any more, which the phone must also know while another user is signed in.
 */
export function nameIntents(rows: readonly EtransferRow[]): void {
  for (const intent of getEtransferStore().intents) {
    const row = intent.ref === intent.token && findRow(rows, intent);
    if (row) saveIntent({ ...intent, ref: row.app_ref });
    const hasEnded = rows.some(
      (one) => one.app_ref === intent.ref && OVER_STATUSES.includes(one.status),
    );
    if (hasEnded && intent.expiresAt !== 0) saveIntent({ ...intent, expiresAt: 0 });
  }
}

const findRow = (rows: readonly EtransferRow[], { token }: Pick<Claim, 'token'>) =>
  rows.find(({ claim_token, app_ref }) => claim_token === token && app_ref);
