/*
 * Tests `privateFiles` against a fake browser that keeps its files in a map. `privateFiles` looks
 * up `navigator` at each call, so a test stubs it before the first read or write. One test lowers
 * `room` between writes to fill the disk, and the last one stubs a storage that has no folder to
 * give.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { privateFiles } from './files.ts';
import { isNoRoom } from './no-room.ts';

/** A browser whose private files can grow to `room` bytes each. When a file is full, it throws no error. */
function startBrowser(room: number, isFaulty = false) {
  const files = new Map<string, Uint8Array>();
  const browser = { room };
  const bytesOf = (name: string) => files.get(name) ?? new Uint8Array();
  const getFileHandle = async (name: string) => ({
    getFile: async () => new Blob([bytesOf(name).slice()]),
    createSyncAccessHandle: async () => ({
      truncate: (length: number) => files.set(name, bytesOf(name).slice(0, length)),
      write(bytes: Uint8Array) {
        // Bytes that overwrite old ones need no room: with room 0 and 3 old bytes, 3 new ones
        // still fit. A new file of 9 bytes gets only 8 if the room is 8.
        const written = bytes.slice(0, Math.max(browser.room, bytesOf(name).length));
        files.set(name, Uint8Array.of(...written, ...bytesOf(name).slice(written.length)));
        // A faulty browser claims 9 bytes when 8 are stored, so only reading the file back reveals
        // the loss.
        return isFaulty ? bytes.length : written.length;
      },
      flush() {},
      close() {},
    }),
  });
  vi.stubGlobal('navigator', { storage: { getDirectory: async () => ({ getFileHandle }) } });
  return browser;
}

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['reports fewer bytes than it was given', false],
  ['reports all bytes but has stored fewer', true],
])('a write fails if the browser %s', async (_, isFaulty) => {
  startBrowser(8, isFaulty);
  const { read, write } = privateFiles('test-');
  await write('a', new Uint8Array(8).fill(1));
  expect(await read('a')).toEqual(new Uint8Array(8).fill(1));
  const error = await write('b', new Uint8Array(9)).catch((error) => error);
  expect(isNoRoom(error)).toBe(true);
});

test('on a full disk a file can be replaced by one of the same size', async () => {
  const browser = startBrowser(8);
  const { read, write } = privateFiles('test-');
  await write('a', Uint8Array.of(1, 2, 3));
  browser.room = 0;
  await write('a', Uint8Array.of(4, 5, 6));
  expect(await read('a')).toEqual(Uint8Array.of(4, 5, 6));
  // Writing 7 over 4, 5, 6 leaves 7, 5, 6 until `truncate` cuts the file to one byte.
  await write('a', Uint8Array.of(7));
  expect(await read('a')).toEqual(Uint8Array.of(7));
});

test.each([
  ['refuses', { getDirectory: () => Promise.reject(new DOMException('', 'SecurityError')) }],
  ['lacks', {}],
])('if the browser %s private files, the error tells the user what to do', async (_, storage) => {
  vi.stubGlobal('navigator', { storage });
  const { read, write } = privateFiles('test-');
  for (const attempt of [read('a'), write('a', new Uint8Array(1))]) {
    await expect(attempt).rejects.toThrow('Open the app in a normal window');
  }
});
