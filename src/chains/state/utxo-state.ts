import { isFiniteNumber } from '../../core/parse.ts';
import { isUtxo, type Utxo } from '../utxo/answers.ts';
import type { UtxoFamily } from '../utxo/utxo-coin-for.ts';
import { createStateCache } from './state-cache.ts';

export type UtxoChainState = {
  /** The confirmed outputs, in the explorer's order. */
  readonly utxos: readonly Utxo[];
  /** In base units per (virtual) byte. */
  readonly feeRate: number;
  readonly at: number;
  /** True if the user typed these outputs, and no explorer has confirmed them yet. */
  readonly isTyped?: true;
};

const HALF_AN_HOUR_MS = 30 * 60_000;
/** The maximum number of outputs that are stored for an address. */
export const MOST_UTXOS = 32;
/** A payment that is signed offline spends at most this many. With more it doesn't fit into a QR code. */
export const MOST_OFFLINE_INPUTS = 4;
const HIGHEST_FEE_RATE = 1_000_000;

export const utxoStates = createStateCache<UtxoChainState>({
  staleAfterMs: HALF_AN_HOUR_MS,
  parse: ({ utxos, feeRate, isTyped }, at) =>
    Array.isArray(utxos) && isFeeRate(feeRate)
      ? { utxos: keepSound(utxos), feeRate, at, ...(isTyped === true && { isTyped }) }
      : null,
});

export const getUtxoState = (family: UtxoFamily, address: string): UtxoChainState | null =>
  utxoStates.get(keyOf(family, address));

export const readUtxoState = (family: UtxoFamily, address: string) =>
  utxoStates.read(keyOf(family, address));

/** Stores an explorer's answer, unless its fee rate is invalid. */
export function putUtxoState(
  family: UtxoFamily,
  address: string,
  { utxos, feeRate }: Omit<UtxoChainState, 'at'>,
): void {
  if (!isFeeRate(feeRate) || feeRate > HIGHEST_FEE_RATE) return;
  utxoStates.put(keyOf(family, address), { utxos: keepSound(utxos), feeRate, at: Date.now() });
}

/**
 * Takes outputs from a user whose wallet is always offline. False if they are invalid, or if an explorer
 * has already given some.
 */
export function setUtxoState(
  family: UtxoFamily,
  address: string,
  { utxos, feeRate }: Pick<UtxoChainState, 'utxos' | 'feeRate'>,
): boolean {
  const known = getUtxoState(family, address);
  const places = new Set(utxos.map(({ txid, vout }) => `${txid}:${vout}`));
  const isSound = places.size === utxos.length && keepSound(utxos).length === utxos.length;
  if (!isSound || utxos.length === 0 || !isFeeRate(feeRate)) return false;
  if (known && !known.isTyped) return false;
  utxoStates.put(keyOf(family, address), { utxos, feeRate, at: Date.now(), isTyped: true });
  return true;
}

/** Removes spent outputs, although explorers may still list them. */
export function passOutputs(family: string, address: string, spent: ReadonlySet<string>): void {
  const key = keyOf(family, address);
  const known = utxoStates.get(key);
  const left = known?.utxos.filter(({ txid, vout }) => !spent.has(`${txid}:${vout}`));
  if (!known || !left || left.length === known.utxos.length) return;
  utxoStates.put(key, { ...known, utxos: left });
}

/**
 * Drops the state after a payment was signed, because the change isn't known until the network is asked
 * again.
 */
export const invalidateUtxo = (family: UtxoFamily, address: string): void =>
  utxoStates.drop(keyOf(family, address));

/** The key for the stored state. Bitcoin Cash is stored under the coin's name, not the family's. */
const keyOf = (family: string, address: string): string =>
  `${family === 'bitcoincash' ? 'bitcoin-cash' : family}:${address}`;

const keepSound = (utxos: readonly unknown[]): readonly Utxo[] =>
  utxos
    .filter((utxo) => isUtxo(utxo))
    .filter(({ txid }) => txid === txid.toLowerCase())
    .slice(0, MOST_UTXOS)
    .map(({ txid, vout, value, isProven }) => ({
      ...{ txid, vout, value },
      ...(isProven === true && { isProven }),
    }));

const isFeeRate = (rate: unknown): rate is number => isFiniteNumber(rate) && rate > 0;
