/*
 * Runs `driveLinkage` against a simulated pay service and compares the changes that it requests,
 * in order, with the expected ones. The tests set up wallets and recorded pushes, remove wallets,
 * and let the fake clock run until the requests are done. The registry, linkage, unlink queue and
 * known backup are shared module state, cleared or set before each test. By changing `refuses`,
 * `held` or `meanwhile`, a test decides how the service behaves.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createStore } from '../../core/store.ts';
import { reportAppState } from '../../platform/app-state.ts';
import {
  addWallet,
  clearWalletRegistry,
  removeWallet,
  type WalletEntry,
} from '../../wallet/registry.ts';
import { driveLinkage } from './drive-linkage.ts';
import { clearLinkage, getPayLinkage, isPushed, recordCoins, recordPush } from './pay-linkage.ts';
import { doUnpush } from './publish-wallets.ts';
import { changeKnownBackup } from './registry-backup-known.ts';
import {
  clearUnlinkQueue,
  getUnlinkQueue,
  hydrateUnlinkQueue,
  unlinkQueueToJson,
  withdrawWallet,
} from './unlink-queue.ts';

const ANN = 'ann@example.com';

const user = createStore<string | null>(ANN);
let asked: string[] = [];
/** The kinds of requests that the service refuses. */
let refuses: readonly string[] = [];
/** Called while the service handles a request. */
let meanwhile: (kind: string) => void = () => {};
/** The service's answer about the wallets that it holds. */
let held = {};
let end = () => {};

/**
 * Each change takes the service 10 ms, so 100 ms leave room for several in a row.
 */
const settle = () => vi.advanceTimersByTimeAsync(100);

/** Runs `driveLinkage`. Each change that it requests is recorded as "kind coin=address". */
const start = () =>
  driveLinkage({
    user,
    async ask(body) {
      const fields = new URLSearchParams(body);
      // The kind is the part of the function name before the first hyphen, such as "link" or
      // "unlink".
      const [kind = ''] = fields.get('function')?.split('-') ?? [];
      // Reads are answered at once from `held` and aren't recorded, so `asked` contains changes
      // alone.
      if (kind === 'get') {
        return { ok: true, text: JSON.stringify({ response: held }) };
      }
      const sent: object = JSON.parse(fields.get('addresses') ?? '');
      // Called before the delay, so whatever a test does here happens while the request is still
      // unanswered.
      meanwhile(kind);
      await new Promise((resolve) => setTimeout(resolve, 10));
      // Refused requests are recorded too, which lets the tests count attempts.
      asked.push([kind, ...Object.entries(sent).map((pair) => pair.join('='))].join(' '));
      return { ok: !refuses.includes(kind), text: '{}' };
    },
  });

/**
 * An own wallet has a derivation path and a watched one has none. Spreading `false` adds no field.
 */
const add = (coinId: string, address: string, isOwn = true): WalletEntry =>
  addWallet({ coinId, label: null, address, ...(isOwn && { derivationPath: `m/${address}` }) });
/**
 * The withdrawal is queued first and the wallet leaves the registry second, both before a request
 * can be answered.
 */
function remove(wallet: WalletEntry): void {
  withdrawWallet(wallet);
  removeWallet(wallet.id);
}
const comeBack = () => {
  reportAppState('background');
  reportAppState('active');
};

beforeEach(() => {
  vi.useFakeTimers();
  clearWalletRegistry();
  clearLinkage();
  clearUnlinkQueue();
  // Marks the backup as seen, since withdrawals wait for that. One test below sets it back to show
  // the waiting.
  changeKnownBackup({ email: ANN, isSeen: true });
  asked = [];
  refuses = [];
  meanwhile = () => {};
  held = { w: 'dadu101', keys: 1, wa: { bitcoin: [{ a: 'Second', p: 1 }] } };
  user.set(ANN);
  end = start();
});
afterEach(() => {
  end();
  vi.useRealTimers();
});

test('a removed wallet is withdrawn, and the coin’s next own wallet is published instead', async () => {
  const first = add('bitcoin', 'First');
  // A watched wallet stands between the two own ones and must be passed over when the next address
  // is chosen.
  add('bitcoin', 'Watched', false);
  add('bitcoin', 'Second');
  recordPush(['bitcoin', 'ethereum'], 4);
  remove(first);
  await settle();
  expect(asked).toEqual(['unlink bitcoin=First', 'link bitcoin=Second']);
  // The number of keys changes from the recorded 4 to 1, the value in the service's answer.
  expect(getPayLinkage()).toMatchObject({ pushedCoins: ['bitcoin', 'ethereum'], keys: 1 });
  // The address is written in other letter case than in the registry, and must still count as
  // pushed.
  expect(isPushed({ coinId: 'bitcoin', address: 'SECOND' })).toBe(true);
});

test('no address is published of a coin that the user never published', async () => {
  const first = add('solana', 'First');
  add('solana', 'Second');
  // Solana is missing from the recorded push. Its removed address is withdrawn all the same, but
  // the second one isn't published.
  recordPush(['bitcoin'], 1);
  remove(first);
  await settle();
  expect(asked).toEqual(['unlink solana=First']);
});

test.each([
  ['comes back', comeBack],
  ['has published something', () => recordCoins(['tron'], true)],
])(
  'a refused withdrawal outlives a restart, and is tried again when the user %s',
  async (_, act) => {
    const wallet = add('bitcoin', 'First');
    recordPush(['bitcoin'], 1);
    refuses = ['unlink'];
    remove(wallet);
    await settle();
    expect(asked).toHaveLength(1);
    end();
    // Simulates a restart: the queue survives as JSON alone, and a new driver begins with what is
    // read back from it.
    const saved = unlinkQueueToJson();
    clearUnlinkQueue();
    hydrateUnlinkQueue(saved);
    end = start();
    await settle();
    // Starting the driver is itself an attempt, the second one, and it is refused again. The third
    // needs the event under test.
    expect(asked).toHaveLength(2);

    refuses = [];
    act();
    await settle();
    expect(asked.slice(2)).toEqual(['unlink bitcoin=First']);
    expect(getUnlinkQueue()).toEqual([]);
  },
);

test('a wallet that was added again stays published', async () => {
  const wallet = add('ethereum', '0xab');
  recordPush(['ethereum'], 1);
  refuses = ['unlink'];
  remove(wallet);
  await settle();
  refuses = [];
  // The same address in other letter case cancels the waiting withdrawal. The one recorded request
  // is the refused one from before.
  add('ethereum', '0xAB');
  comeBack();
  await settle();
  expect(asked).toHaveLength(1);
  expect(getUnlinkQueue()).toEqual([]);
});

test('a wallet removed before the app knows what the service holds is withdrawn later, a watched one never', async () => {
  remove(add('bitcoin', 'First'));
  remove(add('bitcoin', 'Watched', false));
  // The queue is saved and read back while the backup counts as unseen, so the entry has to keep
  // all that the later withdrawal needs.
  changeKnownBackup({ isSeen: false });
  const saved = unlinkQueueToJson();
  clearUnlinkQueue();
  hydrateUnlinkQueue(saved);
  await settle();
  expect(asked).toEqual([]);
  recordPush(['bitcoin'], 1);
  await settle();
  // The backup may still bring the coin's next wallet.
  expect(asked).toEqual([]);
  changeKnownBackup({ isSeen: true });
  await settle();
  expect(asked).toEqual(['unlink bitcoin=First']);
});

test('a withdrawal waits until its account is signed in, and a refused one doesn’t block the others', async () => {
  const wallets = [add('bitcoin', 'First'), add('solana', 'Second')];
  recordPush(['bitcoin', 'solana'], 2);
  refuses = ['unlink'];
  for (const wallet of wallets) remove(wallet);
  await settle();
  changeKnownBackup({ email: 'bob@example.com' });
  user.set('bob@example.com');
  await settle();
  // After the first refusal solana isn't tried yet, and under the other account nothing is sent at
  // all.
  expect(asked).toEqual(['unlink bitcoin=First']);
  changeKnownBackup({ email: ANN });
  user.set(ANN);
  await settle();
  // Back in the first account, solana gets its turn before the refused bitcoin withdrawal is
  // repeated.
  expect(asked.slice(1)).toEqual(['unlink solana=Second']);
});

test.each([
  ['coin', { w: 'dadu1', keys: 1, wa: {} }],
  ['address', { w: 'dadu001', keys: 1, wa: { bitcoin: [{ a: 'Second', p: 0 }] } }],
])('the next %s isn’t published if another phone has withdrawn it', async (_, answer) => {
  const first = add('bitcoin', 'First');
  add('bitcoin', 'Second');
  recordPush(['bitcoin'], 2);
  // The phone's own record still lists bitcoin as pushed, so the service's answer has to decide
  // that the second address stays unpublished.
  held = answer;
  remove(first);
  await settle();
  expect(asked).toEqual(['unlink bitcoin=First']);
});

test('an address that the user withdraws while it is being published is withdrawn afterwards', async () => {
  const first = add('bitcoin', 'First');
  add('bitcoin', 'Second');
  recordPush(['bitcoin'], 2);
  meanwhile = (kind) => {
    const request = async () => String(asked.push('unpushed'));
    if (kind === 'link') void doUnpush(request, ['bitcoin']);
  };
  remove(first);
  await settle();
  // The user's withdrawal begins during the link request but is sent after it. In the reverse
  // order the link would publish the address again.
  expect(asked).toEqual(['unlink bitcoin=First', 'link bitcoin=Second', 'unpushed']);
});

test('a wallet that is removed, added and removed again is withdrawn twice', async () => {
  add('bitcoin', 'Second');
  recordPush(['bitcoin'], 2);
  // Refusing links keeps the second wallet from being published in between. Such attempts may also
  // be recorded, so the check counts the withdrawals of the first address alone.
  refuses = ['link'];
  for (const count of [1, 2]) {
    remove(add('bitcoin', 'First'));
    await settle();
    expect(asked.filter((change) => change === 'unlink bitcoin=First')).toHaveLength(count);
  }
});
