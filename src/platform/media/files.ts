import { deviceTable, type Table } from '../storage/table.ts';

/** The phone's store of files of some megabytes. */
export type DaduFiles = {
  /** Settles once the file is on the disk. */
  put(name: string, bytes: Uint8Array): Promise<void>;
  get(name: string): Promise<Uint8Array<ArrayBuffer> | null>;
  has(name: string): Promise<boolean>;
  /** When each file was put here or kept last, in ms. */
  list(): Promise<ReadonlyMap<string, number>>;
  /** Notes that these files are still needed. */
  keep(names: readonly string[]): Promise<void>;
  remove(names: readonly string[]): Promise<void>;
};

const FILE = 'file:';
/** Its dates stand apart, so that they can be read without the files. */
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
