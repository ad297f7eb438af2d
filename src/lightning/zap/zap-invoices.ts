import { isHexId } from '../../core/nostr/events.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';

export type ZapGoal = {
  readonly recipientPub: string;
  /** Null when the person is zapped, not a note. */
  readonly noteId: string | null;
  readonly amountMsat: number;
};

/** An invoice that a wallet was asked to pay, without a known end. */
export type ZapInvoice = ZapGoal & {
  readonly bolt11: string;
  readonly paymentHash: string;
  readonly expiresAtSec: number;
};

/** The longest time locks that nodes accept: no payment is under way for longer. */
const LONGEST_WAY_SEC = 14 * 86_400;

const store = createStore<readonly ZapInvoice[]>([]);

export const subscribeZapInvoices = store.subscribe;
export const zapInvoicesToJson = (): string => JSON.stringify(store.get());
export const clearZapInvoices = (): void => store.set([]);

export const findZapInvoice = (goal: ZapGoal): ZapInvoice | undefined =>
  store
    .get()
    .find(
      ({ recipientPub, noteId, amountMsat }) =>
        recipientPub === goal.recipientPub &&
        noteId === goal.noteId &&
        amountMsat === goal.amountMsat,
    );

export function keepZapInvoice(invoice: ZapInvoice): void {
  const oldestSec = Date.now() / 1000 - LONGEST_WAY_SEC;
  store.set([...store.get().filter(({ expiresAtSec }) => expiresAtSec > oldestSec), invoice]);
}

export const dropZapInvoice = (invoice: ZapInvoice): void =>
  store.set(store.get().filter((other) => other.paymentHash !== invoice.paymentHash));

/** Damaged entries go, the others stay. */
export function hydrateZapInvoices(text: string | null): void {
  const saved = parseJson(text);
  if (Array.isArray(saved)) store.set(saved.filter(isZapInvoice));
}

const isZapInvoice = (saved: unknown): saved is ZapInvoice =>
  isRecord(saved) &&
  isHexId(saved.recipientPub) &&
  (saved.noteId === null || isHexId(saved.noteId)) &&
  Number.isFinite(saved.amountMsat) &&
  typeof saved.bolt11 === 'string' &&
  isHexId(saved.paymentHash) &&
  Number.isFinite(saved.expiresAtSec);
