import { expect, test } from 'vitest';
import { mostFrom, p2pkhVbytes, p2wpkhVbytes, selectUtxos } from './select-utxos.ts';

const listOf = (...values: readonly number[]) =>
  values.map((value, vout) => ({ txid: 'ab'.repeat(32), vout, value }));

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

test('a rate that is no whole number gives a whole fee, never a lower one', () => {
  expect(selectUtxos(listOf(9000), 1n, 1.15, p2pkhVbytes)?.feeBase).toBe(260);
});

test.each([
  [[20_000, 50_000, 30_000], 97_240n],
  // The small ones cost more than they hold.
  [[50_000, 600, 500], 48_600n],
  [[1000], 0n],
  [[], 0n],
])('the most that goes out of %j is %s, and not one more', (values, most) => {
  const utxos = listOf(...values);
  expect(mostFrom(utxos, 10, p2wpkhVbytes)).toBe(most);
  if (most > 0n) expect(selectUtxos(utxos, most, 10, p2wpkhVbytes)).not.toBeNull();
  expect(selectUtxos(utxos, most + 1n, 10, p2wpkhVbytes)).toBeNull();
});
