/*
 * Checks that a bought asset gets its place in the wallet list, and only one however often it is
 * shown. Each test starts from a single Ethereum wallet on chain 1, and the list is emptied
 * afterwards because seeding skips a filled one.
 */
import { afterEach, expect, test } from 'vitest';
import { getSendAssets } from './assets.ts';
import { clearWalletRegistry, getWalletRegistry, seedFreshRegistry } from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import { showAsset } from './show-asset.ts';

const WETH = '0xc02aaa39b223fe8d0a0e5c4f27ead9083c756cc2';

afterEach(clearWalletRegistry);

// A native coin on another EVM chain adds just the chain, while a Solana token adds a Solana
// wallet.
test.each([
  ['native-1', ['ethereum'], [1]],
  ['native-8453', ['ethereum'], [1, 8453]],
  ['solana-usdc', ['ethereum', 'solana'], [1]],
  ['8453-0x833589fcd6edb6e08f4c7c32d4f71b54bda02913', ['ethereum', 'usdc-eth'], [1, 8453]],
  [`1-${WETH}`, ['ethereum', `custom-1-${WETH}`], [1]],
])('%s is listed once', (key, coinIds, chains) => {
  seedFreshRegistry({ ethereum: '0xe' }, undefined, ['ethereum']);
  const asset = getSendAssets().find((each) => each.key === key) as SendAsset;
  showAsset(asset, 'own');
  showAsset(asset, 'own');
  const registry = getWalletRegistry();
  expect(registry.wallets.map(({ coinId }) => coinId)).toEqual(coinIds);
  expect(registry.chains).toEqual(chains);
});

test('a token that is in none of the app’s lists is stored by its contract address', () => {
  const contract = `0x${'0b'.repeat(20)}`;
  seedFreshRegistry({ ethereum: '0xe' }, undefined, ['ethereum']);
  const listed = getSendAssets().find(({ key }) => key.startsWith('8453-0x8335')) as SendAsset;
  // The symbol is still a known one, but the changed key matches no listed asset, so the contract
  // decides the coin id.
  showAsset({ ...listed, key: `10-${contract}`, chainId: 10, contract }, 'own');
  expect(getWalletRegistry().wallets.at(-1)?.coinId).toBe(`custom-10-${contract}`);
});
