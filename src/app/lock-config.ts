import type { DaduVaultLock, LockConfig } from '../platform/vault-lock.ts';

const lastRead = new WeakMap<DaduVaultLock, LockConfig>();

/** Reads the lock's settings. Null if the vault lock doesn't answer. */
export async function readLockConfig(lock: DaduVaultLock): Promise<LockConfig | null> {
  const config = await lock.getLockConfig().catch(() => null);
  if (config) lastRead.set(lock, config);
  return config;
}

/** The last answer. A screen can show it until the next one arrives. */
export const lastLockConfig = (lock: DaduVaultLock): LockConfig | null =>
  lastRead.get(lock) ?? null;
