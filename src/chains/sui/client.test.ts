import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { hurry } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { getSuiBalance, isValidSuiAddress } from './client.ts';

const ADDRESS = `0x${'aB'.repeat(32)}`;
const world = startTestWorld();

test('a balance is there as long as one of the hosts tells it', async () => {
  const { sui } = world.services;
  sui.setBalance(ADDRESS.toLowerCase(), 1234n);
  for (const working of sui.hosts) {
    sui.behave({ status: 410 });
    working.behave('normal');
    expect(await hurry(getSuiBalance(` ${ADDRESS}`))).toBe(1234n);
  }
  sui.behave('gone');
  await expect(hurry(getSuiBalance(ADDRESS))).rejects.toThrow();
});

test('an answer without a balance is no empty wallet', async () => {
  replaceHttpClient(async () => Response.json({ jsonrpc: '2.0', id: 1, result: {} }));
  await expect(hurry(getSuiBalance(ADDRESS))).rejects.toThrow('without an amount');
});

test.each([
  [` ${ADDRESS} `, true],
  [ADDRESS.slice(0, -1), false],
  [ADDRESS.slice(2), false],
])('%j is an address: %s', (text, isAddress) => {
  expect(isValidSuiAddress(text)).toBe(isAddress);
});
