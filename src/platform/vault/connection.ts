import { en } from '../../core/text.ts';
import type { DaduVaultLock } from '../vault-lock.ts';
import type { DaduWalletCore } from '../wallet-core.ts';
import { answerFrom, type Call, openChannel, remoteGroup, type WaitingCall } from './channel.ts';

let current: Call | null = null;
/** Null once its worker has failed: the vault's own worker checks then. */
let check: Call | null | undefined;

/** What the vault asks of the page: only a page can put a question to the user. */
const answerVault: Call = async (operation, args) =>
  answerFrom(await import('../biometric/device.ts').then(({ device }) => device))(operation, args);

const callVault: Call = (operation, args) => {
  // Tests run under Node, which has no workers. The pages of the built app don't carry the vault's code.
  current ??= import.meta.env?.PROD || typeof Worker !== 'undefined' ? startWorker() : runHere();
  return current(operation, args);
};

/** Calls that wait for the user; the answer belongs to the session in which he was asked. */
const QUESTIONS: readonly string[] = [
  'lock.migrateVaultToV2',
  'lock.unlockBound',
  'lock.attestFresh',
  'lock.stepUpBiometric',
  'lock.openBiometricEnroll',
];

const isSupported =
  typeof globalThis.crypto?.subtle !== 'undefined' &&
  (!import.meta.env?.PROD || typeof Worker !== 'undefined');

export const walletCoreHandle = isSupported ? remoteGroup<DaduWalletCore>(callVault, 'core') : null;
export const vaultLockHandle = isSupported ? remoteGroup<DaduVaultLock>(callVault, 'lock') : null;

/** In a private window the browser drops files that nobody has read for ten minutes. */
const TOUCH_EVERY_MS = 4 * 60_000;
let isTouching = false;

/** One worker serves one session at most: what it knew of the phrase goes with it. */
function startWorker(): Call {
  if (!isTouching) {
    isTouching = true;
    setInterval(() => void callVault('files.touch', []).catch(() => {}), TOUCH_EVERY_MS);
  }
  // A browser short of space may throw away what a site keeps, the wallet too, unless asked not to.
  navigator.storage?.persist().catch(() => {});
  const worker = new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' });
  const channel = openChannel(worker, async (operation, args) =>
    operation === 'worker.end' ? end() : answerVault(operation, args),
  );

  function stop(): readonly WaitingCall[] {
    worker.terminate();
    current = null;
    return channel.close();
  }
  function end(): void {
    for (const { operation, args, resolve, reject } of stop()) {
      if (QUESTIONS.includes(operation)) {
        reject(new Error('Cancelled: the wallet was locked'));
        void import('../biometric/device.ts').then(({ withdrawQuestion }) => withdrawQuestion());
      } else {
        // The next worker knows no session, and so answers only what needs none.
        callVault(operation, args).then(resolve, reject);
      }
    }
  }
  worker.addEventListener('error', () => {
    const error = new Error(en('The wallet core has stopped, and the wallet session with it'));
    for (const { reject } of stop()) reject(error);
  });
  return (operation, args) => {
    if (operation !== 'core.nostrVerify') return channel.call(operation, args);
    if (check === undefined) check = startChecks();
    return (check ?? channel.call)(operation, args);
  };
}

/** Checks of signatures need no seed: in a worker of their own they hold up nobody who signs. */
function startChecks(): Call {
  const worker = new Worker(new URL('./check-worker.ts', import.meta.url), { type: 'module' });
  const channel = openChannel(worker, answerFrom({}));
  worker.addEventListener('error', () => {
    worker.terminate();
    check = null;
    for (const { operation, args, resolve, reject } of channel.close()) {
      callVault(operation, args).then(resolve, reject);
    }
  });
  return channel.call;
}

/** The wallet is forgotten when the process ends. */
function runHere(): Call {
  const answer = Promise.all([
    import('./vault.ts'),
    import('../storage/table.ts'),
    import('../storage/files.ts'),
    import('../biometric/device.ts'),
  ]).then(([{ createVault }, { memoryTable }, { memoryFiles }, { device }]) =>
    answerFrom(createVault({ table: memoryTable(), files: memoryFiles(), ...device })),
  );
  return async (operation, args) => (await answer)(operation, args);
}
