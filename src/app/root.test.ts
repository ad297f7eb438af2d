/*
 * Drives a root through onboarding, unlocking, locking and erasing, with a scripted wallet core in
 * place of the native one. `setUp` logs generating, importing, locking and forgetting in one
 * ordered list, so a test can check the order of steps and that a forbidden step didn't run.
 * `pass` moves the fake timers and lets pending promises settle. The wallet registry and the known
 * backup state live outside the root, so they carry over between roots and are cleared before each
 * test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { knownBackup } from '../pay/account/registry-backup-known.ts';
import type { DaduWalletCore } from '../platform/wallet-core.ts';
import { clearWalletRegistry, getWalletRegistry, seedFreshRegistry } from '../wallet/registry.ts';
import { createRoot } from './root.ts';

const WORDS = 'abandon '.repeat(11).concat('about');

/** A root whose wallet core gives the answers that a test sets. */
function setUp(answers: Partial<DaduWalletCore> = {}, whenRegistryRead = async () => {}) {
  const calls: string[] = [];
  // Read at each call, so a test can make address derivation fail and later work again on the same
  // root.
  const hang = { addresses: false };
  const core = {
    hasStoredSeed: async () => false,
    hasUnopenedSeed: async () => false,
    generateAndStore: async () => {
      calls.push('generate');
      return WORDS;
    },
    importMnemonic: async (phrase: string) => void calls.push(`import ${phrase}`),
    unlock: async () => 'token',
    lock: async (token: string) => void calls.push(`lock ${token}`),
    deriveAddress: async () => {
      if (hang.addresses) throw new Error('busy');
      return { address: '0xAB' };
    },
    deriveAddressWithPath: async (_: string, coin: string) => ({
      address: coin,
      derivationPath: '',
    }),
    nostrDerivePubkey: async () => 'own key',
    ...answers,
  } as unknown as DaduWalletCore;
  const root = createRoot({
    core,
    chainIds: [1, 8453],
    whenRegistryRead,
    forgetWallet: (isNewUser) => calls.push(isNewUser ? 'forget, but not him' : 'forget'),
    hasSignIn: false,
  });
  return { root, calls, hang };
}

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  vi.useFakeTimers();
  clearWalletRegistry();
  knownBackup.reset();
});
afterEach(() => vi.useRealTimers());

test('a new wallet: words, then the wallet with its first coins', async () => {
  const { root, calls } = setUp();
  root.start();
  await pass(0);
  expect(root.get()).toMatchObject({ phase: 'loading', pendingPhase: 'sso' });
  root.getStarted();
  await pass(0);
  expect(root.get()).toMatchObject({ phase: 'onboard', phrase: WORDS, isSplashNew: false });
  void root.finishOnboard();
  void root.finishOnboard();
  await pass(0);
  expect(root.get()).toMatchObject({
    phase: 'ready',
    phrase: '',
    sessionToken: 'token',
    accounts: { ethereum: '0xab', bitcoin: 'BITCOIN' },
    ownNostrKey: 'own key',
  });
  // A single `forget`: the probe has already allowed a new seed, so `createPhrase` doesn't clear
  // the data again.
  expect(calls).toEqual(['forget', 'generate']);
  expect(getWalletRegistry().wallets.map(({ origin }) => origin)).toEqual(['created', 'created']);
});

test('an imported phrase reaches the wallet core trimmed and in lower case', async () => {
  const { root, calls } = setUp();
  root.start();
  await pass(0);
  root.getStarted();
  await pass(0);
  // Only the ends are trimmed: the double space and the line break between the words reach the
  // core unchanged.
  await root.importAndFinish('  Zoo  WRONG\nzoo ');
  expect(calls).toContain('import zoo  wrong\nzoo');
  expect(getWalletRegistry().wallets[0]?.origin).toBe('recovered');
});

const never = () => new Promise<never>(() => {});
const fails = async () => {
  throw new Error('no answer');
};

// The probe asks up to four times and `createPhrase` once more, hence five failures in the last
// row: at 0, 1, 2 and 3 seconds, then after `getStarted`. In the other rows the first answer uses
// up the probe's 12 seconds, and the second goes to `createPhrase`.
test.each([
  ['a wallet core that hangs, then works', [never, async () => true], 'unlock', null],
  [
    'a wallet core that hangs for good',
    [never, never],
    'onboard',
    'The wallet core did not answer. Restart the app and try again.',
  ],
  [
    'a wallet core that fails for good',
    [fails, fails, fails, fails, fails],
    'onboard',
    'no answer',
  ],
])('the old seed survives %s', async (_, answers, phase, error) => {
  let call = 0;
  const { root, calls } = setUp({ hasStoredSeed: () => (answers[call++] ?? never)() });
  root.start();
  await pass(12_000);
  expect(root.get()).toMatchObject({ phase: 'loading', pendingPhase: 'sso' });
  root.getStarted();
  // Does nothing, because the core hasn't answered "no seed" yet, and an import now could replace
  // the old seed.
  void root.importAndFinish(WORDS);
  await pass(12_000);
  expect(root.get().phase).toBe(phase);
  expect(root.get().onboardError).toBe(error && `Could not create wallet: ${error}`);
  expect(calls).toEqual([]);
});

// The probe times out after 12 seconds without clearing anything. `createPhrase` then gets the
// answer "no seed", so it does the clearing, with the flag for a new user, and `keepSignIn` runs
// last.
test('a new user who signs in during a slow start stays signed in when old data is cleared', async () => {
  const answers = [never, async () => false];
  const { root, calls } = setUp({ hasStoredSeed: () => (answers.shift() ?? never)() });
  root.start();
  await pass(12_000);
  void root.leaveSignIn(() => calls.push('keep sign-in'));
  await pass(0);
  expect(calls).toEqual(['forget, but not him', 'generate', 'keep sign-in']);
});

test('a new phrase that wasn’t accepted yet is shown again after a restart', async () => {
  const { root, calls } = setUp({ hasUnopenedSeed: async () => true });
  root.start();
  await pass(0);
  root.getStarted();
  await pass(0);
  expect(root.get()).toMatchObject({ phase: 'onboard', phrase: WORDS });
  await root.importAndFinish(WORDS);
  // No `forget` here: with an unopened seed, the probe allows writing without clearing the data of
  // the user who signed in for it.
  expect(calls).toEqual(['generate', `import ${WORDS}`]);
});

test('if the first addresses can’t be derived, the wallet gets its coins at the next unlock', async () => {
  const { root, hang } = setUp();
  root.start();
  await pass(0);
  root.getStarted();
  await pass(0);
  hang.addresses = true;
  await root.finishOnboard();
  expect(getWalletRegistry().migrated).toBe(false);
  hang.addresses = false;
  root.lock();
  await root.takeSession('next');
  // The registry is filled in a step that `takeSession` starts but doesn't await.
  await pass(0);
  expect(getWalletRegistry().wallets.map(({ id }) => id)).toEqual([
    'seed-bitcoin',
    'seed-ethereum',
  ]);
});

test('if the app ends before a new wallet has coins, the next start lists only the first coins', async () => {
  const { root, hang } = setUp();
  root.start();
  await pass(0);
  root.getStarted();
  await pass(0);
  hang.addresses = true;
  await root.importAndFinish(WORDS);

  // A second root stands for the restarted app. It has no waiting origin but shares the registry,
  // where `createPhrase` already put chain 1. That entry rules out an old install, so chain 8453
  // isn't added.
  const next = setUp({ hasStoredSeed: async () => true }).root;
  next.start();
  await pass(0);
  await next.takeSession('next');
  expect(getWalletRegistry()).toMatchObject({ legacyTokens: false, chains: [1] });
  expect(getWalletRegistry().wallets.map(({ coinId }) => coinId)).toEqual(['bitcoin', 'ethereum']);
});

test('locking ends the session and keeps the addresses; late addresses of an old session are dropped', async () => {
  const { root, calls } = setUp({ hasStoredSeed: async () => true });
  root.start();
  await pass(0);
  root.settleUnlock();
  expect(root.get().phase).toBe('unlock');
  await root.takeSession('first');
  // No chains in the registry, no known list and no waiting origin mean an old install, so it gets
  // both chains from `chainIds`.
  expect(getWalletRegistry().chains).toEqual([1, 8453]);
  root.lock();
  expect(calls).toEqual(['lock first']);
  expect(root.get()).toMatchObject({
    phase: 'unlock',
    sessionToken: '',
    accounts: { bitcoin: 'BITCOIN' },
  });
  // Not awaited, so the lock and the erasure happen while addresses are being derived. When they
  // arrive, `second` is no longer the current token, and they are dropped.
  const late = root.takeSession('second');
  root.lock();
  root.dropErasedWallet();
  await late;
  expect(root.get().accounts).toEqual({});
});

test('a damaged wallet list is replaced by the first coins, and its backup is asked for the others', async () => {
  const { root } = setUp({ hasStoredSeed: async () => true });
  const seen = { email: 'ann@example.com', isSeen: true, removed: [], hasList: true };
  // In the first round the registry is absent, so `isSeen` turns false. By the second round the
  // registry is filled and `hasList` is true, so `isSeen` stays true.
  for (const isSeen of [false, true]) {
    knownBackup.set(seen);
    await root.takeSession('token');
    expect(knownBackup.get()).toEqual({ ...seen, isSeen });
    // An old install would show all tokens, and its backup would make the user's other phones show them, too.
    expect(getWalletRegistry()).toMatchObject({ legacyTokens: false, chains: [1] });
  }
});

test('a wallet list from an earlier release is noted as existing', async () => {
  const { root } = setUp({ hasStoredSeed: async () => true });
  seedFreshRegistry({ bitcoin: 'BITCOIN', ethereum: '0xab' });
  knownBackup.set({ email: null, isSeen: true, removed: [], hasList: false });
  await root.takeSession('token');
  expect(knownBackup.get()).toMatchObject({ hasList: true, isSeen: true });
});

test('a registry that is read after its wallet was erased stays empty', async () => {
  let finishRead = () => {};
  const read = new Promise<void>((resolve) => (finishRead = resolve));
  const { root } = setUp({ hasStoredSeed: async () => true }, () => read);
  await root.takeSession('token');
  root.lock();
  // Replaces the accounts object. After the read, `initialiseRegistry` finds that its own object
  // is no longer the current one and stops before filling anything.
  root.dropErasedWallet();
  finishRead();
  await pass(0);
  expect(getWalletRegistry().migrated).toBe(false);
});
