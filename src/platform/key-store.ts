import { type Level, loadKey, openText, type SealedText, sealText } from './storage/sealed-text.ts';
import { memoryTable, type Table } from './storage/table.ts';
import { openWindowTable } from './storage/window-table.ts';

type WriteOptions = {
  /** Encrypts with the hardware-backed key. */
  readonly hardware?: boolean;
  /**
   * Called if the hardware-backed key fails. The text is then encrypted with the default key in the same
   * step.
   */
  readonly onHardwareFailure?: (error: unknown) => void;
};

/**
 * Stores one encrypted text for each service id. A large text can be stored in parts. Every call can reject
 * if the device doesn't answer; a later call may succeed. A text that can't be decrypted is moved to a
 * second name ("set aside") and counts as absent.
 */
export type KeyStore = {
  /** A text for which `isSound` returns false is set aside like one that can't be decrypted. */
  read(service: string, isSound?: (text: string) => boolean): Promise<string | null>;
  write(service: string, user: string, text: string, options?: WriteOptions): Promise<void>;
  /** All parts of a service by their names. */
  readParts(service: string): Promise<ReadonlyMap<string, string>>;
  /** All changes take effect together or not at all; null deletes a part. */
  writeParts(
    service: string,
    user: string,
    changes: ReadonlyMap<string, string | null>,
  ): Promise<void>;
  /** Deletes the text and its parts, including those that were set aside. */
  reset(service: string): Promise<void>;
};

type Step = { run: () => Promise<unknown>; waitingWrite?: boolean; settled: Promise<unknown> };

const ASIDE = 'set-aside:';
const keyName = (level: Level) => `key:${level}`;
const partPrefix = (service: string) => `${service}/`;

/**
 * Calls for one service take effect in the order in which they were made. If a write is still waiting, a
 * newer one replaces its text, and both resolve when the newer text is stored.
 */
export function createKeyStore(
  table: Table,
  onSetAside: (service: string) => void = () => {},
): KeyStore {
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

  /** Decrypts these records, in their order. Invalid records are set aside and left out. */
  async function openAll(
    service: string,
    records: ReadonlyMap<string, unknown>,
    isSound: (text: string) => boolean = () => true,
  ): Promise<ReadonlyMap<string, string>> {
    const names = [...records.keys()];
    const opened = await Promise.all(
      names.map(async (name) => {
        const sealed = records.get(name) as SealedText;
        // If the browser has lost a record, the table returns an empty object, which has no level.
        const { level = 'default' } = sealed;
        const text = await openText(await keyOf(level), name, sealed);
        return [name, text !== null && isSound(text) ? text : null] as const;
      }),
    );
    const useless = opened.filter(([, text]) => text === null);
    if (useless.length > 0) {
      const moves = useless.flatMap(([name]) => [
        [name, undefined],
        [ASIDE + name, records.get(name)],
      ]);
      await table.put(Object.fromEntries(moves));
      onSetAside(service);
    }
    return new Map(opened.filter((entry): entry is [string, string] => entry[1] !== null));
  }

  /**
   * Stores the key together with the texts, because the user may have emptied the table while the app runs.
   */
  async function store(
    user: string,
    texts: ReadonlyMap<string, string | null>,
    level: Level,
  ): Promise<void> {
    const key = await keyOf(level);
    const records = [...texts].map(async ([name, text]) => [
      name,
      text === null ? undefined : await sealText(key, level, name, user, text),
    ]);
    await table.put({ ...Object.fromEntries(await Promise.all(records)), [keyName(level)]: key });
  }

  return {
    read: (service, isSound) =>
      enqueue(service, async () => {
        const sealed = await table.get(service);
        if (!sealed) return null;
        const texts = await openAll(service, new Map([[service, sealed]]), isSound);
        return texts.get(service) ?? null;
      }),
    write: (service, user, text, { hardware = false, onHardwareFailure } = {}) =>
      enqueue(
        service,
        async () => {
          const texts = new Map([[service, text]]);
          if (!hardware) return store(user, texts, 'default');
          try {
            await store(user, texts, 'hardware');
          } catch (error) {
            if (!onHardwareFailure) throw error;
            onHardwareFailure(error);
            await store(user, texts, 'default');
          }
        },
        true,
      ),
    readParts: (service) =>
      enqueue(service, async () => {
        const prefix = partPrefix(service);
        const texts = await openAll(service, await table.getAll(prefix));
        return new Map([...texts].map(([name, text]) => [name.slice(prefix.length), text]));
      }),
    writeParts: (service, user, changes) =>
      enqueue(service, () => {
        const texts = [...changes].map(
          ([part, text]) => [partPrefix(service) + part, text] as const,
        );
        return store(user, new Map(texts), 'default');
      }),
    reset: (service) =>
      enqueue(service, async () => {
        const parts = [partPrefix(service), ASIDE + partPrefix(service)];
        const found = await Promise.all(parts.map(table.getAll));
        const names = [
          service,
          ASIDE + service,
          ...found.flatMap((records) => [...records.keys()]),
        ];
        await table.put(Object.fromEntries(names.map((name) => [name, undefined])));
      }),
  };
}

let hearSetAside: (service: string) => void = () => {};

/** Sets the handler that is called with the service id when a damaged text was found and set aside. */
export function setAsideHandler(handler: (service: string) => void): void {
  hearSetAside = handler;
}

/** When another window takes over the app, this one normally reloads by itself within this time. */
const REFUSED_RELOAD_MS = 3000;

/**
 * Null in a process without IndexedDB. If the writes of this window are refused, another window has taken
 * over, perhaps without this one noticing. The window then reloads.
 */
const windowTable =
  typeof indexedDB === 'undefined'
    ? null
    : openWindowTable('dadu-keychain', () => {
        setTimeout(() => window.location.reload(), REFUSED_RELOAD_MS);
      });

/** Called by a window that starts while no other window runs the app. */
export const joinKeyStore = (): void => windowTable?.join();

/** After this resolves, the window that ran the app before can't write any more, even if it hangs now. */
export const takeOverKeyStore = async (): Promise<void> => windowTable?.takeOver();

let current = createKeyStore(windowTable ?? memoryTable(), (service) => hearSetAside(service));

/** The phone's secure store. Tests replace its functions with `replaceKeyStore`. */
export const keyStore: KeyStore = {
  read: (...args) => current.read(...args),
  write: (...args) => current.write(...args),
  readParts: (...args) => current.readParts(...args),
  writeParts: (...args) => current.writeParts(...args),
  reset: (...args) => current.reset(...args),
};

export function replaceKeyStore(next: Partial<KeyStore>): void {
  current = { ...current, ...next };
}
