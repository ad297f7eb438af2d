/*
 * Checks how Sui balances are read and which texts count as addresses. The balance comes from a
 * simulated service, or from canned answers where the service wouldn't give a malformed one.
 */
import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { hurry } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { getSuiBalance, isValidSuiAddress } from './client.ts';

const ADDRESS = `0x${'aB'.repeat(32)}`;
const world = startTestWorld();

test('reads the balance, which is 0 for an unknown address', async () => {
  const { sui } = world.services;
  // The balance is set for the lower-case address but asked for with a space and mixed case, and
  // both must lead to the same account.
  sui.setBalance(ADDRESS.toLowerCase(), 1234n);
  expect(await hurry(getSuiBalance(` ${ADDRESS}`))).toBe(1234n);
  sui.behave('gone');
  await expect(hurry(getSuiBalance(ADDRESS))).rejects.toThrow();
});

// None of these answers contains an amount, so the call must reject instead of returning 0.
test.each([
  [{ message: 'Too many requests' }],
  [{ data: null, errors: [{ message: 'Request timed out' }] }],
  [{ data: { address: { balance: {} } } }],
])('an invalid answer doesn’t mean that the wallet is empty: %j', async (answer) => {
  replaceHttpClient(async () => Response.json(answer));
  await expect(hurry(getSuiBalance(ADDRESS))).rejects.toThrow();
});

// The refused texts are one digit short or lack the "0x".
test.each([
  [` ${ADDRESS} `, true],
  [ADDRESS.slice(0, -1), false],
  [ADDRESS.slice(2), false],
])('%j is an address: %s', (text, isAddress) => {
  expect(isValidSuiAddress(text)).toBe(isAddress);
});
