import { getAppState, subscribeAppState } from '../../src/platform/app-state.ts';
import { vaultLock } from '../../src/platform/vault-lock.ts';
import { walletCore } from '../../src/platform/wallet-core.ts';

const appStates: string[] = [];
subscribeAppState(() => appStates.push(getAppState()));

/** Gives tests the wallet core and the vault lock, without the app's screens. */
export const bridges = { core: walletCore, lock: vaultLock, appStates };
Object.assign(window, { bridges });
