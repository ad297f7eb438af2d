/*
 * Runs the withdrawal driver against a fake pay service and checks when it asks for a key to be
 * forgotten. Each test starts with two shared keys, bitcoin and tron, a backup that was seen and a
 * fresh driver. `asked` records the decoded request bodies, and `refusal` decides the answer at
 * the moment of the request, so a test can change it halfway. The pool and the wallet registry are
 * shared module state, which is why both are reset before a driver starts.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { createStore } from '../../core/store.ts';
import { reportAppState } from '../../platform/app-state.ts';
import { settings } from '../../settings.ts';
import { addWallet, clearWalletRegistry, removeWallet } from '../../wallet/registry.ts';
import { changeKnownBackup } from './registry-backup-known.ts';
import { withdrawWallet } from './unlink-queue.ts';
import { driveKeyWithdrawal } from './withdraw-keys.ts';
import {
  getLeavingKeys,
  getVerifiedPool,
  hydrateVerifiedPool,
  setVerifiedPool,
  verifiedPoolToJson,
} from './xpub-pool.ts';

const ANN = 'ann@example.com';
const user = createStore<string | null>(ANN);
const entry = { active: true, nextIndex: 1, addresses: [{ index: 0, address: 'a' }] };
const stepUp = { stepup_required: true, stepup_url: `${settings.accountsOrigin}/confirm` };

let asked: string[] = [];
/** The service's refusal to forget a key; null if it agrees. */
let refusal: object | null = null;
let end = () => {};

const start = () =>
  driveKeyWithdrawal({
    user,
    async ask(body) {
      asked.push(decodeURIComponent(body));
      return { ok: refusal === null, text: JSON.stringify(refusal ?? { ok: true }) };
    },
  });

const add = (address: string) =>
  addWallet({ coinId: 'bitcoin', label: null, address, derivationPath: `m/${address}` });
/**
 * The timer fires only after the queued promise callbacks have run, so a request that the fake
 * service answers at once is finished by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
async function remove(wallet: ReturnType<typeof add>): Promise<void> {
  // Marking comes before removal. The driver yields once before it looks at the registry, so it
  // finds the wallet already gone.
  withdrawWallet(wallet);
  removeWallet(wallet.id);
  await settle();
}

beforeEach(() => {
  clearWalletRegistry();
  changeKnownBackup({ email: ANN, isSeen: true });
  setVerifiedPool({ pool: { bitcoin: entry, tron: entry }, mismatches: [], syncedAt: 1 });
  asked = [];
  refusal = null;
  end = start();
});
afterEach(() => end());

test('removing a coin’s last wallet withdraws its shared key', async () => {
  const [first, second] = [add('First'), add('Second')];
  await remove(first);
  // `Second` still uses the bitcoin key, so nothing may be withdrawn yet.
  expect(asked).toEqual([]);
  await remove(second);
  expect(asked).toEqual(['function=unlink-dadu-xpub&coins=["bitcoin"]']);
  expect(Object.keys(getVerifiedPool()?.pool ?? {})).toEqual(['tron']);
});

test.each([
  ['is refused', { error: 'busy' }],
  ['wants a second factor', stepUp],
])('a withdrawal that %s is tried again, also after a restart', async (_, answer) => {
  refusal = answer;
  await remove(add('First'));
  end();
  const saved = verifiedPoolToJson();
  // Emptying the pool first proves that the mark comes back from the saved text and not from
  // memory.
  setVerifiedPool(null);
  hydrateVerifiedPool(saved);
  end = start();
  await settle();
  expect(getLeavingKeys()).toEqual(['bitcoin']);
  refusal = null;
  reportAppState('background');
  reportAppState('active');
  await settle();
  // The three requests come from the removal, the restart and the return to the foreground.
  expect([asked.length, getLeavingKeys()]).toEqual([3, []]);
});

test('a wallet that was added again keeps its key', async () => {
  refusal = stepUp;
  await remove(add('First'));
  add('First');
  // The user isn't asked to confirm the withdrawal any more.
  expect(getLeavingKeys()).toEqual([]);
  reportAppState('background');
  reportAppState('active');
  await settle();
  expect([asked.length, getLeavingKeys()]).toEqual([1, []]);
});
