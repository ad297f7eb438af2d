import { useSyncExternalStore } from 'react';
import { isHexId } from '../core/nostr/events.ts';
import { nowSec } from '../core/now-sec.ts';
import { isRecord } from '../core/parse.ts';
import { createSavedStore } from '../core/saved-store.ts';

/** The recipient of a zap. */
export type ZapTo = {
  readonly recipientPub: string;
  /** Null if the zap is for the person, not for a note. */
  readonly noteId: string | null;
};

/** An invoice that a node or wallet was asked to pay. The result isn't known yet. */
export type SentInvoice = {
  readonly bolt11: string;
  readonly paymentHash: string;
  readonly amountMsat: number;
  readonly orderedAtSec: number;
  readonly expiresAtSec: number;
  /**
   * The id of the payer; `SEVERAL` if more than one was asked, null if an older version of the app didn't
   * store it.
   */
  readonly payer: string | null;
  /** The time of the last request to pay. */
  readonly sentAtSec: number;
  /** Null if the invoice isn't for a zap. The same holds for the next two fields. */
  readonly recipientPub: string | null;
  readonly noteId: string | null;
  /** The key with which the recipient's server signs zap receipts. */
  readonly nostrPubkey: string | null;
  /** The recipient's Lightning address. Older versions of the app didn't store it. */
  readonly lud16?: string;
};

export type UnsentInvoice = Omit<SentInvoice, 'payer' | 'sentAtSec'>;

/** The longest time lock that nodes accept. No payment can be on its way for longer. */
const LONGEST_WAY_SEC = 14 * 86_400;

/** More than one payer was asked. Then no single one can prove that the invoice is unpaid. */
const SEVERAL = 'several';

/** Damaged entries are dropped, and all others kept. */
export const sentInvoices = createSavedStore<readonly SentInvoice[]>([], (saved) =>
  Array.isArray(saved) ? saved.flatMap((entry) => readInvoice(entry) ?? []) : null,
);

export const useSentInvoices = () => useSyncExternalStore(sentInvoices.subscribe, sentInvoices.get);

export const findSentInvoice = (paymentHash: string): SentInvoice | undefined =>
  sentInvoices.get().find((invoice) => invoice.paymentHash === paymentHash);

export const findSentZaps = (to: ZapTo): readonly SentInvoice[] =>
  sentInvoices
    .get()
    .filter(({ recipientPub, noteId }) => recipientPub === to.recipientPub && noteId === to.noteId);

export const isExpired = ({ expiresAtSec }: Pick<SentInvoice, 'expiresAtSec'>): boolean =>
  expiresAtSec <= Date.now() / 1000;

/** Stores an invoice before a payer is asked to pay it. */
export function keepSentInvoice(invoice: UnsentInvoice, payer: string): void {
  const now = nowSec();
  const former = findSentInvoice(invoice.paymentHash);
  const others = sentInvoices
    .get()
    .filter((other) => other !== former && other.expiresAtSec > now - LONGEST_WAY_SEC);
  const isOther = former && former.payer !== null && former.payer !== payer;
  const asked = { payer: isOther ? SEVERAL : payer, sentAtSec: now };
  // The stored invoice may be a zap.
  sentInvoices.set([...others, { ...(former ?? invoice), ...asked }]);
}

/** Restores the invoice from before the last request, because that request won't lead to a payment. */
export function restoreSentInvoice(before: SentInvoice): void {
  const { paymentHash } = before;
  sentInvoices.set(
    sentInvoices.get().map((other) => (other.paymentHash === paymentHash ? before : other)),
  );
}

export function dropSentInvoice({ paymentHash }: Pick<SentInvoice, 'paymentHash'>): void {
  if (findSentInvoice(paymentHash)) {
    sentInvoices.set(sentInvoices.get().filter((other) => other.paymentHash !== paymentHash));
  }
}

function readInvoice(saved: unknown): SentInvoice | null {
  if (!isRecord(saved)) return null;
  const { bolt11, paymentHash, amountMsat, expiresAtSec, payer, recipientPub, noteId } = saved;
  if (typeof bolt11 !== 'string' || !isHexId(paymentHash)) return null;
  if (typeof amountMsat !== 'number' || typeof expiresAtSec !== 'number') return null;
  return {
    ...{ bolt11, paymentHash, amountMsat, expiresAtSec },
    orderedAtSec: typeof saved.orderedAtSec === 'number' ? saved.orderedAtSec : 0,
    payer: typeof payer === 'string' ? payer : null,
    sentAtSec: typeof saved.sentAtSec === 'number' ? saved.sentAtSec : 0,
    recipientPub: isHexId(recipientPub) ? recipientPub : null,
    noteId: isHexId(noteId) ? noteId : null,
    nostrPubkey: isHexId(saved.nostrPubkey) ? saved.nostrPubkey : null,
    ...(typeof saved.lud16 === 'string' && { lud16: saved.lud16 }),
  };
}
