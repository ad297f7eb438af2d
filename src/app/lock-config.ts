import type { DaduVaultLock, LockConfig } from '../platform/vault-lock.ts';

const lastRead = new WeakMap<DaduVaultLock, LockConfig>();

/** How the app is locked; null when the vault lock can't tell. */
export async function readLockConfig(lock: DaduVaultLock): Promise<LockConfig | null> {
  const config = await lock.getLockConfig().catch(() => null);
  if (config) lastRead.set(lock, config);
  return config;
}

/** The last answer, for a screen that would be empty until the next one. */
export const lastLockConfig = (lock: DaduVaultLock): LockConfig | null =>
  lastRead.get(lock) ?? null;
