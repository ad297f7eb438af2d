import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { hurry } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { getSuiBalance, isValidSuiAddress } from './client.ts';

const ADDRESS = `0x${'aB'.repeat(32)}`;
const world = startTestWorld();

test('a balance is there as long as the host tells it', async () => {
  const { sui } = world.services;
  sui.setBalance(ADDRESS.toLowerCase(), 1234n);
  expect(await hurry(getSuiBalance(` ${ADDRESS}`))).toBe(1234n);
  sui.behave('gone');
  await expect(hurry(getSuiBalance(ADDRESS))).rejects.toThrow();
});

test.each([
  [{ message: 'Too many requests' }],
  [{ data: null, errors: [{ message: 'Request timed out' }] }],
  [{ data: { address: { balance: {} } } }],
])('an answer without a balance is no empty wallet: %j', async (answer) => {
  replaceHttpClient(async () => Response.json(answer));
  await expect(hurry(getSuiBalance(ADDRESS))).rejects.toThrow();
});

test.each([
  [` ${ADDRESS} `, true],
  [ADDRESS.slice(0, -1), false],
  [ADDRESS.slice(2), false],
])('%j is an address: %s', (text, isAddress) => {
  expect(isValidSuiAddress(text)).toBe(isAddress);
});
