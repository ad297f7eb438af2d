import { beforeEach, expect, test, vi } from 'vitest';
import { DERIVABLE } from './accounts.ts';
import {
  addressInRegistry,
  addWallet,
  clearWalletRegistry,
  getWalletRegistry,
  hydrateWalletRegistry,
  isFreshSeed,
  joinRegistryFromBackup,
  migrateRegistryFromAccounts,
  registryShowsAsset,
  registryToJson,
  removeWallet,
  renameWallet,
  restoreRegistryFromBackup,
  seedFreshRegistry,
  subscribeWalletRegistry,
} from './registry.ts';
import type { SendAsset } from './send-asset.ts';

/**
 * Monero is appended by hand, just as the migration does. A coin without an address here would get
 * no wallet.
 */
const accounts = Object.fromEntries(
  [...DERIVABLE.map(({ id }) => id), 'monero'].map((id) => [id, `${id} address`]),
);
/**
 * Echoes its arguments, so a restored address reveals the coin type and path it was derived from.
 */
const derive = async (coinType: string, path: string) => `${coinType} ${path}`;
const asset = (fields: Partial<SendAsset>) =>
  ({ family: 'evm', symbol: 'ETH', ...fields }) as SendAsset;

// Seeding and migrating do nothing on a filled list, so leftovers would silently disable the next
// test's setup.
beforeEach(clearWalletRegistry);

test('a new wallet starts with Bitcoin and Ethereum, each once', () => {
  seedFreshRegistry(accounts, DERIVABLE, undefined, 'created');
  // The list is already marked as migrated, so this call and the migration below return early. The
  // origin stays "created" instead of becoming the default "recovered".
  seedFreshRegistry(accounts);
  migrateRegistryFromAccounts(accounts);
  const { wallets, chains } = getWalletRegistry();
  expect(wallets.map(({ id, origin }) => [id, origin])).toEqual([
    ['seed-bitcoin', 'created'],
    ['seed-ethereum', 'created'],
  ]);
  expect(chains).toEqual([1]);
  expect(isFreshSeed(getWalletRegistry())).toBe(true);
});

test('after an update from an old version, all assets are still shown', () => {
  migrateRegistryFromAccounts(accounts, DERIVABLE, [1, 8453]);
  const { wallets, legacyTokens } = getWalletRegistry();
  // 14 derivable coins plus Monero, which comes last and has an empty path.
  expect(wallets).toHaveLength(15);
  expect(wallets.at(-1)).toMatchObject({ id: 'mig-monero', derivationPath: '' });
  expect(legacyTokens).toBe(true);
  // Without `native` this counts as a token, and no wallet names it, so only legacyTokens makes it
  // visible.
  expect(registryShowsAsset(asset({ chainId: 8453, key: 'any' }))).toBe(true);
});

test('after a token was added, the token and the coin of its chain are shown', () => {
  seedFreshRegistry(accounts);
  const coin = asset({ native: true, chainId: 8453 });
  const token = asset({ symbol: 'USDC', chainId: 8453, contract: '0xab' });
  expect([coin, token].map((item) => registryShowsAsset(item))).toEqual([false, false]);
  // Passing a chainId also adds 8453 to the chains, which is why the native coin appears together
  // with the token. With no derivation path, the origin falls back to "watch".
  const entry = addWallet({ coinId: 'custom-8453-0xab', label: null, address: '', chainId: 8453 });
  expect(entry.origin).toBe('watch');
  expect([coin, token].map((item) => registryShowsAsset(item))).toEqual([true, true]);
  expect(
    addWallet({ coinId: 'bitcoin', label: null, address: 'x', derivationPath: 'm/1' }).origin,
  ).toBe('added');
  // Letter case is ignored when Ethereum addresses are compared, but it counts for Bitcoin.
  expect(addressInRegistry('ethereum', 'ETHEREUM address')).toBe(true);
  expect(addressInRegistry('bitcoin', 'BITCOIN address')).toBe(false);
});

test('a watched address keeps its letter case, except for coins that need capitals', () => {
  const watch = (coinId: string, address: string) => addWallet({ coinId, label: null, address });
  expect(watch('ethereum', '0xAb').address).toBe('0xAb');
  expect(watch('stellar', 'gab2').address).toBe('GAB2');
});

test('damaged entries are dropped, all others kept, and an invalid text changes nothing', () => {
  const good = { id: 'w1', coinId: 'bitcoin', label: 'Mine', address: 'bc1', createdAt: 5 };
  // Only id, coinId and address are required. The wrongly typed label, path and origin are
  // discarded while the entry survives; w3 lacks required fields and is lost whole.
  const odd = { ...good, id: 'w2', label: { en: 'Mine' }, derivationPath: 5, origin: 'stolen' };
  const wallets = [good, odd, { id: 'w3' }, null];
  hydrateWalletRegistry(JSON.stringify({ wallets, migrated: 'true', chains: [1, 'x'] }));
  const kept = {
    wallets: [good, { ...good, id: 'w2', label: null }],
    migrated: false,
    chains: [1],
    legacyTokens: false,
  };
  expect(JSON.parse(registryToJson())).toEqual(kept);
  const listener = vi.fn();
  const stop = subscribeWalletRegistry(listener);
  // The first four texts don't parse to a record. The last equals the current list, so the store
  // isn't set and no listener runs.
  for (const text of [null, '{', '[]', '7', registryToJson()]) hydrateWalletRegistry(text);
  renameWallet('w1', 'Mine');
  removeWallet('nobody');
  stop();
  expect(getWalletRegistry()).toEqual(kept);
  expect(listener).not.toHaveBeenCalled();
});

test('a backup restores coins and labels, but never addresses', async () => {
  seedFreshRegistry(accounts);
  // Only the Savings account and the token pass. The second path ends in 5, which differs from the
  // path built for account 0; the watched address has no path to derive from; the last coin isn't
  // derivable.
  const backup = JSON.stringify({
    wallets: [
      {
        coinId: 'ethereum',
        label: 'Savings',
        address: '0xstranger',
        derivationPath: "m/44'/60'/1'/0/0",
      },
      { coinId: 'ethereum', address: '0xstranger', derivationPath: "m/44'/60'/0'/0/5" },
      // No other wallet app would find money in this account.
      { coinId: 'ethereum', address: '0xfar', derivationPath: "m/44'/60'/1483920117'/0/0" },
      { coinId: 'bitcoin', address: 'watched' },
      { coinId: 'usdc-eth', address: '', chainId: 8453 },
      { coinId: 'unknown', address: 'x', derivationPath: 'm/1' },
    ],
  });
  expect(await restoreRegistryFromBackup(backup, derive)).toBe(2);
  // The number at the end of an id counts the wallets restored so far, so the token, fifth in the
  // backup, gets 1. The backup names no chains, hence the default [1].
  expect(getWalletRegistry()).toMatchObject({
    chains: [1],
    wallets: [
      { id: 'restored-ethereum-0', label: 'Savings', address: "ethereum m/44'/60'/1'/0/0" },
      { id: 'restored-usdc-eth-8453-1', address: '' },
    ],
  });
});

test('if the user changes the list during a restore, the restore is dropped', async () => {
  seedFreshRegistry(accounts);
  const backup = registryToJson();
  // Deliberately not awaited: the restore pauses at its first derivation, and the wallet is added
  // before it checks whether the list is still fresh.
  const restored = restoreRegistryFromBackup(backup, derive);
  addWallet({ coinId: 'solana', label: null, address: 's' });
  expect(await restored).toBe(0);
  expect(getWalletRegistry().wallets).toHaveLength(3);
  expect(await restoreRegistryFromBackup('{"wallets":5}', derive)).toBe(0);
});

test('a changed list keeps its wallets and gets the backup’s missing ones', async () => {
  seedFreshRegistry(accounts);
  addWallet({ coinId: 'solana', label: 'Mine', address: 's', derivationPath: "m/44'/501'/0'/0'" });
  const savings = { coinId: 'ethereum', label: 'Savings', derivationPath: "m/44'/60'/1'/0/0" };
  const daily = { coinId: 'ethereum', label: 'Daily', derivationPath: "m/44'/60'/0'/0/0" };
  const solana = { coinId: 'solana', label: 'Old', derivationPath: "m/44'/501'/0'/0'" };
  const token = { coinId: 'usdc-eth', address: '', chainId: 8453 };
  const backup = JSON.stringify({ wallets: [savings, daily, solana, token], chains: [1, 8453] });
  await joinRegistryFromBackup(backup, derive);
  // Wallets are matched by coin and path, or by chain for tokens, not by id, so joining again adds
  // nothing.
  await joinRegistryFromBackup(backup, derive);
  const { wallets, chains } = getWalletRegistry();
  // Existing wallets come first. Ethereum had no label and takes "Daily", while Solana keeps
  // "Mine".
  expect(wallets.map(({ coinId, label }) => `${coinId} ${label}`)).toEqual([
    'bitcoin null',
    'ethereum Daily',
    'solana Mine',
    'ethereum Savings',
    'usdc-eth null',
  ]);
  expect(chains).toEqual([1, 8453]);
});
