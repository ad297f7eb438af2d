import { keyStore } from '../platform/key-store.ts';

/** One stored entry and the store that owns it. */
export type StoreRow = {
  readonly service: string;
  /** Takes what was read. A loader that notifies its listeners causes the entry to be written back. */
  load(text: string | null): void;
  /** Whether the loader wants to hear of an absent entry as well. */
  readonly loadsAbsent?: boolean;
  /** What was read is not written back, whatever the loader notifies. */
  readonly keepsAsRead?: boolean;
  /** What is written on a change; null resets the entry. */
  toText(): string | null;
  subscribe(listener: () => void): () => void;
  /** Empties the store in memory. Only entries that go with an erased wallet have it. */
  clear?(): void;
};

export type Persistence = {
  /** Settles once the entry has been read, however long that takes. */
  whenRead(service: string): Promise<void>;
  /** True once the keychain holds the store's current text; a failed write is tried once more. */
  saved(service: string): Promise<boolean>;
  /** The wallet was erased: nothing of it may be shown or stored again. */
  forgetWallet(): void;
};

type Options = {
  readonly read?: (service: string) => Promise<string | null>;
  readonly write: (service: string, text: string) => Promise<void>;
  readonly reset?: (service: string) => Promise<void>;
  readonly wait?: (ms: number) => Promise<void>;
};

const LONGEST_PAUSE_MS = 60_000;
const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/**
 * Keeps every store in its entry. Until an entry has been read its store isn't written: a failed read
 * is repeated, because what stands there must not be lost to an empty store. What is read replaces
 * what the store holds; only a store whose entry was absent keeps its changes.
 */
export function keepStores(rows: readonly StoreRow[], options: Options): Persistence {
  const complete = { read: keyStore.read, reset: keyStore.reset, wait: pause, ...options };
  const entries = new Map(rows.map((row) => [row.service, keepStore(row, complete)]));
  const entry = (service: string) => {
    const found = entries.get(service);
    if (!found) throw new Error(`no such store: ${service}`);
    return found;
  };
  return {
    whenRead: (service) => entry(service).whenRead,
    saved: (service) => entry(service).saved(),
    forgetWallet() {
      for (const kept of entries.values()) kept.forget();
    },
  };
}

function keepStore(row: StoreRow, { read, write, reset, wait }: Required<Options>) {
  let isRead = false;
  let isChanged = false;
  let isMuted = false;
  let isStale = false;
  let lastWrite: Promise<boolean> | null = null;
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
    while (isStale) {
      isStale = false;
      const text = row.toText();
      const change = text === null ? reset(row.service) : write(row.service, text);
      isStored = await change.then(
        () => true,
        () => false,
      );
    }
    lastWrite = null;
    return isStored;
  }

  function take(text: string | null): void {
    if (isRead) return;
    isRead = true;
    isMuted = row.keepsAsRead === true;
    if (text !== null || row.loadsAbsent) row.load(text);
    isMuted = false;
    if (text === null && isChanged) void store();
    finishRead();
  }

  async function readUntilItWorks(): Promise<void> {
    for (let pauseMs = 1000; !isRead; pauseMs = Math.min(pauseMs * 2, LONGEST_PAUSE_MS)) {
      const text = await read(row.service).catch(() => undefined);
      if (text !== undefined) return take(text);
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
      take(null);
    },
  };
}
