/** A small durable table: what the key store and the vault keep their sealed records in. */
export type Table = {
  /** What the device has lost for good reads as an empty record. */
  get(key: string): Promise<unknown>;
  /** All records whose keys begin with this text, as they were at one moment. */
  getAll(prefix: string): Promise<ReadonlyMap<string, unknown>>;
  /** All changes take effect together or not at all; undefined deletes a record. */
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

/** The table together with its transactions, for one that needs others besides. */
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
   * Without the commit the browser waits for this page to take the answer: a window that hangs would keep
   * the one that takes its place from writing, and soon from reading.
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
      // "strict" waits for the disk: a payment may be sent on the strength of this record.
      const transaction = db.transaction(store, 'readwrite', { durability: 'strict' });
      change(transaction.objectStore(store));
      // Without it the browser waits for this page, which may be closing.
      transaction.commit();
      transaction.oncomplete = () => resolve();
      // A transaction that the browser gives up carries no error.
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
      // A single lost record keeps all the others from being read together.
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

/** Large values stand in files of their own, which can be missing after a breakdown; the browser then says so. */
function emptyIfLost(error: DOMException): unknown {
  if (error.message.includes('irrecoverable')) return {};
  throw error;
}

/** The table of this name on this device; a process without IndexedDB forgets it at its end. */
export const deviceTable = (name: string): Table =>
  typeof indexedDB === 'undefined' ? memoryTable() : indexedDbTable(name);
