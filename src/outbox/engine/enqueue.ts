import {
  type HardEntry,
  type HardSendFields,
  type IntentEntry,
  isDraft,
  isSigned,
  type OutboxDraft,
  type OutboxEntry,
  signerKey,
} from './entry.ts';
import { getOutbox, MAX_QUEUE } from './outbox.ts';
import { appendPayment } from './payment-list.ts';
import { reservedSolNonceAccounts } from './reservations.ts';
import { signaturesOf, usedUpBy } from './signatures.ts';

/** How many signed hand-offs of one signer may be on their way at the same time. */
export const MAX_HARD_PER_SIGNER = 3;

let enqueued = 0;

/** Null if the draft is invalid, the outbox is full, or the same payment is already on its way. */
export function enqueueIntent(draft: OutboxDraft): IntentEntry | null {
  if (!canTake(draft) || getOutbox().some((entry) => isTwin(entry, draft))) return null;
  const entry: IntentEntry = { ...startWaiting(draft, 'so'), kind: 'intent' };
  appendPayment(entry);
  return entry;
}

export function enqueueHard(draft: OutboxDraft, signed: HardSendFields): HardEntry | null {
  const entry = makeHardEntry(draft, signed);
  if (entry) appendPayment(entry);
  return entry;
}

/**
 * The outbox entry for a signed hand-off. Null if it can't be queued, or if another payment uses the same
 * nonce or output.
 */
export function makeHardEntry(draft: OutboxDraft, signed: HardSendFields): HardEntry | null {
  if (!canTake(draft) || !isSigned(signed)) return null;
  const isSameBytes = (entry: OutboxEntry) => entry.kind === 'hard' && entry.raw === signed.raw;
  if (getOutbox().some(isSameBytes)) return null;
  if (handOffsUnderWay(draft).length >= MAX_HARD_PER_SIGNER) return null;
  const { nonceAccount } = signed;
  if (nonceAccount && reservedSolNonceAccounts().has(nonceAccount)) return null;
  const entry: HardEntry = { ...startWaiting(draft, 'sh'), ...signed, kind: 'hard' };
  const used = usedUpBy(signerKey(draft));
  const isTaken = signaturesOf(entry).some(({ slots }) => slots.some((one) => used.has(one)));
  return isTaken ? null : entry;
}

/** The signer's hand-offs that may still be sent. */
export const handOffsUnderWay = (
  signer: Pick<OutboxDraft, 'asset' | 'fromAddress'>,
): readonly OutboxEntry[] =>
  getOutbox().filter(
    ({ kind, status, ...entry }) =>
      kind === 'hard' && status !== 'parked' && signerKey(entry) === signerKey(signer),
  );

const canTake = (draft: OutboxDraft): boolean =>
  isDraft(draft) && draft.asset.family !== 'monero' && getOutbox().length < MAX_QUEUE;

function isTwin(entry: OutboxEntry, draft: OutboxDraft): boolean {
  if (entry.kind !== 'intent' || entry.status === 'parked') return false;
  return (
    entry.asset.key === draft.asset.key &&
    entry.fromAddress === draft.fromAddress &&
    entry.to === draft.to &&
    entry.amountBase === draft.amountBase
  );
}

/** The first fields of a new payment. The id begins with "sh" for a hand-off, otherwise with "so". */
export function startWaiting(draft: OutboxDraft, prefix: 'so' | 'sh') {
  const { asset, fromAddress, derivationPath, to, amountBase } = draft;
  const queuedAt = Date.now();
  enqueued += 1;
  return {
    asset,
    fromAddress,
    ...(derivationPath !== undefined && { derivationPath }),
    to,
    amountBase,
    id: `${prefix}${enqueued}-${queuedAt.toString(36)}`,
    family: asset.family,
    status: 'queued',
    queuedAt,
    attempts: 0,
  } as const;
}
