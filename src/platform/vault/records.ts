import { en } from '../../core/text.ts';
import type { Files } from '../storage/files.ts';
import { loadKey } from '../storage/sealed-text.ts';
import type { Table } from '../storage/table.ts';
import type { LockMethod } from '../vault-lock.ts';
import { type Attempts, NO_ATTEMPTS } from './attempts.ts';
import { type Contents, keyOf } from './contents.ts';
import { softPart } from './lock-methods.ts';
import { type EntryCost, seal, unseal } from './seal.ts';

/** The random key of a PIN or pattern, encrypted with the entry itself. */
export type EntrySeal = {
  readonly salt: Uint8Array;
  readonly cost: EntryCost;
  readonly length: number;
  readonly sealed: Uint8Array;
};

export type LockRecord = {
  /** The PIN, pattern or biometric that the lock screen asks for. */
  readonly method: LockMethod;
  /** 2: the wallet is also sealed behind the biometric, whatever the method is. */
  readonly version: 1 | 2;
  readonly autoLockSec: number;
  readonly wipeAfterFails: 0 | 10;
  readonly pin: EntrySeal | null;
  readonly pattern: EntrySeal | null;
  /** The digest tells whether the device still gives out the same secret for this key. */
  readonly biometric: { readonly id: string; readonly digest: Uint8Array } | null;
  /** The public key isn't secret, so it can be read while the wallet is locked. */
  readonly nostrPubkey: string;
  /** No session has used this new seed yet. The user may not have written down its words. */
  readonly isUnopened?: boolean;
};

/**
 * The lock's settings, and the name of the file with the sealed seed. They are one record, so a crash can't
 * separate them. The seed isn't in the database itself, because its files keep old records, with older and
 * weaker seals, for days. Wallets of earlier releases have the seed in the record until the next start.
 */
export type VaultRecord = LockRecord & {
  readonly contents: FileName | Blob | Uint8Array<ArrayBuffer>;
};

/** Two fixed files, because the system may store the name of a new file later than its contents. */
const FILE_NAMES = ['a', 'b'] as const;
type FileName = (typeof FILE_NAMES)[number];

/** The keys for the seal of this lock, taken from the decrypted contents. */
export function sealKeys({ method, version }: LockRecord, contents: Contents): Uint8Array[] {
  const soft = softPart(method);
  const keys = soft ? [keyOf(contents, soft)] : [];
  return version === 2 ? [...keys, keyOf(contents, 'biometric')] : keys;
}

const VAULT = 'vault';
const ATTEMPTS = 'attempts';
/** Three numbers of eight bytes. */
const ATTEMPTS_LENGTH = 24;
const WIPED = 'wiped';
const DEVICE_KEY = 'key:device';

export const VAULT_WIPED =
  'vault_wiped: the wallet on this device was erased after too many wrong entries';

const FILE_GONE = en("This browser has deleted the wallet's file. Recover it with your phrase.");

export type VaultRecords = ReturnType<typeof createVaultRecords>;

/**
 * The vault's records. Each change takes effect as a whole or not at all. Callers must hold the lock on the
 * files from the read to the write: an outdated record would name a file that has been emptied.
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

  /**
   * The file always has the same length, so it can be replaced on a full disk, too. Otherwise the owner
   * couldn't unlock the wallet there. If there is no room even for a new file, the table holds the count.
   */
  async function writeAttempts(attempts: Attempts): Promise<void> {
    const { pin, pattern, lastAtMs } = attempts;
    try {
      await files.write(ATTEMPTS, new Uint8Array(Float64Array.of(pin, pattern, lastAtMs).buffer));
    } catch (error) {
      const hasFile = (await files.read(ATTEMPTS)).length === ATTEMPTS_LENGTH;
      if (hasFile) throw error;
      await table.put({ [ATTEMPTS]: attempts });
    }
  }

  /** Empties every file but the current one. If this fails, it is done at the next start. */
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

    /** Rejects if no vault is stored. */
    async require(): Promise<VaultRecord> {
      const vault = await read();
      if (vault) return vault;
      throw new Error((await wasWiped()) ? VAULT_WIPED : en('No wallet is stored on this device'));
    },

    async readAttempts(): Promise<Attempts> {
      const saved = await files.read(ATTEMPTS);
      if (saved.length === ATTEMPTS_LENGTH) {
        const [pin = 0, pattern = 0, lastAtMs = 0] = new Float64Array(saved.buffer);
        return { pin, pattern, lastAtMs };
      }
      // Earlier releases always counted in the table.
      return ((await table.get(ATTEMPTS)) as Attempts | undefined) ?? NO_ATTEMPTS;
    },
    writeAttempts,

    /** Whether the record is there but its file isn't. Browsers delete databases and files separately. */
    isFileGone: async (record: VaultRecord) => (await readSealed(record)).length === 0,

    /** Null if one of the keys is wrong, the device's own included. */
    async open(record: VaultRecord, keys: readonly Uint8Array[]): Promise<Contents | null> {
      const device = await getDeviceKey();
      const sealed = await readSealed(record);
      if (sealed.length === 0) throw new Error(FILE_GONE);
      return unseal(device, keys, sealed).catch(() => null);
    },

    /** Seals the contents for the given lock and replaces the stored vault. */
    async write(lock: LockRecord, open: Contents, attempts?: Attempts): Promise<void> {
      // A copy, because the end of the session overwrites the contents, possibly while they are being sealed.
      const own = open.slice();
      try {
        const device = await getDeviceKey();
        const sealed = await seal(device, sealKeys(lock, own), own);
        const others = {
          // Includes the key, because the user may have cleared the browser's data since it was read.
          [DEVICE_KEY]: device,
          [WIPED]: undefined,
        };
        if (attempts) await writeAttempts(attempts);
        await replace(lock, sealed, others);
      } finally {
        own.fill(0);
        // Also after a failure: the new file may be sealed for a weaker lock than the one that is still set.
        await tidyUp();
      }
    },

    /** For changes that don't affect the seal. */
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
