import { en } from '../core/text.ts';
import { vaultLockHandle } from './vault/connection.ts';
import type { SessionToken } from './wallet-core.ts';

export { isCombo, needsBiometric, softPart } from './vault/lock-methods.ts';

export type LockMethod =
  'none' | 'biometric' | 'pin' | 'pattern' | 'pin+biometric' | 'pattern+biometric';

export type LockConfig = {
  readonly method: LockMethod;
  /** -1 never, 0 on leaving the foreground, else seconds. */
  readonly autoLockSec: number;
  /** 2 when the seed's key is sealed behind the biometric. */
  readonly vaultVersion: 1 | 2;
  /** A strong biometric is enrolled. */
  readonly canBiometric: boolean;
  /** The key is sealed behind a button that stands in for the biometric, and that anyone can press. */
  readonly isStandIn?: boolean;
  readonly pinSet: boolean;
  readonly patternSet: boolean;
  /** A version-1 copy of the key exists. */
  readonly v1Present: boolean;
  /** 0 when no PIN is set. */
  readonly pinLength: number;
  /** Ten wrong entries in a row erase vault and lock. */
  readonly wipeAfterFails: 0 | 10;
};

/** Used when the vault lock is absent or can't be read. */
export const FALLBACK_LOCK_CONFIG: LockConfig = {
  method: 'none',
  autoLockSec: 300,
  vaultVersion: 1,
  canBiometric: false,
  pinSet: false,
  patternSet: false,
  v1Present: true,
  pinLength: 0,
  wipeAfterFails: 0,
};

/** The native vault lock. All calls reject with an Error whose message callers sort by its words. */
export type DaduVaultLock = {
  getLockConfig(): Promise<LockConfig>;
  /** JSON text of one field: `method`, `autoLockSec` or `wipeAfterFails`. */
  setLockConfig(json: string): Promise<void>;
  setPin(pin: string): Promise<void>;
  setPattern(pattern: string): Promise<void>;
  migrateVaultToV2(): Promise<void>;
  downgradeVaultToV1(): Promise<void>;
  unlockBound(prompt: string): Promise<SessionToken>;
  attestFresh(action: string): Promise<boolean>;
  stepUpBiometric(action: string): Promise<boolean>;
  revealMnemonic(token: SessionToken): Promise<string>;
  resetVault(): Promise<void>;
  openBiometricEnroll(): Promise<void>;
};

const WIPED = en(
  'Too many failed attempts. The wallet on this device was erased. Restart the app and recover with your 12-word phrase.',
);

/** What to tell the user of a wallet that too many wrong entries have erased; null for other failures. */
export const wipedText = (error: unknown): string | null =>
  error instanceof Error && error.message.includes('vault_wiped') ? WIPED : null;

/** The phone's vault lock; null on a device without one. */
export const vaultLock: DaduVaultLock | null = vaultLockHandle;

/** Whether the owner confirms now with the biometric, whether or not the wallet is sealed behind it. */
export async function confirmBiometric(lock: DaduVaultLock, action: string): Promise<boolean> {
  try {
    return await lock.attestFresh(action);
  } catch (error) {
    if (!(error instanceof Error && error.message.includes('no_v2'))) throw error;
    return lock.stepUpBiometric(action);
  }
}
