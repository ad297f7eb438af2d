import { KEYCHAIN_USER } from '../core/keychain.ts';
import { type KeyStore, keyStore } from '../platform/key-store.ts';
import { isNoRoom } from '../platform/storage/no-room.ts';

type Row = {
  readonly service: string;
  subscribe(listener: () => void): () => void;
  /** Empties the store in memory. Only stores whose data belongs to the wallet have this. */
  clear?(): void;
  /** This entry refers to data in these entries, so it is written after them. */
  readonly writesAfter?: readonly string[];
};

/** A stored entry, and the store whose data it holds. */
export type StoreRow = Row & {
  /** Takes the stored text. If the loader notifies listeners, the entry is written back. */
  load(text: string | null): void;
  /** Whether the loader is also called, with null, if the entry is absent. */
  readonly loadsAbsent?: boolean;
  /** The entry isn't written back after loading, even if the loader notifies listeners. */
  readonly keepsAsRead?: boolean;
  /** The entry isn't JSON, so every text is valid. */
  readonly isBareText?: boolean;
  /** The text to store after a change. Null deletes the entry. */
  toText(): string | null;
};

/**
 * A store that is too large to write as a whole. Each part has a record of its own. Such stores are read last,
 * because decrypting a year of messages would delay the first screen.
 */
export type PartedRow = Row & {
  /** Takes the texts of all stored parts by name. If there are none, the store keeps its data. */
  load(parts: ReadonlyMap<string, string>): void;
  /**
   * All parts that should be stored, by name. A part is written as JSON if its value isn't the same object
   * as before, so an unchanged part must stay the same object. The parts after `load` count as written. A
   * part whose name is missing is deleted at the next change.
   */
  toParts(): ReadonlyMap<string, unknown>;
};

export type Persistence = {
  /** Resolves after the entry has been read, however long that takes. */
  whenRead(service: string): Promise<void>;
  /** True if the keychain has the store's current text. A failed write is retried once. */
  saved(service: string): Promise<boolean>;
  /** The wallet was erased: its data must not be shown or stored again. */
  forgetWallet(): void;
};

type Options = Partial<Pick<KeyStore, 'read' | 'reset' | 'readParts' | 'writeParts'>> & {
  readonly write: (service: string, text: string) => Promise<void>;
  readonly wait?: (ms: number) => Promise<void>;
  /** Resolves when the stores that are kept in parts may be read. */
  readonly whenPartsMayLoad?: () => Promise<void>;
  /** The phone's storage is full. Called once, until all entries have been stored again. */
  readonly onFull?: () => void;
};

const LONGEST_PAUSE_MS = 60_000;
const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/**
 * Loads all stores from their entries, and writes them after changes. A store isn't written before its
 * entry has been read, and a failed read is repeated: otherwise an empty store would overwrite the stored
 * data. The stored data replaces changes that were made before the read. Such changes stay only if the
 * entry is absent.
 */
export function keepStores(rows: readonly (StoreRow | PartedRow)[], options: Options): Persistence {
  const complete = {
    ...keyStore,
    wait: pause,
    onFull: () => {},
    whenPartsMayLoad: async () => {},
    ...options,
  };
  const room = watchRoom(complete.onFull);
  const saved = (service: string): Promise<boolean> => find(service).saved();
  const kept = rows.map((row) => {
    const entry = 'toParts' in row ? partedEntry(row, complete) : textEntry(row, complete);
    return [row.service, keepStore(row, entry, saved, room, complete.wait)] as const;
  });
  const entries = new Map(kept);
  const find = (service: string) => {
    const found = entries.get(service);
    if (!found) throw new Error(`no such store: ${service}`);
    return found;
  };
  return {
    whenRead: (service) => find(service).whenRead,
    saved,
    forgetWallet() {
      for (const entry of entries.values()) entry.forget();
    },
  };
}

/** The result of a read, not yet in the store. */
type Found = { readonly isAbsent: boolean; load(): void };

type Entry = {
  /** Rejects if the device doesn't answer. */
  read(): Promise<Found>;
  /** Stands for an entry that was deleted together with its wallet. */
  readonly absent: Found;
  write(): Promise<void>;
  /** Forgets what was written, after the entry was deleted together with its wallet. */
  forget(): void;
  readonly keepsAsRead: boolean;
};

function textEntry(row: StoreRow, { read, write, reset }: Required<Options>): Entry {
  const { service, isBareText, loadsAbsent, keepsAsRead = false } = row;
  const find = (text: string | null): Found => ({
    isAbsent: text === null,
    load: () => (text !== null || loadsAbsent) && row.load(text),
  });
  return {
    read: async () => find(await read(service, isBareText ? undefined : isJson)),
    absent: find(null),
    write() {
      const text = row.toText();
      return text === null ? reset(service) : write(service, text);
    },
    forget() {},
    keepsAsRead,
  };
}

function partedEntry(row: PartedRow, options: Required<Options>): Entry {
  const { readParts, writeParts, whenPartsMayLoad } = options;
  /** The values of the stored parts, for comparison. */
  let written: ReadonlyMap<string, unknown> = new Map();

  const find = (parts: ReadonlyMap<string, string>): Found => ({
    isAbsent: parts.size === 0,
    load() {
      row.load(parts);
      const loaded = row.toParts();
      written = new Map([...parts.keys()].map((name) => [name, loaded.get(name)]));
    },
  });
  return {
    async read() {
      await whenPartsMayLoad();
      return find(await readParts(row.service));
    },
    absent: find(new Map()),
    async write() {
      const before = written;
      const next = new Map(row.toParts());
      const changes = new Map<string, string | null>();
      for (const name of before.keys()) if (!next.has(name)) changes.set(name, null);
      for (const [name, value] of next) {
        const isWritten = before.has(name) && Object.is(before.get(name), value);
        if (!isWritten) changes.set(name, JSON.stringify(value));
      }
      if (changes.size > 0) await writeParts(row.service, KEYCHAIN_USER, changes);
      if (written === before) written = next;
    },
    forget() {
      written = new Map();
    },
    keepsAsRead: false,
  };
}

type Room = ReturnType<typeof watchRoom>;

/** Retries all entries for which the storage was full, as soon as another entry has been stored. */
function watchRoom(onFull: () => void) {
  const waiting = new Set<() => void>();
  return {
    /** The entry was deleted with its wallet, and needs no retry. */
    forget: (store: () => void) => void waiting.delete(store),
    noteFailure(store: () => void, error: unknown): void {
      if (!isNoRoom(error)) return;
      if (waiting.size === 0) onFull();
      waiting.add(store);
    },
    noteSuccess(store: () => void): void {
      waiting.delete(store);
      for (const storeOther of waiting) storeOther();
    },
  };
}

function isJson(text: string): boolean {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}

function keepStore(
  row: Row,
  entry: Entry,
  saved: Persistence['saved'],
  room: Room,
  wait: (ms: number) => Promise<void>,
) {
  let isRead = false;
  /** The store has changed, maybe before its entry was read. */
  let isChanged = false;
  /** Changes aren't written now. */
  let isMuted = false;
  /** The store has changed since the last write began. */
  let isStale = false;
  let lastWrite: Promise<boolean> | null = null;
  /** The last write succeeded. */
  let isStored = true;
  let finishRead: () => void = () => {};
  const whenRead = new Promise<void>((resolve) => {
    finishRead = resolve;
  });

  /** Changes during a write are written together afterwards. */
  function store(): Promise<boolean> {
    isStale = true;
    lastWrite ??= writeLatest();
    return lastWrite;
  }

  async function writeLatest(): Promise<boolean> {
    await null;
    for (;;) {
      for (const service of row.writesAfter ?? []) await saved(service);
      // While this waited, the entry may have been deleted with its wallet.
      if (!isStale) break;
      isStale = false;
      isStored = await entry.write().then(
        () => true,
        (error) => {
          room.noteFailure(store, error);
          return false;
        },
      );
    }
    lastWrite = null;
    if (isStored) room.noteSuccess(store);
    return isStored;
  }

  function take(found: Found): void {
    if (isRead) return;
    isRead = true;
    isMuted = entry.keepsAsRead;
    found.load();
    isMuted = false;
    if (found.isAbsent && isChanged) void store();
    finishRead();
  }

  async function readUntilItWorks(): Promise<void> {
    for (let pauseMs = 1000; !isRead; pauseMs = Math.min(pauseMs * 2, LONGEST_PAUSE_MS)) {
      const found = await entry.read().catch(() => null);
      if (found) return take(found);
      await wait(pauseMs);
    }
  }

  row.subscribe(() => {
    if (isMuted) return;
    isChanged = true;
    if (isRead) void store();
  });
  void readUntilItWorks();

  return {
    whenRead,
    async saved() {
      await whenRead;
      await lastWrite;
      return isStored || store();
    },
    /** If the entry is still being read, it counts as absent. The emptied store isn't written. */
    forget() {
      if (!row.clear) return;
      isMuted = true;
      row.clear();
      isMuted = false;
      isChanged = false;
      isStale = false;
      room.forget(store);
      entry.forget();
      take(entry.absent);
    },
  };
}
