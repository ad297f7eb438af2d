/** A small durable key-value table. The key store and the vault keep their encrypted records in it. */
export type Table = {
  /** A record that the browser has lost for good is read as an empty object. */
  get(key: string): Promise<unknown>;
  /** All records whose keys begin with the prefix, read in one transaction. */
  getAll(prefix: string): Promise<ReadonlyMap<string, unknown>>;
  /** All changes take effect together or not at all. `undefined` deletes a record. */
  put(changes: Readonly<Record<string, unknown>>): Promise<void>;
};

export function memoryTable(): Table {
  const records = new Map<string, unknown>();
  return {
    get: async (key) => records.get(key),
    getAll: async (prefix) => new Map([...records].filter(([key]) => key.startsWith(prefix))),
    async put(changes) {
      for (const [key, value] of Object.entries(changes)) {
        if (value === undefined) records.delete(key);
        else records.set(key, value);
      }
    },
  };
}

export const indexedDbTable = (name: string): Table => openTable(name).table;

/** The table with access to its transactions, for tables that build on this one. */
export function openTable(name: string) {
  const store = 'records';
  let opening: Promise<IDBDatabase> | null = null;

  function open(): Promise<IDBDatabase> {
    opening ??= new Promise<IDBDatabase>((resolve, reject) => {
      const request = indexedDB.open(name, 1);
      request.onupgradeneeded = () => request.result.createObjectStore(store);
      request.onsuccess = () => {
        request.result.onclose = () => {
          opening = null;
        };
        resolve(request.result);
      };
      request.onerror = () => reject(request.error);
    }).catch((error) => {
      opening = null;
      throw error;
    });
    return opening;
  }

  /**
   * Reads, and commits the transaction at once. Otherwise it would stay open until this page handles the
   * answer. If the page hangs, it would block the writes of the window that takes over, and soon its reads.
   */
  async function read<T>(ask: (records: IDBObjectStore) => Promise<T>): Promise<T> {
    const transaction = (await open()).transaction(store);
    const answer = ask(transaction.objectStore(store));
    transaction.commit();
    return answer;
  }

  async function write(change: (records: IDBObjectStore) => void): Promise<void> {
    const db = await open();
    return new Promise((resolve, reject) => {
      // "strict" waits for the disk: the app may send a payment because this record exists.
      const transaction = db.transaction(store, 'readwrite', { durability: 'strict' });
      change(transaction.objectStore(store));
      // Without the commit the browser waits for this page, which may be closing.
      transaction.commit();
      transaction.oncomplete = () => resolve();
      // A transaction that the browser itself aborts has no error.
      transaction.onabort = () => reject(transaction.error ?? new Error('storage: aborted'));
    });
  }

  const get = (key: IDBValidKey): Promise<unknown> =>
    read((records) => settle(records.get(key)).catch(emptyIfLost));

  const table: Table = {
    get,
    async getAll(prefix) {
      const range = IDBKeyRange.bound(prefix, `${prefix}\uffff`);
      const [keys, found] = await read((records) =>
        Promise.all([
          settle(records.getAllKeys(range)),
          settle(records.getAll(range)).catch(() => null),
        ]),
      );
      // One lost record makes `getAll` fail for all of them.
      const values = found ?? (await Promise.all(keys.map(get)));
      return new Map(keys.map((key, at) => [String(key), values[at]]));
    },
    put: (changes) => write((records) => putAll(records, changes)),
  };
  return { table, read, write };
}

export function putAll(records: IDBObjectStore, changes: Readonly<Record<string, unknown>>): void {
  for (const [key, value] of Object.entries(changes)) {
    if (value === undefined) records.delete(key);
    else records.put(value, key);
  }
}

export const settle = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** Browsers keep large values in files. The error says if such a file was lost in a crash. */
function emptyIfLost(error: DOMException): unknown {
  if (error.message.includes('irrecoverable')) return {};
  throw error;
}

/** The table of this name. Without IndexedDB, as in tests, it lives in memory. */
export const deviceTable = (name: string): Table =>
  typeof indexedDB === 'undefined' ? memoryTable() : indexedDbTable(name);
