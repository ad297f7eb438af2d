import type { Utxo } from './answers.ts';

/** In (virtual) bytes. */
export type SizeEstimate = (inputs: number, outputs: number) => number;

export type UtxoSelection = {
  /** Those that have to be spent stand first, then the largest. */
  readonly utxos: readonly Utxo[];
  /** In whole base units. */
  readonly feeBase: number;
};

/** What belongs to a key, with its signature in the transaction itself or in a witness. */
export const p2pkhVbytes: SizeEstimate = (inputs, outputs) => 10 + 148 * inputs + 34 * outputs;
export const p2wpkhVbytes: SizeEstimate = (inputs, outputs) => 10 + 68 * inputs + 31 * outputs;

/** Nodes pass on 100,000; estimates are a little low. */
const MOST_VBYTES = 98_500;

/** The payment and the change count, whether there is any or not. */
export const feeFor = (inputs: number, feeRate: number, estimate: SizeEstimate): number =>
  Math.ceil(feeRate * estimate(inputs, 2));

/**
 * Takes the largest until they pay for the amount and the fee, and first of all those that a block has.
 * Null when they never do, or when the transaction would get too large.
 */
export function selectUtxos(
  utxos: readonly Utxo[],
  amount: bigint,
  feeRate: number,
  estimate: SizeEstimate,
  /** Spent in any case. */
  bound: readonly Utxo[] = [],
): UtxoSelection | null {
  const taken = [...bound];
  const left = inOrder(utxos);
  let total = sumOf(taken);
  for (;;) {
    const feeBase = feeFor(taken.length, feeRate, estimate);
    if (taken.length > 0 && total >= amount + BigInt(feeBase)) return { utxos: taken, feeBase };
    const next = left.shift();
    if (!next || !fitsOnePayment(taken.length + 1, estimate)) return null;
    taken.push(next);
    total += BigInt(next.value);
  }
}

/** The largest amount for which `selectUtxos` finds enough: small outputs may cost more than they hold. */
export function mostFrom(utxos: readonly Utxo[], feeRate: number, estimate: SizeEstimate): bigint {
  let total = 0n;
  let most = 0n;
  for (const [index, { value }] of inOrder(utxos).entries()) {
    if (!fitsOnePayment(index + 1, estimate)) break;
    total += BigInt(value);
    const rest = total - BigInt(feeFor(index + 1, feeRate, estimate));
    if (rest > most) most = rest;
  }
  return most;
}

export const fitsOnePayment = (inputs: number, estimate: SizeEstimate): boolean =>
  estimate(inputs, 2) <= MOST_VBYTES;

const inOrder = (utxos: readonly Utxo[]): Utxo[] =>
  utxos.toSorted(
    (one, other) =>
      Number(one.isWaiting ?? false) - Number(other.isWaiting ?? false) || other.value - one.value,
  );

const sumOf = (utxos: readonly Utxo[]): bigint =>
  utxos.reduce((sum, { value }) => sum + BigInt(value), 0n);
