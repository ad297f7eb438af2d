import type { DaduVaultLock } from '../vault-lock.ts';
import type { DaduWalletCore } from '../wallet-core.ts';
import { answerFrom, type Call, openChannel, remoteGroup } from './channel.ts';
import type { Vault } from './vault.ts';

let current: Call | null = null;

/** What the vault asks of the page: only a page can put a question to the user. */
const answerVault: Call = async (operation, args) =>
  answerFrom(await import('../biometric/device.ts').then(({ device }) => device))(operation, args);

const callVault: Call = (operation, args) => {
  // Tests run under Node, which has no workers. The pages of the built app don't carry the vault's code.
  current ??= import.meta.env?.PROD || typeof Worker !== 'undefined' ? startWorker() : runHere();
  return current(operation, args);
};

const isSupported =
  typeof globalThis.crypto?.subtle !== 'undefined' &&
  (!import.meta.env?.PROD || typeof Worker !== 'undefined');

export const walletCoreHandle = isSupported ? remoteGroup<DaduWalletCore>(callVault, 'core') : null;
export const vaultLockHandle = isSupported ? remoteGroup<DaduVaultLock>(callVault, 'lock') : null;

/** Tests put a vault with a table, a clock and a biometric of their own in place of the usual one. */
export function replaceVault(vault: Vault): void {
  current = answerFrom(vault);
}

function startWorker(): Call {
  // A browser short of space may throw away what a site keeps, the wallet too, unless asked not to.
  navigator.storage?.persist().catch(() => {});
  const worker = new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' });
  const channel = openChannel(worker, answerVault);
  worker.addEventListener('error', () => {
    worker.terminate();
    channel.close('The wallet core has stopped, and the wallet session with it');
    current = null;
  });
  return channel.call;
}

/** The wallet is forgotten when the process ends. */
function runHere(): Call {
  const answer = Promise.all([
    import('./vault.ts'),
    import('../storage/table.ts'),
    import('../biometric/device.ts'),
  ]).then(([{ createVault }, { memoryTable }, { device }]) =>
    answerFrom(createVault({ table: memoryTable(), ...device })),
  );
  return async (operation, args) => (await answer)(operation, args);
}
