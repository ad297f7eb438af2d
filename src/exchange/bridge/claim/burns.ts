import { isRecord, parseJson } from '../../../core/parse.ts';
import { createStore } from '../../../core/store.ts';

/** Tokens that were burnt on Polygon, and are still to be claimed on Ethereum. */
export type Burn = {
  /** What it was paid under: it names the burn. */
  readonly purpose: string;
  /** One for each signature, with "0x": only one of them can have landed. */
  readonly hashes: readonly string[];
  /** Who gets the tokens. */
  readonly address: string;
  readonly amountBase: string;
};

const burns = createStore<readonly Burn[]>([]);

export const getBurns = burns.get;
export const subscribeBurns = burns.subscribe;

/** Adds the burn, or another signature of it. */
export function noteBurn({
  hash,
  ...burn
}: Omit<Burn, 'hashes'> & { readonly hash: string }): void {
  const known = burns.get().find(({ purpose }) => purpose === burn.purpose);
  const hashes = [...(known?.hashes ?? []).filter((each) => each !== hash), hash];
  burns.set([...burns.get().filter((each) => each !== known), { ...burn, hashes }]);
}

/** It was claimed, or never happened. */
export function forgetBurn(purpose: string): void {
  const left = burns.get().filter((burn) => burn.purpose !== purpose);
  if (left.length < burns.get().length) burns.set(left);
}

/** Damaged entries go, the others stay. */
export function hydrateBurns(text: string | null): void {
  const saved = parseJson(text);
  if (Array.isArray(saved)) burns.set(saved.filter(isBurn));
}

export const burnsToJson = (): string => JSON.stringify(burns.get());

/** The wallet was erased. */
export const clearBurns = (): void => burns.set([]);

const isBurn = (value: unknown): value is Burn =>
  isRecord(value) &&
  Array.isArray(value.hashes) &&
  [value.purpose, value.address, value.amountBase, ...value.hashes].every(
    (text) => typeof text === 'string',
  );
