import type { Utxo } from './answers.ts';

/**
 * Estimates the size of a transaction in (virtual) bytes. It is infinite if the transaction can't have so many
 * inputs.
 */
export type SizeEstimate = (inputs: number, outputs: number) => number;

export type UtxoSelection = {
  /** Outputs that must be spent come first, then the largest. */
  readonly utxos: readonly Utxo[];
  /** In whole base units. */
  readonly feeBase: number;
};

/** Estimates for outputs of a single key: p2pkh without, p2wpkh with a witness (segwit). */
export const p2pkhVbytes: SizeEstimate = (inputs, outputs) => 10 + 148 * inputs + 34 * outputs;
export const p2wpkhVbytes: SizeEstimate = (inputs, outputs) => 10 + 68 * inputs + 31 * outputs;

/**
 * Nodes refuse transactions above 100,000 virtual bytes. The limit is lower, because estimates are a little
 * low.
 */
const MOST_VBYTES = 98_500;

/** The fee for a payment with two outputs: the recipient's and the change, even if there is none. */
const feeFor = (inputs: number, feeRate: number, estimate: SizeEstimate): number =>
  Math.ceil(feeRate * estimate(inputs, 2));

/**
 * Selects the largest outputs until they cover the amount and the fee. Confirmed outputs come first. Null
 * if the funds aren't sufficient or the transaction would be too large.
 */
export function selectUtxos(
  utxos: readonly Utxo[],
  amount: bigint,
  feeRate: number,
  estimate: SizeEstimate,
  /** Outputs that must be spent in any case. */
  bound: readonly Utxo[] = [],
): UtxoSelection | null {
  if (!fitsOnePayment(bound.length, estimate)) return null;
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

/** The largest amount that can be paid. Small outputs are left out if they cost more than their value. */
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
