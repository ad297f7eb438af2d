/*
 * Loads one file name at the same time under a wrong key and the right one, with a stub for
 * decryption that accepts only the right key.
 */
import { expect, test, vi } from 'vitest';
import { cachedFile, loadFile } from './media-cache.ts';

const photo = vi.hoisted(() => ({ blob: new Blob(['photo']), isSafeJpeg: true }));

vi.mock('./sealing.ts', () => ({
  openFile: async (_: unknown, key: string) => (key === 'its key' ? photo : null),
}));
vi.mock('../../platform/media/files.ts', () => ({
  filesNative: { get: async () => new Uint8Array(1) },
}));

test("a message that names somebody else's file without its key neither shows it nor blocks it", async () => {
  const named = { in: 'phone', name: 'f', key: 'a guess' } as const;
  const own = { ...named, key: 'its key' };
  // Neither load has ended when the other starts, so pending loads shared by name would give both
  // the same result.
  expect(await Promise.all([loadFile(named), loadFile(own)])).toEqual([null, photo]);
  expect(cachedFile(named)).toBeNull();
  expect(cachedFile(own)).toBe(photo);
});
