import { createStore } from '../../core/store.ts';
import { t } from '../../i18n/translate.ts';
import { type DaduVaultLock, type LockConfig, wipedText } from '../../platform/vault-lock.ts';
import type { DaduWalletCore } from '../../platform/wallet-core.ts';
import { refreshAutoLock } from '../auto-lock.ts';
import { lastLockConfig, readLockConfig } from '../lock-config.ts';

/** The parts of the phone that the security settings use. */
export type LockDevice = { readonly core: DaduWalletCore; readonly lock: DaduVaultLock };

type State = {
  /** Null until it has been read. */
  readonly config: LockConfig | null;
  readonly error: string | null;
  /** Shown while there is no error. */
  readonly note: string | null;
  /** A call of the vault lock is running. Further calls are ignored. */
  readonly isBusy: boolean;
};

type LockSetting = Partial<Pick<LockConfig, 'method' | 'autoLockSec' | 'wipeAfterFails'>>;
export type LockSettings = ReturnType<typeof createLockSettings>;

/** The vault lock's settings, with the error or note about their last change. */
export function createLockSettings({ lock }: LockDevice, leaveWallet: () => void) {
  const config = lastLockConfig(lock);
  const state = createStore<State>({ config, error: null, note: null, isBusy: false });
  const change = (next: Partial<State>) => state.set({ ...state.get(), ...next });

  /** If the read fails, the last settings stay. */
  async function load(): Promise<void> {
    const config = await readLockConfig(lock);
    if (config) change({ config });
  }

  /** Rejects if the vault lock refuses the setting. */
  async function write(setting: LockSetting): Promise<void> {
    await lock.setLockConfig(JSON.stringify(setting));
    await load();
    if (setting.autoLockSec !== undefined) await refreshAutoLock(lock);
  }

  /** Runs one task at a time and shows its error. True if the task succeeded. */
  async function run(
    task: () => Promise<void>,
    describe = (message: string) => t(message),
  ): Promise<boolean> {
    if (state.get().isBusy) return false;
    change({ isBusy: true, error: null });
    try {
      await task();
      change({ isBusy: false });
      return true;
    } catch (error) {
      if (wipedText(error)) leaveWallet();
      await load();
      change({ isBusy: false, error: describe(messageOf(error)) });
      return false;
    }
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    load,
    write,
    run,
    save: (setting: LockSetting) => run(() => write(setting)),
    showError: (error: string | null) => change({ error }),
    showNote: (note: string | null) => change({ note }),
  };
}

export const messageOf = (error: unknown): string =>
  error instanceof Error ? error.message : String(error ?? '');
