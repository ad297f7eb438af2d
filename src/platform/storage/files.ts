import { equalBytes } from '../../core/bytes.ts';
import { en } from '../../core/text.ts';
import { createQueue } from '../one-by-one.ts';
import { noRoom } from './no-room.ts';

/** Small files of the app's own. What was in one is gone from the disk as soon as it is replaced. */
export type Files = {
  /** Empty when there is no such file. */
  read(name: string): Promise<Uint8Array<ArrayBuffer>>;
  /** Settles once all the bytes are on the disk and can be read; rejects when there is no room for them. */
  write(name: string, bytes: Uint8Array): Promise<void>;
  /** Nobody else changes the files while the work goes on, not even another window of the app. */
  alone<T>(work: () => Promise<T>): Promise<T>;
};

export function memoryFiles(): Files {
  const files = new Map<string, Uint8Array<ArrayBuffer>>();
  return {
    read: async (name) => files.get(name) ?? new Uint8Array(),
    write: async (name, bytes) => void files.set(name, bytes.slice()),
    alone: createQueue(),
  };
}

/** What a worker may do besides; the types of pages don't know it. */
type WorkerFileHandle = FileSystemFileHandle & {
  createSyncAccessHandle(): Promise<{
    truncate(length: number): void;
    write(bytes: Uint8Array, options: { readonly at: number }): number;
    flush(): void;
    close(): void;
  }>;
};

/** Private windows of some browsers, Firefox among them, have no private files. */
const NO_FILES = en(
  'This browser window has no place for a wallet. Open the app in a normal window, not in a private one.',
);

/** For workers: pages can't write them. */
export function privateFiles(prefix: string): Files {
  async function read(name: string): Promise<Uint8Array<ArrayBuffer>> {
    try {
      const folder = await navigator.storage.getDirectory();
      const file = await (await folder.getFileHandle(prefix + name)).getFile();
      return new Uint8Array(await file.arrayBuffer());
    } catch (error) {
      if (error instanceof DOMException && error.name === 'NotFoundError') return new Uint8Array();
      throw error;
    }
  }

  return {
    read,
    async write(name, bytes) {
      const folder = await navigator.storage.getDirectory().catch((cause) => {
        throw new Error(NO_FILES, { cause });
      });
      const handle = await folder.getFileHandle(prefix + name, { create: true });
      const file = await (handle as WorkerFileHandle).createSyncAccessHandle();
      try {
        file.truncate(0);
        // Without room the browser writes a part of the bytes, and throws nothing.
        if (file.write(bytes, { at: 0 }) < bytes.length) throw noRoom();
        file.flush();
      } finally {
        file.close();
      }
      if (!equalBytes(await read(name), bytes)) throw noRoom();
    },
    alone: (work) => navigator.locks.request(prefix, work) as ReturnType<typeof work>,
  };
}
