import { en } from '../../core/text.ts';
import type { Files } from '../storage/files.ts';
import { loadKey } from '../storage/sealed-text.ts';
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
  /** What the user is asked for. */
  readonly method: LockMethod;
  /** 2: sealed behind the biometric as well, whatever the method; a wallet so sealed can have a PIN alone as its lock. */
  readonly version: 1 | 2;
  readonly autoLockSec: number;
  readonly wipeAfterFails: 0 | 10;
  readonly pin: EntrySeal | null;
  readonly pattern: EntrySeal | null;
  /** The digest tells whether the device still gives out the same secret for this key. */
  readonly biometric: { readonly id: string; readonly digest: Uint8Array } | null;
  /** Public, and so readable while the wallet is locked. */
  readonly nostrPubkey: string;
  /** A new seed that has opened no session yet: its words may not have been written down. */
  readonly isUnopened?: boolean;
};

/**
 * The record names the file with what the lock guards: no crash can part the two, and the seal of an
 * older, weaker lock is gone at once. In the database's files it would stay for days. Earlier wallets
 * have the sealed contents in the record itself, until their lock changes.
 */
export type VaultRecord = LockRecord & {
  readonly contents: FileName | Blob | Uint8Array<ArrayBuffer>;
};

/** Always the same two: the system writes down the name of a new file later than its bytes. */
const FILE_NAMES = ['a', 'b'] as const;
type FileName = (typeof FILE_NAMES)[number];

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

export const VAULT_WIPED =
  'vault_wiped: the wallet on this device was erased after too many wrong entries';

const FILE_GONE = en("This browser has deleted the wallet's file. Recover it with your phrase.");

export type VaultRecords = ReturnType<typeof createVaultRecords>;

/**
 * The vault's records, each change of which happens as a whole or not at all. Whoever changes them has the
 * files to himself since he read them: a record from before would name a seal that is gone.
 */
export function createVaultRecords(table: Table, files: Files) {
  let deviceKey: Promise<CryptoKey> | null = null;

  function getDeviceKey(): Promise<CryptoKey> {
    deviceKey ??= loadKey(table, DEVICE_KEY).catch((error) => {
      deviceKey = null;
      throw error;
    });
    return deviceKey;
  }

  const read = async () => ((await table.get(VAULT)) as VaultRecord | undefined) ?? null;

  const wasWiped = async () => (await table.get(WIPED)) === true;

  async function readSealed({ contents }: VaultRecord): Promise<Uint8Array> {
    if (typeof contents === 'string') return files.read(contents);
    return new Uint8Array(await new Blob([contents]).arrayBuffer());
  }

  /** The old file stays until the record names the new one. */
  async function replace(lock: LockRecord, sealed: Uint8Array, others = {}): Promise<void> {
    const contents = (await read())?.contents === 'a' ? 'b' : 'a';
    await files.write(contents, sealed);
    await table.put({ ...others, [VAULT]: { ...lock, contents } satisfies VaultRecord });
  }

  /** Takes away every seal but the current one. What fails here is done at the next start. */
  const tidyUp = (): Promise<void> => removeOldSeals().catch(() => {});

  async function removeOldSeals(): Promise<void> {
    const vault = await read();
    if (vault && typeof vault.contents !== 'string') {
      await replace(vault, await readSealed(vault));
    }
    const current = (await read())?.contents;
    for (const name of FILE_NAMES) {
      const isOver = name !== current && (await files.read(name)).length > 0;
      if (isOver) await files.write(name, new Uint8Array());
    }
  }

  return {
    read,
    tidyUp,
    wasWiped,

    /** Rejects when there is no vault. */
    async require(): Promise<VaultRecord> {
      const vault = await read();
      if (vault) return vault;
      throw new Error((await wasWiped()) ? VAULT_WIPED : en('No wallet is stored on this device'));
    },

    readAttempts: async () => ((await table.get(ATTEMPTS)) as Attempts | undefined) ?? NO_ATTEMPTS,
    writeAttempts: (attempts: Attempts) => table.put({ [ATTEMPTS]: attempts }),

    /** Whether the record has outlived what it names: browsers drop databases and files apart. */
    isFileGone: async (record: VaultRecord) => (await readSealed(record)).length === 0,

    /** Null when the keys, the device's own included, are not those of the seal. */
    async open(record: VaultRecord, keys: readonly Uint8Array[]): Promise<Contents | null> {
      const device = await getDeviceKey();
      const sealed = await readSealed(record);
      if (sealed.length === 0) throw new Error(FILE_GONE);
      return unseal(device, keys, sealed).catch(() => null);
    },

    /** Seals the contents for the lock beside them, and replaces the vault. */
    async write(lock: LockRecord, open: Contents, attempts?: Attempts): Promise<void> {
      // A copy: the end of the session overwrites the contents, also while this still works on them.
      const own = open.slice();
      try {
        const device = await getDeviceKey();
        const sealed = await seal(device, sealKeys(lock, own), own);
        const others = {
          // Together, as the user may have cleared the device's storage since the key was read.
          [DEVICE_KEY]: device,
          [WIPED]: undefined,
          ...(attempts && { [ATTEMPTS]: attempts }),
        };
        await replace(lock, sealed, others);
      } finally {
        own.fill(0);
        // After a failure, too: the new file may be sealed for a weaker lock than the one that stays.
        await tidyUp();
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
      await tidyUp();
    },
  };
}
