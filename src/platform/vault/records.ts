import { loadKey } from '../key-store.ts';
import type { Table } from '../storage/table.ts';
import type { LockMethod } from '../vault-lock.ts';
import { type Attempts, NO_ATTEMPTS } from './attempts.ts';
import { type Contents, keyOf } from './contents.ts';
import { softPart } from './lock-methods.ts';
import { type EntryCost, seal, unseal } from './seal.ts';

/** A factor's random key, sealed by the entry. */
export type EntrySeal = {
  readonly salt: Uint8Array;
  readonly cost: EntryCost;
  readonly length: number;
  readonly sealed: Uint8Array;
};

export type LockRecord = {
  readonly method: LockMethod;
  readonly version: 1 | 2;
  readonly autoLockSec: number;
  readonly wipeAfterFails: 0 | 10;
  readonly pin: EntrySeal | null;
  readonly pattern: EntrySeal | null;
  /** The digest tells whether the device still gives out the same secret for this key. */
  readonly biometric: { readonly id: string; readonly digest: Uint8Array } | null;
  /** Public, and so readable while the wallet is locked. */
  readonly nostrPubkey: string;
};

/**
 * The lock and what it guards are one record: no crash can part them. The browser keeps a Blob in a
 * file of its own, which goes soon after the record has changed, at the latest with the next start.
 * Bytes would stay in the database's files for days, and so would the seal of an older, weaker lock.
 */
export type VaultRecord = LockRecord & { readonly contents: Blob };

/** The keys, out of an open vault, that the seal asks for. */
export function sealKeys({ method, version }: LockRecord, contents: Contents): Uint8Array[] {
  const soft = softPart(method);
  const keys = soft ? [keyOf(contents, soft)] : [];
  return version === 2 ? [...keys, keyOf(contents, 'biometric')] : keys;
}

const VAULT = 'vault';
const ATTEMPTS = 'attempts';
const WIPED = 'wiped';
const DEVICE_KEY = 'key:device';

export type VaultRecords = ReturnType<typeof createVaultRecords>;

/** The vault's records, each change of which happens as a whole or not at all. */
export function createVaultRecords(table: Table) {
  let deviceKey: Promise<CryptoKey> | null = null;

  function getDeviceKey(): Promise<CryptoKey> {
    deviceKey ??= loadKey(table, DEVICE_KEY).catch((error) => {
      deviceKey = null;
      throw error;
    });
    return deviceKey;
  }

  return {
    read: async () => ((await table.get(VAULT)) as VaultRecord | undefined) ?? null,
    wasWiped: async () => (await table.get(WIPED)) === true,

    readAttempts: async () => ((await table.get(ATTEMPTS)) as Attempts | undefined) ?? NO_ATTEMPTS,
    writeAttempts: (attempts: Attempts) => table.put({ [ATTEMPTS]: attempts }),

    /** Null when the keys, the device's own included, are not those of the seal. */
    async open(record: VaultRecord, keys: readonly Uint8Array[]): Promise<Contents | null> {
      const device = await getDeviceKey();
      // Takes plain bytes too: the first wallets were stored so.
      const sealed = new Uint8Array(await new Blob([record.contents]).arrayBuffer());
      return unseal(device, keys, sealed).catch(() => null);
    },

    /** Seals the contents for the lock beside them, and replaces the vault. */
    async write(lock: LockRecord, open: Contents, attempts?: Attempts): Promise<void> {
      // A copy: the end of the session overwrites the contents, also while this still works on them.
      const own = open.slice();
      try {
        const device = await getDeviceKey();
        const sealed = await seal(device, sealKeys(lock, own), own);
        const record = { ...lock, contents: new Blob([sealed as BlobPart]) };
        await table.put({
          [VAULT]: record satisfies VaultRecord,
          // Together, as the user may have cleared the device's storage since the key was read.
          [DEVICE_KEY]: device,
          [WIPED]: undefined,
          ...(attempts && { [ATTEMPTS]: attempts }),
        });
      } finally {
        own.fill(0);
      }
    },

    /** For a change that leaves the seal as it is. */
    writeLock: (record: VaultRecord) => table.put({ [VAULT]: record }),

    async sealEntry(entryKey: Uint8Array, key: Uint8Array): Promise<Uint8Array> {
      return seal(await getDeviceKey(), [entryKey], key);
    },
    async openEntry(entryKey: Uint8Array, sealed: Uint8Array): Promise<Uint8Array | null> {
      return unseal(await getDeviceKey(), [entryKey], sealed);
    },

    async erase(isWipe: boolean): Promise<void> {
      await table.put({
        [VAULT]: undefined,
        [ATTEMPTS]: undefined,
        [DEVICE_KEY]: undefined,
        [WIPED]: isWipe || undefined,
      });
      deviceKey = null;
    },
  };
}
