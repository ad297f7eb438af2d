import { en } from '../core/text.ts';
import { vaultLockHandle } from './vault/connection.ts';
import type { SessionToken } from './wallet-core.ts';

export { isCombo, needsBiometric, softPart } from './vault/lock-methods.ts';

export type LockMethod =
  'none' | 'biometric' | 'pin' | 'pattern' | 'pin+biometric' | 'pattern+biometric';

export type LockConfig = {
  readonly method: LockMethod;
  /** The idle time before the wallet locks. -1: never. 0: as soon as the user leaves the app. */
  readonly autoLockSec: number;
  /** 2 if the seed's key is sealed with the biometric. */
  readonly vaultVersion: 1 | 2;
  /** True if the device has a strong biometric that is set up. */
  readonly canBiometric: boolean;
  /** True if a button stands in for the biometric, which anybody can press. */
  readonly isStandIn?: boolean;
  readonly pinSet: boolean;
  readonly patternSet: boolean;
  /** True if the stored vault has version 1: it isn't sealed with the biometric. */
  readonly v1Present: boolean;
  /** 0 if no PIN is set. */
  readonly pinLength: number;
  /** Ten wrong entries in a row erase the wallet and its lock; 0 turns that off. */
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

/** The native vault lock. Callers recognise its errors by words in their messages. */
export type DaduVaultLock = {
  getLockConfig(): Promise<LockConfig>;
  /** Takes a JSON text with one field: `method`, `autoLockSec` or `wipeAfterFails`. */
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

/**
 * The text for an error that means that too many wrong entries have erased the wallet; null for other
 * errors.
 */
export const wipedText = (error: unknown): string | null =>
  error instanceof Error && error.message.includes('vault_wiped') ? WIPED : null;

/** The phone's vault lock; null on a device without one. */
export const vaultLock: DaduVaultLock | null = vaultLockHandle;

/**
 * Asks the user for the biometric, and returns whether he has confirmed. The wallet needn't be sealed with
 * it.
 */
export async function confirmBiometric(lock: DaduVaultLock, action: string): Promise<boolean> {
  try {
    return await lock.attestFresh(action);
  } catch (error) {
    if (!(error instanceof Error && error.message.includes('no_v2'))) throw error;
    return lock.stepUpBiometric(action);
  }
}
