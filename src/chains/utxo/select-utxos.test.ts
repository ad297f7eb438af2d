/*
 * Checks which outputs a payment spends, what fee it pays and how large it can be. Most cases pair
 * `selectUtxos` with `mostFrom`: the largest payment must be possible, and one base unit more must
 * not.
 */
import { expect, test } from 'vitest';
import type { Utxo } from './answers.ts';
import { mostFrom, p2pkhVbytes, p2wpkhVbytes, selectUtxos } from './select-utxos.ts';

const listOf = (...values: readonly number[]) =>
  values.map((value, vout) => ({ txid: 'ab'.repeat(32), vout, value }));

// At rate 10, two inputs cost (10 + 68 * 2 + 31 * 2) * 10 = 2080 and three cost 2760. So 97,240
// uses up the 100,000 exactly.
test.each([
  { amount: 60_000n, values: [50_000, 30_000], feeBase: 2080 },
  { amount: 79_000n, values: [50_000, 30_000, 20_000], feeBase: 2760 },
  { amount: 97_240n, values: [50_000, 30_000, 20_000], feeBase: 2760 },
  { amount: 97_241n, values: null, feeBase: 0 },
])('$amount from three outputs costs $feeBase', ({ amount, values, feeBase }) => {
  const selection = selectUtxos(listOf(20_000, 50_000, 30_000), amount, 10, p2wpkhVbytes);
  expect(selection?.utxos.map(({ value }) => value) ?? null).toEqual(values);
  if (selection) expect(selection.feeBase).toBe(feeBase);
});

test('with a fractional fee rate, the fee is rounded up', () => {
  // One input and two outputs give 226 bytes, and 226 * 1.15 = 259.9.
  expect(selectUtxos(listOf(9000), 1n, 1.15, p2pkhVbytes)?.feeBase).toBe(260);
});

test.each([
  [[20_000, 50_000, 30_000], 97_240n],
  // Spending the small outputs would cost more than their value.
  [[50_000, 600, 500], 48_600n],
  [[1000], 0n],
  [[], 0n],
])('the largest payment from %j is %s', (values, most) => {
  // 50,000 less the fee of 1400 is 48,600. The output of 600 would add 680 to the fee.
  const utxos = listOf(...values);
  expect(mostFrom(utxos, 10, p2wpkhVbytes)).toBe(most);
  if (most > 0n) expect(selectUtxos(utxos, most, 10, p2wpkhVbytes)).not.toBeNull();
  expect(selectUtxos(utxos, most + 1n, 10, p2wpkhVbytes)).toBeNull();
});

test('confirmed outputs are spent first, however small', () => {
  const [change, ...confirmed] = listOf(90_000, 20_000, 30_000);
  const utxos = [{ ...(change as Utxo), isWaiting: true as const }, ...confirmed];
  const take = (amount: bigint) =>
    selectUtxos(utxos, amount, 1, p2wpkhVbytes)?.utxos.map(({ value }) => value);
  expect(take(45_000n)).toEqual([30_000, 20_000]);
  expect(take(60_000n)).toEqual([30_000, 20_000, 90_000]);
});

// The limit is 98,500: 78 + 148 * 665 = 98,498 and 72 + 68 * 1447 = 98,468. One more input would
// exceed it.
test.each([
  ['with signatures inside', p2pkhVbytes, 665],
  ['with witnesses', p2wpkhVbytes, 1447],
])('%s a transaction can have %s inputs', (_, estimate, most) => {
  const utxos = listOf(...Array.from({ length: 2000 }, () => 10_000));
  const largest = mostFrom(utxos, 1, estimate);
  const selection = selectUtxos(utxos, largest, 1, estimate);
  expect(selection?.utxos).toHaveLength(most);
  expect(selectUtxos(utxos, largest + 1n, 1, estimate)).toBeNull();
});

test('a payment that has to spend more outputs than allowed is not signed again', () => {
  const bound = listOf(...Array.from({ length: 31 }, () => 10_000));
  const estimate = (inputs: number) => (inputs > 30 ? Number.POSITIVE_INFINITY : 1);
  // The 31 bound outputs would cover the amount, but their number is checked before the funds.
  expect(selectUtxos([], 1n, 1, estimate, bound)).toBeNull();
});
