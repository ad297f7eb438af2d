import { afterEach, expect, test, vi } from 'vitest';
import { privateFiles } from './files.ts';
import { isNoRoom } from './no-room.ts';

/** The private files of a browser that has room for so many bytes in each, and doesn't throw when it has no more. */
function startBrowser(room: number, isFaulty = false) {
  const files = new Map<string, Uint8Array>();
  const getFileHandle = async (name: string) => ({
    getFile: async () => new Blob([(files.get(name) ?? new Uint8Array()).slice()]),
    createSyncAccessHandle: async () => ({
      truncate: () => files.set(name, new Uint8Array()),
      write(bytes: Uint8Array) {
        files.set(name, bytes.slice(0, room));
        return isFaulty ? bytes.length : Math.min(bytes.length, room);
      },
      flush() {},
      close() {},
    }),
  });
  vi.stubGlobal('navigator', { storage: { getDirectory: async () => ({ getFileHandle }) } });
}

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['is shorter than the bytes', false],
  ['is called complete, and is not', true],
])('a write fails when what the browser has written %s', async (_, isFaulty) => {
  startBrowser(8, isFaulty);
  const { read, write } = privateFiles('test-');
  await write('a', new Uint8Array(8).fill(1));
  expect(await read('a')).toEqual(new Uint8Array(8).fill(1));
  const error = await write('b', new Uint8Array(9)).catch((error) => error);
  expect(isNoRoom(error)).toBe(true);
});

test('a window without private files says what helps', async () => {
  const getDirectory = () => Promise.reject(new DOMException('', 'SecurityError'));
  vi.stubGlobal('navigator', { storage: { getDirectory } });
  await expect(privateFiles('test-').write('a', new Uint8Array(1))).rejects.toThrow(
    'Open the app in a normal window',
  );
});
