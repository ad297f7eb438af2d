/*
 * Drives the balance store from outside: a round is started, simulated time passes, and the tests
 * look at the published list, the saved balances and the number of requests that reached the
 * sandbox's nodes. The store, the saved balances and the chains are shared by all tests here. The
 * erase after each test resets the store's owner, so that the next accounts count as the first of
 * a run.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { getNonce } from '../chains/evm/rpc.ts';
import type { AccountMap } from './accounts.ts';
import { getSendAssets } from './assets.ts';
import {
  ensureBalances,
  getBalanceOf,
  getBalanceState,
  refreshBalances,
  subscribeBalance,
} from './balances.ts';
import { addCustomToken, customTokenKey, removeCustomToken } from './custom-tokens.ts';
import { clearLastGood, hydrateLastGood, lastGoodToJson, lastKnownBalance } from './last-good.ts';
import { addWallet, clearWalletRegistry } from './registry.ts';
import { hurry, passTime } from './test-time.ts';
import { startTestWorld } from './test-world.ts';

const USDC = '1-0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
const AAPL = '4663-0xaf3d76f1834a1d425780943c99ea8a608f8a93f9';

const world = startTestWorld();
/** Each test uses a new address, which the sandbox's chains fill with play money. */
let people = 0;
/**
 * The count is padded with `a` to 40 hex digits, so the first address ends in `a1`. Balances that
 * were read for another address don't count as fresh.
 */
const newAccounts = (): AccountMap => {
  people += 1;
  return { ethereum: `0x${people.toString(16).padStart(40, 'a')}` };
};
const refresh = (accounts: AccountMap) => hurry(refreshBalances(accounts));
const balanceOf = (key: string) => getBalanceOf(key)?.balance;
const countRequests = (chainId: number) =>
  world.services.evm.chain(chainId).nodes.reduce((sum, node) => sum + node.requestCount, 0);

afterEach(() => {
  for (const chain of world.services.evm.chains) chain.behave('normal');
  clearLastGood();
});

test('the balances of all assets appear step by step', async () => {
  const accounts = newAccounts();
  const countAll = () =>
    world.services.evm.chains.reduce((sum, { id }) => sum + countRequests(id), 0);
  const before = countAll();
  const steps: number[] = [];
  const stop = subscribeBalance(() => steps.push(getBalanceState().list.length));
  ensureBalances(accounts);
  expect(getBalanceState()).toMatchObject({ loading: true, fetchedAt: null });
  // This joins the round that is already running; a second round would double the count below.
  await refresh(accounts);
  stop();
  // One request for each chain, and a second one for the 197 assets of chain 4663. One chain was shut down.
  expect(countAll() - before).toBe(26);

  const { list, loading } = getBalanceState();
  expect(loading).toBe(false);
  expect(list.map(({ key }) => key)).toEqual(getSendAssets().map(({ key }) => key));
  // Within a round `publish` adds to the balances by key and removes none, so the list can't get
  // shorter.
  expect(steps).toEqual(steps.toSorted((a, b) => a - b));
  expect(balanceOf('native-1')).toBe('2000000000000000000');
  expect(balanceOf(USDC)).toBe('500000000');
  expect(balanceOf('native-monero')).toBe('0');
});

test('balances stay fresh for half a minute, and unchanged ones keep their objects', async () => {
  const accounts = newAccounts();
  await refresh(accounts);
  const before = countRequests(1);
  await passTime(10_000);
  ensureBalances(accounts);
  await passTime(5000);
  expect(countRequests(1)).toBe(before);
  // 10 + 5 + 16 seconds make 31, one more than the balances stay fresh.
  await passTime(16_000);
  const { list } = getBalanceState();
  world.services.evm.chain(1).setBalance(accounts.ethereum ?? '', 7n);
  ensureBalances(accounts);
  await refresh(accounts);
  expect(countRequests(1)).toBeGreaterThan(before);
  // Compared by identity: `publish` drops amounts that are the same, so only the changed asset
  // gets a new object.
  const changed = getBalanceState().list.filter((asset, at) => asset !== list[at]);
  expect(changed.map(({ key, balance }) => [key, balance])).toEqual([['native-1', '7']]);

  // The last read now lies about an hour in the future. It has to count as old, or nothing would
  // be read until the clock catches up.
  vi.setSystemTime(Date.now() - 3_600_000);
  world.services.evm.chain(1).setBalance(accounts.ethereum ?? '', 8n);
  ensureBalances(accounts);
  await passTime(5000);
  expect(balanceOf('native-1')).toBe('8');
});

test('a chain that never answers gets only a few requests, and its last known balances are shown', async () => {
  const accounts = newAccounts();
  await refresh(accounts);
  world.services.evm.chain(4663).behave('silent');
  const before = countRequests(4663);
  const start = Date.now();
  await refresh(accounts);
  // Both hosts of the chain are tried four times, 8 seconds each.
  expect(countRequests(4663) - before).toBe(8);
  expect(Date.now() - start).toBeLessThan(60_000);
  // The failed read arrives as null, so the balance saved by the first refresh is shown and marked
  // as stale.
  expect(getBalanceOf(AAPL)).toMatchObject({ balance: '3000000000000000000', stale: true });
  expect(getBalanceOf(USDC)).toMatchObject({ balance: '500000000', stale: false });
});

test('a payment waits for at most two balance requests on its chain', async () => {
  const accounts = newAccounts();
  ensureBalances(accounts);
  await passTime(2000);
  const before = countRequests(4663);
  await hurry(getNonce(4663, accounts.ethereum ?? ''));
  // Three is the two balance calls that a queue runs at once, plus the request for the nonce.
  expect(countRequests(4663) - before).toBeLessThanOrEqual(3);
});

// Both changes replace `owner`, and `readAssets` publishes and saves answers only while the owner
// is the one it started with. The other account set has the same Ethereum address, so its own
// round brings the 5.
test.each([
  ['another account', '5', (accounts: AccountMap) => ensureBalances({ ...accounts, sui: '0x1' })],
  ['an erased wallet', undefined, () => clearLastGood()],
])('answers that come after %s are neither shown nor kept', async (_, balance, change) => {
  const accounts = newAccounts();
  const seen = new Set<unknown>();
  const stop = subscribeBalance(() => {
    const asset = getBalanceState().list.find(({ key }) => key === 'native-1');
    if (asset) seen.add(asset.balance);
  });
  const release = world.holdAnswers();
  ensureBalances(accounts);
  await passTime(1000);
  world.services.evm.chain(1).setBalance(accounts.ethereum ?? '', 5n);
  change(accounts);
  release();
  await passTime(5000);
  stop();
  expect([...seen]).toEqual(balance === undefined ? [] : [balance]);
  expect(lastKnownBalance('native-1')).toBe(balance);
});

test('after an offline start, the stored balances are shown', async () => {
  for (const chain of world.services.evm.chains) chain.behave('gone');
  // Only the first entry is usable: 5 isn't a string and `"x"` isn't a pair, so both are ignored.
  hydrateLastGood('[["native-1","12"],["native-10",5],"x"]');
  // `begin` keeps the saved balances only if there is no owner yet, as after the erase that ended
  // the previous test.
  const accounts = newAccounts();
  await refresh(accounts);
  expect(getBalanceOf('native-1')).toMatchObject({ balance: '12', stale: true });
  expect(getBalanceOf('native-10')).toMatchObject({ balance: null, stale: false });
  expect(lastGoodToJson()).toContain('["native-1","12"]');

  for (const chain of world.services.evm.chains) chain.behave('normal');
  await refresh(accounts);
  hydrateLastGood('[["native-1","12"]]');
  expect(lastKnownBalance('native-1')).toBe('2000000000000000000');
  // Balances of another account must not be shown.
  ensureBalances(newAccounts());
  expect(lastKnownBalance('native-1')).toBeUndefined();
});

test('the balance of a newly added token is read at once, before all waiting requests', async () => {
  const accounts = newAccounts();
  ensureBalances(accounts);
  await passTime(1000);
  const contract = `0x${'ad'.repeat(20)}`;
  const token = { chainId: 4663, contract, symbol: 'NEW', decimals: 18 };
  world.services.evm.chain(4663).deployToken({ ...token, address: contract, playAmount: 3 });
  // Reads of added tokens are urgent, with rank 0, so they are placed before the waiting ones of
  // rank 1.
  addCustomToken(token);
  await passTime(1500);
  expect(balanceOf(customTokenKey(4663, contract))).toBe('3000000000000000000');
  // The user adds the token again with other decimals: the same base units are then another amount.
  addCustomToken({ ...token, decimals: 6 });
  await passTime(1500);
  // The base units are still 3000000000000000000, so without the comparison of decimals `publish`
  // would keep the old object.
  expect(getBalanceOf(customTokenKey(4663, contract))?.decimals).toBe(6);
  removeCustomToken(token.chainId, contract);
});

test('the balances of visible assets are read before those of the same chain’s other assets', async () => {
  // This wallet makes one asset visible, so its read becomes urgent. In the order of the catalogue
  // it would wait for the chain's second request.
  addWallet({ coinId: 'weth-eth', label: null, address: '', chainId: 4663 });
  ensureBalances(newAccounts());
  await passTime(1500);
  // The last one of the chain's 197 assets.
  expect(balanceOf('4663-0x0bd7d308f8e1639fab988df18a8011f41eacad73')).toBe('0');
  clearWalletRegistry();
});
