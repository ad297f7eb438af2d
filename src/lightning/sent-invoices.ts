import { useSyncExternalStore } from 'react';
import { isHexId } from '../core/nostr/events.ts';
import { nowSec } from '../core/now-sec.ts';
import { isRecord, parseJson } from '../core/parse.ts';
import { createStore } from '../core/store.ts';

/** Whom a zap is for. */
export type ZapTo = {
  readonly recipientPub: string;
  /** Null when the person is zapped, not a note. */
  readonly noteId: string | null;
};

/** An invoice that a node or wallet was asked to pay, without a known end. */
export type SentInvoice = {
  readonly bolt11: string;
  readonly paymentHash: string;
  readonly amountMsat: number;
  readonly orderedAtSec: number;
  readonly expiresAtSec: number;
  /** Who was asked; `SEVERAL` after a change of the wallet, null where it wasn't noted. */
  readonly payer: string | null;
  /** When somebody was asked last. */
  readonly sentAtSec: number;
  /** Null for an invoice that is no zap; so is what follows. */
  readonly recipientPub: string | null;
  readonly noteId: string | null;
  /** The key with which the recipient's server signs the receipts of its zaps. */
  readonly nostrPubkey: string | null;
};

export type UnsentInvoice = Omit<SentInvoice, 'payer' | 'sentAtSec'>;

/** The longest time locks that nodes accept: no payment is under way for longer. */
const LONGEST_WAY_SEC = 14 * 86_400;

/** None of them can say alone that an invoice is unpaid. */
const SEVERAL = 'several';

const store = createStore<readonly SentInvoice[]>([]);

export const subscribeSentInvoices = store.subscribe;
export const useSentInvoices = () => useSyncExternalStore(store.subscribe, store.get);
export const sentInvoicesToJson = (): string => JSON.stringify(store.get());
export const clearSentInvoices = (): void => store.set([]);

export const findSentInvoice = (paymentHash: string): SentInvoice | undefined =>
  store.get().find((invoice) => invoice.paymentHash === paymentHash);

/** The one that was scanned or pasted. */
export function findSentText(text: string): SentInvoice | undefined {
  const scanned = text
    .trim()
    .toLowerCase()
    .replace(/^lightning:/, '');
  return store.get().find(({ bolt11 }) => bolt11 === scanned);
}

export const findSentZaps = (to: ZapTo): readonly SentInvoice[] =>
  store
    .get()
    .filter(({ recipientPub, noteId }) => recipientPub === to.recipientPub && noteId === to.noteId);

export const isExpired = ({ expiresAtSec }: Pick<SentInvoice, 'expiresAtSec'>): boolean =>
  expiresAtSec <= Date.now() / 1000;

/** Somebody is about to be asked to pay it. */
export function keepSentInvoice(invoice: UnsentInvoice, payer: string): void {
  const now = nowSec();
  const former = findSentInvoice(invoice.paymentHash);
  const others = store
    .get()
    .filter((other) => other !== former && other.expiresAtSec > now - LONGEST_WAY_SEC);
  const isOther = former && former.payer !== null && former.payer !== payer;
  const asked = isOther ? { payer: SEVERAL } : {};
  store.set([...others, { payer, ...(former ?? invoice), ...asked, sentAtSec: now }]);
}

/** Whoever was asked last won't pay it: only what was asked before can still lead to a payment. */
export function restoreSentInvoice(before: SentInvoice): void {
  const { paymentHash } = before;
  store.set(store.get().map((other) => (other.paymentHash === paymentHash ? before : other)));
}

export function dropSentInvoice({ paymentHash }: Pick<SentInvoice, 'paymentHash'>): void {
  if (findSentInvoice(paymentHash)) {
    store.set(store.get().filter((other) => other.paymentHash !== paymentHash));
  }
}

/** Damaged entries go, the others stay. */
export function hydrateSentInvoices(text: string | null): void {
  const saved = parseJson(text);
  if (Array.isArray(saved)) store.set(saved.flatMap((entry) => readInvoice(entry) ?? []));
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
  };
}
