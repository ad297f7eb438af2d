import { deviceTable, type Table } from '../storage/table.ts';

/** A store for large files. */
export type DaduFiles = {
  /** Resolves when the file is on the disk. */
  put(name: string, bytes: Uint8Array): Promise<void>;
  get(name: string): Promise<Uint8Array<ArrayBuffer> | null>;
  has(name: string): Promise<boolean>;
  /** When each file was stored or last marked as needed, in ms. */
  list(): Promise<ReadonlyMap<string, number>>;
  /** Marks these files as still needed. */
  keep(names: readonly string[]): Promise<void>;
  remove(names: readonly string[]): Promise<void>;
};

const FILE = 'file:';
/** The dates are stored separately, so that they can be read without the files. */
const DATE = 'date:';

export function createFiles(table: Table): DaduFiles {
  const change = (prefix: string, names: readonly string[], value?: number) =>
    names.map((name) => [prefix + name, value] as const);
  return {
    put: (name, bytes) => table.put({ [FILE + name]: bytes, [DATE + name]: Date.now() }),
    async get(name) {
      const bytes = await table.get(FILE + name);
      return bytes instanceof Uint8Array ? (bytes as Uint8Array<ArrayBuffer>) : null;
    },
    has: async (name) => (await table.get(DATE + name)) !== undefined,
    async list() {
      const dates = await table.getAll(DATE);
      return new Map([...dates].map(([key, date]) => [key.slice(DATE.length), Number(date)]));
    },
    keep: (names) => table.put(Object.fromEntries(change(DATE, names, Date.now()))),
    remove: (names) =>
      table.put(Object.fromEntries([...change(FILE, names), ...change(DATE, names)])),
  };
}

export const filesNative: DaduFiles | null =
  typeof indexedDB === 'undefined' ? null : createFiles(deviceTable('dadu-files'));
