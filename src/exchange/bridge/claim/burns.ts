import { isRecord } from '../../../core/parse.ts';
import { createSavedStore, listOf } from '../../../core/saved-store.ts';
import { getPayments, subscribePayments } from '../../../outbox/engine/payment-list.ts';
import { signaturesOf } from '../../../outbox/engine/signatures.ts';

/** Tokens that left another chain, and are still to be claimed on Ethereum. */
export type Burn = {
  /** What it was paid under: it names the burn. */
  readonly purpose: string;
  /** One for each signature, with "0x": only one of them can have landed. */
  readonly hashes: readonly string[];
  /** Who gets the tokens. */
  readonly address: string;
  readonly amountBase: string;
  /** They were taken from Base, whose bridge pays them out after a week. Else they were burnt on Polygon. */
  readonly isFromBase?: boolean;
  /** When it was signed first, in ms; unknown for those of older versions of the app. */
  readonly at?: number;
};

const burns = createSavedStore<readonly Burn[]>([], listOf(isBurn));

export const savedBurns = {
  ...burns,
  load(text: string | null): void {
    burns.load(text);
    noteNewHashes();
  },
};

/** Adds the burn, or another signature of it. */
export function noteBurn({
  hash,
  ...burn
}: Omit<Burn, 'hashes'> & { readonly hash: string }): void {
  const known = burns.get().find(({ purpose }) => purpose === burn.purpose);
  const hashes = [...(known?.hashes ?? []).filter((each) => each !== hash), hash];
  const at = known ? known.at : Date.now();
  const next = { ...burn, hashes, ...(at !== undefined && { at }) };
  burns.set([...burns.get().filter((each) => each !== known), next]);
}

/** One that is sent again with a higher fee has another hash, and its proof is found by that. */
function noteNewHashes(): void {
  const payments = getPayments().filter((payment) => payment.kind === 'intent');
  for (const burn of burns.get()) {
    const payment = payments.find(({ purpose }) => purpose === burn.purpose);
    const signed = payment ? signaturesOf(payment).map(({ txid }) => `0x${txid}`) : [];
    for (const hash of signed) if (!burn.hashes.includes(hash)) noteBurn({ ...burn, hash });
  }
}
subscribePayments(noteNewHashes);

/** It was claimed, or never happened. */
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
