import { deviceTable, type Table } from './storage/table.ts';

export type WriteOptions = {
  /** Ask for the hardware-backed level. */
  readonly hardware?: boolean;
  /** Called when the hardware-backed level fails; the text then goes to the default level in the same step. */
  readonly onHardwareFailure?: (error: unknown) => void;
};

/** One text per service id, encrypted at rest. Every call may reject. */
export type KeyStore = {
  read(service: string): Promise<string | null>;
  write(service: string, user: string, text: string, options?: WriteOptions): Promise<void>;
  reset(service: string): Promise<void>;
};

type Level = 'default' | 'hardware';
type Sealed = { readonly level: Level; readonly iv: Uint8Array; readonly bytes: ArrayBuffer };
type Step = { run: () => Promise<unknown>; waitingWrite?: boolean; settled: Promise<unknown> };

/**
 * Calls on one service take effect in the order in which they were made. A text that still waits
 * behind a running step is replaced by a newer one: both writes end when the newer one is stored.
 */
export function createKeyStore(table: Table): KeyStore {
  const queues = new Map<string, Step[]>();
  const keys = new Map<Level, Promise<CryptoKey>>();

  function enqueue<T>(service: string, run: () => Promise<T>, waitingWrite = false): Promise<T> {
    const queue = queues.get(service) ?? [];
    queues.set(service, queue);
    const last = queue.at(-1);
    if (waitingWrite && queue.length > 1 && last?.waitingWrite) {
      last.run = run;
      return last.settled as Promise<T>;
    }
    const step: Step = { run, waitingWrite, settled: Promise.resolve() };
    const before = last?.settled ?? Promise.resolve();
    const settled = before
      .catch(() => {})
      .then(() => step.run())
      .finally(() => {
        queue.shift();
        if (queue.length === 0) queues.delete(service);
      });
    step.settled = settled;
    queue.push(step);
    return settled as Promise<T>;
  }

  function keyOf(level: Level): Promise<CryptoKey> {
    let key = keys.get(level);
    if (!key) {
      key = loadKey(table, keyName(level));
      keys.set(level, key);
      key.catch(() => keys.delete(level));
    }
    return key;
  }

  async function store(service: string, user: string, text: string, level: Level): Promise<void> {
    const key = await keyOf(level);
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const bytes = await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv, additionalData: new TextEncoder().encode(service) },
      key,
      new TextEncoder().encode(JSON.stringify({ user, text })),
    );
    // The key goes with it: the user may have emptied the table while the app runs.
    await table.put({ [keyName(level)]: key, [service]: { level, iv, bytes } satisfies Sealed });
  }

  return {
    read: (service) =>
      enqueue(service, async () => {
        const sealed = (await table.get(service)) as Sealed | undefined;
        if (!sealed) return null;
        const bytes = await crypto.subtle.decrypt(
          {
            name: 'AES-GCM',
            iv: sealed.iv as BufferSource,
            additionalData: new TextEncoder().encode(service),
          },
          await keyOf(sealed.level),
          sealed.bytes,
        );
        return JSON.parse(new TextDecoder('utf-8', { ignoreBOM: true }).decode(bytes)).text;
      }),
    write: (service, user, text, { hardware = false, onHardwareFailure } = {}) =>
      enqueue(
        service,
        async () => {
          if (!hardware) return store(service, user, text, 'default');
          try {
            await store(service, user, text, 'hardware');
          } catch (error) {
            if (!onHardwareFailure) throw error;
            onHardwareFailure(error);
            await store(service, user, text, 'default');
          }
        },
        true,
      ),
    reset: (service) => enqueue(service, () => table.put({ [service]: undefined })),
  };
}

const keyName = (level: Level) => `key:${level}`;

/** A key that this device can use but that no script can read. */
export async function loadKey(table: Table, name: string): Promise<CryptoKey> {
  const stored = await table.get(name);
  if (stored) return stored as CryptoKey;
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  await table.put({ [name]: key });
  return key;
}

let current = createKeyStore(deviceTable('dadu-keychain'));

/** The phone's secure store. Tests put another one in its place with `replaceKeyStore`. */
export const keyStore: KeyStore = {
  read: (service) => current.read(service),
  write: (service, user, text, options) => current.write(service, user, text, options),
  reset: (service) => current.reset(service),
};

export function replaceKeyStore(next: KeyStore): void {
  current = next;
}
