import { equalBytes } from '../../core/bytes.ts';
import { en } from '../../core/text.ts';
import { createQueue } from '../one-by-one.ts';
import { noRoom } from './no-room.ts';

/** Small files of the app's own (OPFS). A replaced file's old bytes are gone from the disk at once. */
export type Files = {
  /** Empty if the file doesn't exist. */
  read(name: string): Promise<Uint8Array<ArrayBuffer>>;
  /** Settles once all bytes are on the disk and can be read back. Rejects if there is no room for them. */
  write(name: string, bytes: Uint8Array): Promise<void>;
  /** Runs the work under a lock (Web Locks): meanwhile no other window of the app can change the files. */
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

/** Only workers have this method, so the types for pages lack it. */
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

/** Files in the browser's origin private file system. Only workers can write them. */
export function privateFiles(prefix: string): Files {
  async function read(name: string): Promise<Uint8Array<ArrayBuffer>> {
    const folder = await openFolder();
    try {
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
      const folder = await openFolder();
      const handle = await folder.getFileHandle(prefix + name, { create: true });
      const file = await (handle as WorkerFileHandle).createSyncAccessHandle();
      try {
        // If the disk is full, the browser writes only a part of the bytes and throws no error. Bytes that
        // replace others need no room, so the file isn't emptied before.
        if (file.write(bytes, { at: 0 }) < bytes.length) throw noRoom();
        file.truncate(bytes.length);
        file.flush();
      } finally {
        file.close();
      }
      if (!equalBytes(await read(name), bytes)) throw noRoom();
    },
    alone: (work) => navigator.locks.request(prefix, work) as ReturnType<typeof work>,
  };
}

async function openFolder(): Promise<FileSystemDirectoryHandle> {
  try {
    return await navigator.storage.getDirectory();
  } catch (cause) {
    throw new Error(NO_FILES, { cause });
  }
}
