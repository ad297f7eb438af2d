/*
 * Checks how nodes vote on a token's scale factor, and how amounts are rounded. A replaced HTTP
 * client answers for each node by its place in the settings, while the real code parses the
 * replies. An agreed factor stays in the module's memory, so the order of calls matters.
 */
import { expect, test } from 'vitest';
import { scaledMint } from '../../../sandbox/solana/accounts.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { confirmSolScale, ONE, toHeld, toShown } from './scale.ts';

const SPYX = 'XsoCS1TfEyfFhfvj8EtZ528L3CaKBDBRqRapnBbDF2W';

/**
 * Sets each node's factor for the token: null if the node doesn't know the token, undefined if it doesn't
 * answer.
 */
function answer(...factors: readonly (number | null | undefined)[]): void {
  replaceHttpClient(async (url) => {
    const factor = factors[settings.solanaRpc.indexOf(url)];
    if (factor === undefined) throw new TypeError('Failed to fetch');
    const { data, owner } = scaledMint(SPYX, factor ?? 1);
    // Cut at 166, where the client asks for the extensions to start.
    const rules = Buffer.from(data.subarray(166)).toString('base64');
    const account = { lamports: 1, owner, space: data.length, data: [rules, 'base64'] };
    return Response.json({ result: { value: [factor === null ? null : account] } });
  });
}

test('a single node is believed only if another one has agreed before', async () => {
  const ask = (...factors: readonly (number | null | undefined)[]) => {
    answer(...factors);
    return confirmSolScale(SPYX);
  };
  expect(await ask(5, undefined)).toBeNull();
  expect(await ask(5, 5)).toBe(5n * ONE);
  expect(await ask(5, undefined)).toBe(5n * ONE);
  expect(await ask(null, 5)).toBe(5n * ONE);
  // 0.5 differs from the remembered 5, so one node can't change the factor.
  expect(await ask(0.5, undefined)).toBeNull();
});

test.each([
  [5, 5, 5n * ONE],
  // With the smaller factor, the payment would be ten times the approved amount.
  [5, 0.5, null],
  [null, null, null],
  [undefined, undefined, null],
])('the nodes return the factors %s and %s', async (first, second, scale) => {
  answer(first, second);
  expect(await confirmSolScale(SPYX)).toBe(scale);
});

test('the recipient never sees less than the promised amount, and the whole balance can be paid', () => {
  const scale = (1002n * ONE) / 1000n;
  for (const held of [1n, 7n, 12_345_678n]) expect(toHeld(toShown(held, scale), scale)).toBe(held);
  // Here toHeld rounds 998004.99 up to 998005, which shows as 1000001; 998004 would show as only
  // 1000000.
  expect(toShown(toHeld(1_000_001n, scale), scale)).toBeGreaterThanOrEqual(1_000_001n);
});
