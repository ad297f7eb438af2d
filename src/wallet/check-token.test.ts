import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/sandbox.ts';
import { requestLocal } from '../../sandbox/test-client.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { getSendAssets } from './assets.ts';
import { addCheckedToken, checkToken } from './check-token.ts';
import { getWalletRegistry } from './registry.ts';

const contract = (end: string) => `0x${end.padStart(40, '0')}`;

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
  replaceHttpClient(requestLocal(sandbox.port));
});
afterAll(() => sandbox.close());

test.each([
  ['39 digits', contract('1').slice(0, -1), 'Contract address must be a 0x… address.'],
  [
    'a token of the catalogue, written in capitals',
    ` 0x${'a0b86991c6218b36c1d19d4a2e9eb0ce3606eb48'.toUpperCase()} `,
    'That token is already in your list - find it in the search above.',
  ],
  ['a contract that is no token', contract('dead'), 'Not a valid ERC-20 contract on Ethereum.'],
])('refuses %s', async (_, typed, problem) => {
  expect(await checkToken(typed, 1)).toEqual({ problem });
});

test('a chain out of reach says nothing about the token: the next check finds it', async () => {
  const chain = sandbox.services.evm.chain(8453);
  chain.deployToken({ address: contract('c0de'), symbol: 'ODD', name: 'Odd coin', decimals: 3 });
  chain.behave('gone');
  const problem = 'Could not reach Base to check the contract.';
  expect(await checkToken(contract('c0de'), 8453)).toEqual({ problem });
  chain.behave('normal');
  const token = { symbol: 'ODD', name: 'Odd coin', decimals: 3 };
  expect(await checkToken(contract('c0de'), 8453)).toEqual({ token });
});

test('an added token joins the catalogue and the wallet list, once for each chain', async () => {
  const token = { symbol: 'ODD', decimals: 3 };
  const typed = ` ${contract('ABC')} `;
  for (const chainId of [137, 10]) {
    const asset = addCheckedToken(typed, chainId, token);
    const key = `custom-${chainId}-${contract('abc')}`;
    const fields = { key, chainId, name: 'ODD', contract: contract('abc'), native: false };
    expect(asset).toMatchObject({ ...token, ...fields, family: 'evm' });
    expect(getSendAssets()).toContain(asset);
    const entry = { coinId: key, chainId, label: null, address: '', origin: 'watch' };
    expect(getWalletRegistry().wallets.at(-1)).toMatchObject(entry);
  }
  expect(await checkToken(typed, 137)).toHaveProperty(
    'problem',
    expect.stringContaining('already in your list'),
  );
});
