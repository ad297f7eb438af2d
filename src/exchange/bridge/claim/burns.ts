import { isRecord } from '../../../core/parse.ts';
import { createSavedStore, listOf } from '../../../core/saved-store.ts';
import type { Intent } from '../../../outbox/engine/entry.ts';
import { isDead, type Payment } from '../../../outbox/engine/payment.ts';
import { getPayments, subscribePayments } from '../../../outbox/engine/payment-list.ts';
import { signaturesOf } from '../../../outbox/engine/signatures.ts';
import { FORGOTTEN } from '../../../outbox/engine/trouble-texts.ts';

/** Tokens that have left another chain and still have to be claimed on Ethereum. */
export type Burn = {
  /** The purpose of the payment that burnt the tokens. It identifies the burn. */
  readonly purpose: string;
  /**
   * The transaction hash of each signature, with "0x". Only one of these transactions can have landed. Empty
   * until the payment is signed.
   */
  readonly hashes: readonly string[];
  /** The address that receives the tokens. */
  readonly address: string;
  readonly amountBase: string;
  /** True for a withdrawal from Base, which can be claimed after a week. Other burns are on Polygon. */
  readonly isFromBase?: boolean;
  /** When the payment was first signed, in ms. Older versions of the app didn't store this. */
  readonly at?: number;
};

const burns = createSavedStore<readonly Burn[]>([], listOf(isBurn));

export const savedBurns = {
  ...burns,
  load(text: string | null): void {
    burns.load(text);
    followPayments();
  },
};

/** Records a burn that is about to be signed, or another signature of a known burn. */
export function noteBurn({
  hash,
  ...burn
}: Omit<Burn, 'hashes'> & { readonly hash?: string }): void {
  const known = burns.get().find(({ purpose }) => purpose === burn.purpose);
  const others = (known?.hashes ?? []).filter((each) => each !== hash);
  const hashes = hash === undefined ? others : [...others, hash];
  const at = known?.hashes.length ? known.at : Date.now();
  const next = { ...burn, hashes, ...(at !== undefined && { at }) };
  burns.set([...burns.get().filter((each) => each !== known), next]);
}

function followPayments(): void {
  const payments = getPayments().filter((payment) => payment.kind === 'intent');
  noteNewHashes(payments);
  forgetUnpaid(payments);
}
subscribePayments(followPayments);

/**
 * Adds the new hash when a payment was sent again with a higher fee, because the proof is found by the
 * hash.
 */
function noteNewHashes(payments: readonly Intent[]): void {
  for (const burn of burns.get()) {
    const payment = payments.find(({ purpose }) => purpose === burn.purpose);
    const signed = payment ? signaturesOf(payment).map(({ txid }) => `0x${txid}`) : [];
    for (const hash of signed) if (!burn.hashes.includes(hash)) noteBurn({ ...burn, hash });
  }
}

/**
 * Whether a burn's payment is dead. A discarded payment that the nodes have forgotten also has this end, but
 * may have landed.
 */
export const isUnpaid = (payment: Payment | undefined): boolean =>
  isDead(payment?.end) && payment?.lastError !== FORGOTTEN;

/** The purposes of burns whose payment counts as dead. */
let unpaid: readonly string[] = [];

/**
 * A payment that counts as dead may have landed after all, so its burn is removed only together with the
 * payment's record.
 */
function forgetUnpaid(payments: readonly Intent[]): void {
  const find = (purpose: string) => payments.find((payment) => payment.purpose === purpose);
  const gone = unpaid.filter((purpose) => !find(purpose));
  unpaid = burns.get().flatMap(({ purpose }) => (isUnpaid(find(purpose)) ? purpose : []));
  for (const purpose of gone) forgetBurn(purpose);
}

/** Removes a burn that was claimed or never happened. */
export function forgetBurn(purpose: string): void {
  const left = burns.get().filter((burn) => burn.purpose !== purpose);
  if (left.length < burns.get().length) burns.set(left);
}

function isBurn(value: unknown): value is Burn {
  return (
    isRecord(value) &&
    Array.isArray(value.hashes) &&
    ['undefined', 'boolean'].includes(typeof value.isFromBase) &&
    ['undefined', 'number'].includes(typeof value.at) &&
    [value.purpose, value.address, value.amountBase, ...value.hashes].every(
      (text) => typeof text === 'string',
    )
  );
}
