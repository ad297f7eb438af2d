import { KEYCHAIN_USER } from '../core/keychain.ts';
import { type KeyStore, keyStore } from '../platform/key-store.ts';
import { isNoRoom } from '../platform/storage/no-room.ts';

type Row = {
  readonly service: string;
  subscribe(listener: () => void): () => void;
  /** Empties the store in memory. Only entries that go with an erased wallet have it. */
  clear?(): void;
  /** What this entry says relies on these: it is written once they are. */
  readonly writesAfter?: readonly string[];
};

/** One stored entry and the store that owns it. */
export type StoreRow = Row & {
  /** Takes what was read. A loader that notifies its listeners causes the entry to be written back. */
  load(text: string | null): void;
  /** Whether the loader wants to hear of an absent entry as well. */
  readonly loadsAbsent?: boolean;
  /** What was read is not written back, whatever the loader notifies. */
  readonly keepsAsRead?: boolean;
  /** The entry is no JSON: any text is sound. */
  readonly isBareText?: boolean;
  /** What is written on a change; null resets the entry. */
  toText(): string | null;
};

/** A store that is too large to be written whole: each part is a record of its own. */
export type PartedRow = Row & {
  /** Takes the texts of all stored parts by name. When there are none, the store keeps what it holds. */
  load(parts: ReadonlyMap<string, string>): void;
  /**
   * All that should be stored now, by name. A part is written, as JSON, only when its value is another
   * one than before, so what has not changed must stay the same object. What stands here after `load`
   * counts as written; a part that is no longer named is deleted with the next change.
   */
  toParts(): ReadonlyMap<string, unknown>;
};

export type Persistence = {
  /** Settles once the entry has been read, however long that takes. */
  whenRead(service: string): Promise<void>;
  /** True once the keychain holds the store's current text; a failed write is tried once more. */
  saved(service: string): Promise<boolean>;
  /** The wallet was erased: nothing of it may be shown or stored again. */
  forgetWallet(): void;
};

type Options = Partial<Pick<KeyStore, 'read' | 'reset' | 'readParts' | 'writeParts'>> & {
  readonly write: (service: string, text: string) => Promise<void>;
  readonly wait?: (ms: number) => Promise<void>;
  /** The phone is full. Called once, until all entries are stored again. */
  readonly onFull?: () => void;
};

const LONGEST_PAUSE_MS = 60_000;
const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/**
 * Keeps every store in its entry. Until an entry has been read its store isn't written: a failed read
 * is repeated, because what stands there must not be lost to an empty store. What is read replaces
 * what the store holds; only a store whose entry was absent keeps its changes.
 */
export function keepStores(rows: readonly (StoreRow | PartedRow)[], options: Options): Persistence {
  const complete = { ...keyStore, wait: pause, onFull: () => {}, ...options };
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

/** What was read, on its way into the store. */
type Found = { readonly isAbsent: boolean; load(): void };

type Entry = {
  /** Rejects when the device doesn't answer. */
  read(): Promise<Found>;
  /** For an entry that was deleted with its wallet. */
  readonly absent: Found;
  write(): Promise<void>;
  /** What was written is gone with the wallet. */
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

function partedEntry(row: PartedRow, { readParts, writeParts }: Required<Options>): Entry {
  /** The value behind each stored part. */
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
    read: async () => find(await readParts(row.service)),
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

/** Entries that found no room on the phone are written again once another one has found some. */
function watchRoom(onFull: () => void) {
  const waiting = new Set<() => void>();
  return {
    /** For an entry that went with its wallet. */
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
  /** It has told of a change, maybe ahead of the read. */
  let isChanged = false;
  /** What the store tells now is no reason to write. */
  let isMuted = false;
  /** Something has changed since the last write began. */
  let isStale = false;
  let lastWrite: Promise<boolean> | null = null;
  /** The last write has reached the keychain. */
  let isStored = true;
  let finishRead: () => void = () => {};
  const whenRead = new Promise<void>((resolve) => {
    finishRead = resolve;
  });

  /** Changes that come while a write runs are written together after it. */
  function store(): Promise<boolean> {
    isStale = true;
    lastWrite ??= writeLatest();
    return lastWrite;
  }

  async function writeLatest(): Promise<boolean> {
    await null;
    for (;;) {
      for (const service of row.writesAfter ?? []) await saved(service);
      // It may also have gone with its wallet meanwhile.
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
    /** A read that is still under way counts as absent, and the emptied store isn't written. */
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
