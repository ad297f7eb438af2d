/*
 * Follows a token from the typed address through the check into the wallet list and the catalogue.
 * Checks read contracts from the sandbox's chains, while adding changes the registry and the
 * custom tokens, which the tests here share. That is why the assertions look at the newest wallet
 * entry instead of the whole list.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/sandbox.ts';
import { requestLocal } from '../../sandbox/test-client.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { getSendAssets } from './assets.ts';
import { addCheckedToken, checkToken } from './check-token.ts';
import { getWalletRegistry, removeWallet, type WalletEntry } from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import { assetForWallet } from './wallet-coins.ts';

const contract = (end: string) => `0x${end.padStart(40, '0')}`;

/**
 * With a search that finds nothing, a catalogue token counts as listed only if a wallet row shows
 * it.
 */
const NOWHERE = () => false;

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
  const isInSearch = ({ symbol }: SendAsset) => symbol === 'USDC';
  expect(await checkToken(typed, 1, isInSearch)).toEqual({ problem });
});

test('if a chain can’t be reached, the token isn’t rejected, and the next check finds it', async () => {
  const chain = sandbox.services.evm.chain(8453);
  chain.deployToken({ address: contract('c0de'), symbol: 'ODD', name: 'Odd coin', decimals: 3 });
  chain.behave('gone');
  const problem = 'Could not reach Base to check the contract.';
  // An error that isn't an `RpcError` means that the chain gave no answer, so the message blames
  // the connection and not the contract.
  expect(await checkToken(contract('c0de'), 8453, NOWHERE)).toEqual({ problem });
  chain.behave('normal');
  const token = { symbol: 'ODD', name: 'Odd coin', decimals: 3 };
  expect(await checkToken(contract('c0de'), 8453, NOWHERE)).toEqual({ token });
});

test('an added token appears in the catalogue and in the wallet list, once for each chain', async () => {
  const token = { symbol: 'ODD', decimals: 3 };
  const typed = ` ${contract('ABC')} `;
  // The key contains the chain id, so the same contract gives two separate tokens, `custom-137-…`
  // and `custom-10-…`.
  for (const chainId of [137, 10]) {
    const asset = addCheckedToken(typed, chainId, token);
    const key = `custom-${chainId}-${contract('abc')}`;
    const fields = { key, chainId, name: 'ODD', contract: contract('abc'), native: false };
    expect(asset).toMatchObject({ ...token, ...fields, family: 'evm' });
    expect(getSendAssets()).toContain(asset);
    const entry = { coinId: key, chainId, label: null, address: '', origin: 'watch' };
    expect(getWalletRegistry().wallets.at(-1)).toMatchObject(entry);
  }
});

test('a known token that the search leaves out can be added, and added again after its removal', async () => {
  const dai = '0x6b175474e89094c44da98b954eedeac495271d0f';
  const catalogue = getSendAssets();
  // The second pass proves that removing the row is enough to make the token addable again.
  for (const _ of ['added', 'added again']) {
    const check = await checkToken(dai, 1, NOWHERE);
    expect(check).toEqual({ token: { symbol: 'DAI', decimals: 18 } });
    const asset = addCheckedToken(dai, 1, { symbol: 'DAI', decimals: 18 });
    const row = getWalletRegistry().wallets.at(-1) as WalletEntry;
    expect(row.coinId).toBe(`custom-1-${dai}`);
    expect(assetForWallet(row, getSendAssets())).toBe(asset);
    // The catalogue's own asset has the key `1-0x6b…`, not `custom-1-0x6b…`, so `addCheckedToken`
    // stores no custom token and only adds a row, which must still resolve to that asset.
    expect(asset.key).toBe(`1-${dai}`);
    expect(await checkToken(dai, 1, NOWHERE)).toHaveProperty('problem');
    removeWallet(row.id);
  }
  // Compares identity: the catalogue array wasn't even rebuilt.
  expect(getSendAssets()).toBe(catalogue);
});
