/*
 * Runs `driveRegistryBackup` against a simulated pay service and checks both sides: the phone's
 * wallet list and the backup that the service holds. The wallet registry and the known-backup
 * store are shared module state, so they are reset before each test, and each started driver is
 * ended afterwards. Fake timers carry the driver through its quiet time. Several tests start a
 * second phase by changing the user, the service or the vault and then waiting again.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createStore } from '../../core/store.ts';
import { reportAppState } from '../../platform/app-state.ts';
import {
  addWallet,
  clearWalletRegistry,
  type DeriveAddress,
  getWalletRegistry,
  removeWallet,
  renameWallet,
  seedFreshRegistry,
} from '../../wallet/registry.ts';
import { driveRegistryBackup } from './drive-backup.ts';
import { knownBackup } from './registry-backup-known.ts';

type Trouble = { email: string | null; isDown: boolean; isLocked: boolean };

const ANN = 'ann@example.com';
const accounts = { bitcoin: 'BITCOIN first', ethereum: 'ETHEREUM first' };
/**
 * A missing backup is read as an empty list, so that tests can compare plain arrays of coin IDs.
 */
const coins = (text: string | null) =>
  JSON.parse(text ?? '{"wallets":[]}').wallets.map(({ coinId }: { coinId: string }) => coinId);
const shown = () => getWalletRegistry().wallets.map(({ coinId }) => coinId);
/**
 * Builds a backup without labels. A label found after a restore must therefore come from the
 * phone.
 */
const toBackup = (...coinIds: string[]) =>
  JSON.stringify({
    wallets: coinIds.map((coinId) => ({ coinId, derivationPath: PATHS[coinId] })),
    chains: [1, 8453],
  });
const PATHS: Readonly<Record<string, string>> = {
  bitcoin: "m/84'/0'/0'/0/0",
  ethereum: "m/44'/60'/0'/0/0",
  solana: "m/44'/501'/0'/0'",
  tron: "m/44'/195'/0'/0/0",
};

/** Simulates the pay service, and a phone with an open wallet. */
function startPhone(backup: string | null, email: string | null = ANN) {
  // `pushCount` counts requests that write the backup. Reading it leaves the count alone.
  const service = { backups: new Map([[ANN, backup]]), isDown: false, pushCount: 0 };
  const user = createStore(email);
  // `onDerive` runs during each derivation, which lets a test change the list in the middle of a
  // restore.
  const vault = { isLocked: false, onDerive: () => {} };
  const derive: DeriveAddress = async (coinType, path) => {
    if (vault.isLocked) throw new Error('locked');
    vault.onDerive();
    return `${coinType} ${path}`;
  };
  const end = driveRegistryBackup({
    user,
    derive,
    // Looks up the user at the time of the request, so a request after a change of account reaches
    // the new account's backup. Being signed out fails just like a service that is down.
    async ask(body) {
      const email = user.get();
      if (service.isDown || email === null) return { ok: false, text: 'Timed out reaching Pay.' };
      const fields = new URLSearchParams(body);
      // A write carries the new registry in its body. A read has no such field and gets the stored
      // backup, or null if there is none.
      const registry = fields.get('registry') ?? service.backups.get(email) ?? null;
      if (fields.get('function') === 'set-dadu-registry') service.pushCount += 1;
      service.backups.set(email, registry);
      return {
        ok: true,
        text: JSON.stringify({ success: true, response: { ok: true, registry } }),
      };
    },
  });
  phones.push(end);
  return { service, user, vault, end, held: () => coins(service.backups.get(ANN) ?? null) };
}

const phones: (() => void)[] = [];
/**
 * The default of 10 s exceeds the driver's quiet time of 3 s. The async variant also lets pending
 * promises continue between the timers.
 */
const wait = (ms = 10_000) => vi.advanceTimersByTimeAsync(ms);
/**
 * Going to the background and back makes the driver try a lost fetch again.
 */
const comeBack = () => {
  reportAppState('background');
  reportAppState('active');
};

beforeEach(() => {
  vi.useFakeTimers();
  clearWalletRegistry();
  knownBackup.reset();
  seedFreshRegistry(accounts);
});
// `splice(0)` empties the list while handing out its entries, so no driver is ended again after a
// later test.
afterEach(() => {
  for (const end of phones.splice(0)) end();
  vi.useRealTimers();
});

test('a new phone restores the user’s whole wallet list, and changes nothing in the backup', async () => {
  const { service } = startPhone(toBackup('bitcoin', 'solana', 'tron'));
  await wait();
  expect(shown()).toEqual(['bitcoin', 'solana', 'tron']);
  // A restored list is recorded as already pushed, so the restore itself leaves nothing to send.
  expect(service.pushCount).toBe(0);
});

test('a label that the user gives before the backup is restored is kept and backed up', async () => {
  const phone = startPhone(toBackup('bitcoin', 'solana', 'ethereum'));
  // The driver is still in its quiet time here, so this label is set before the first request. The
  // next one is set during the derivation, after the backup was read.
  renameWallet('seed-bitcoin', 'Savings');
  phone.vault.onDerive = () => renameWallet('seed-ethereum', 'Apps');
  await wait();
  const labels = () => getWalletRegistry().wallets.map(({ label }) => label);
  expect(labels()).toEqual(['Savings', null, 'Apps']);
  expect(phone.service.backups.get(ANN)).toMatch(/"Savings".*"Apps"/);
});

test('a user without a backup gets one, which is updated with his wallet list', async () => {
  const { held, service } = startPhone(null);
  await wait();
  expect(held()).toEqual(['bitcoin', 'ethereum']);
  // The wallets come 2 s apart, and the second one restarts the quiet time of 3 s. Both go out in
  // one push, which makes two with the first backup.
  for (const coinId of ['solana', 'tron']) {
    addWallet({ coinId, label: null, address: coinId, derivationPath: PATHS[coinId] ?? '' });
    await wait(2000);
  }
  await wait();
  expect(held()).toEqual(['bitcoin', 'ethereum', 'solana', 'tron']);
  expect(service.pushCount).toBe(2);
  // An emptied list isn't pushed, so the backup keeps its four wallets.
  for (const { id } of getWalletRegistry().wallets) removeWallet(id);
  await wait();
  expect(service.pushCount).toBe(2);
});

test.each([
  ['before the user signs in', { email: null }],
  ['while the service is down', { isDown: true }],
  ['while the wallet is locked', { isLocked: true }],
])('a new phone’s list never replaces the backup %s', async (_, trouble) => {
  // Defaults replace undefined but not null, so `email: null` really starts the phone signed out.
  const { email = ANN, isDown = false, isLocked = false } = trouble as Partial<Trouble>;
  const phone = startPhone(toBackup('bitcoin', 'solana', 'tron'), email);
  phone.service.isDown = isDown;
  phone.vault.isLocked = isLocked;
  await wait();
  // The second attempt runs under the same trouble. A failed attempt must not mark the backup as
  // seen, or the short list would be pushed now.
  comeBack();
  await wait();
  expect(phone.held()).toEqual(['bitcoin', 'solana', 'tron']);
  expect(shown()).toEqual(['bitcoin', 'ethereum']);

  phone.service.isDown = false;
  phone.vault.isLocked = false;
  if (email) comeBack();
  else phone.user.set(ANN);
  await wait();
  expect(shown()).toEqual(['bitcoin', 'solana', 'tron']);
  expect(phone.service.pushCount).toBe(0);
});

test('a wallet added before the sign-in joins the restored list, and stays removed after its removal', async () => {
  const phone = startPhone(toBackup('bitcoin', 'solana'), null);
  const added = { coinId: 'tron', label: null, address: 't', derivationPath: PATHS.tron ?? '' };
  const { id } = addWallet(added);
  await wait();
  phone.user.set(ANN);
  await wait();
  // The user's own change rules out replacing the list. It keeps its order, and solana, the one
  // wallet it lacks, is added at the end.
  expect(shown()).toEqual(['bitcoin', 'ethereum', 'tron', 'solana']);
  expect(phone.held()).toEqual(shown());

  removeWallet(id);
  // Ends the driver before its quiet time is over, so the backup still contains tron. The next
  // start keeps the registry and the remembered removal, as after a restart, and has to take tron
  // out of the backup.
  phone.end();
  const next = startPhone(phone.service.backups.get(ANN) ?? null);
  await wait();
  expect(shown()).toEqual(['bitcoin', 'ethereum', 'solana']);
  expect(next.held()).toEqual(shown());
});

test('a wallet removed before the backup is restored stays removed, also in the backup', async () => {
  const phone = startPhone(toBackup('bitcoin', 'solana'), null);
  for (const { id, coinId } of getWalletRegistry().wallets) {
    if (coinId === 'bitcoin') removeWallet(id);
  }
  await wait();
  phone.user.set(ANN);
  await wait();
  // Ethereum stays because the changed list is joined with the backup and not replaced by it.
  expect(shown()).toEqual(['ethereum', 'solana']);
  expect(phone.held()).toEqual(shown());
});

test('each account has its own backup', async () => {
  const { service, user } = startPhone(null);
  await wait();
  // The new account has no backup yet, so the phone's list becomes its first one.
  user.set('bob@example.com');
  await wait();
  expect(coins(service.backups.get('bob@example.com') ?? null)).toEqual(['bitcoin', 'ethereum']);
});
