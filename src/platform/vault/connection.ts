import { en } from '../../core/text.ts';
import type { DaduVaultLock } from '../vault-lock.ts';
import type { DaduWalletCore } from '../wallet-core.ts';
import { answerFrom, type Call, openChannel, remoteGroup, type WaitingCall } from './channel.ts';

let current: Call | null = null;
/** The worker for signature checks. Null after it has failed; then the vault's own worker does them. */
let check: Call | null | undefined;

/** Answers the vault's questions to the user. Only a page can ask him, not a worker. */
const answerVault: Call = async (operation, args) =>
  answerFrom(await import('../biometric/device.ts').then(({ device }) => device))(operation, args);

const callVault: Call = (operation, args) => {
  // Tests run under Node, which has no workers. In the built app, pages don't load the vault's code.
  current ??= import.meta.env?.PROD || typeof Worker !== 'undefined' ? startWorker() : runHere();
  return current(operation, args);
};

/** Calls that wait for the user. Their answers are valid only in the session in which he was asked. */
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

/** In a private window, the browser deletes files that haven't been read for ten minutes. */
const TOUCH_EVERY_MS = 4 * 60_000;
let isTouching = false;

/** Each worker serves one session at most. It ends with the session, so that the phrase leaves the memory. */
function startWorker(): Call {
  if (!isTouching) {
    isTouching = true;
    setInterval(() => void callVault('files.touch', []).catch(() => {}), TOUCH_EVERY_MS);
  }
  // When space runs short, browsers delete the data of sites that are not persistent, a wallet included.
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
        // The next worker has no session, so it answers only calls that need none.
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

/** Signature checks have their own worker. They need no seed, and would delay signing. */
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

/** For tests: the vault runs in this process and is lost when the process ends. */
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
