// @vitest-environment happy-dom
import { act, renderHook, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { usePicture } from './use-picture.ts';

// Marks the file as a safe JPEG, since `usePicture` makes a blob URL only for such files.
vi.mock('../../media/sealing.ts', () => ({
  openFile: async () => ({ blob: new Blob(['photo']), isSafeJpeg: true }),
}));
vi.mock('../../../platform/media/files.ts', () => ({
  filesNative: { get: async () => new Uint8Array(1) },
}));

// The URL is read before unmounting, then compared with the one released by the cleanup in
// `useBlobUrl`.
test('a photo’s file doesn’t stay in memory as text, and is released with its bubble', async () => {
  const release = vi.spyOn(URL, 'revokeObjectURL');
  const source = { in: 'phone', name: 'f', key: 'k' } as const;
  const photo = { kind: 'image', width: 9, height: 9, source } as const;
  const { result, unmount } = renderHook(() => usePicture(photo));
  await waitFor(() => expect(result.current.uri).toMatch(/^blob:/));
  const { uri } = result.current;
  unmount();
  expect(release).toHaveBeenCalledWith(uri);
});

test('a photo whose file and preview can’t be decoded isn’t tried again and again', async () => {
  const source = { in: 'phone', name: 'g', key: 'k' } as const;
  const photo = { kind: 'image', width: 9, height: 9, source } as const;
  const small = '/9j/wgARCAAUABQDAAAAAAAAA';
  // Each render passes a new photo object but the same `source`, so the loading effect doesn't
  // start again.
  const { result } = renderHook(() => usePicture({ ...photo, small }));
  await waitFor(() => expect(result.current.uri).toMatch(/^blob:/));
  // The first failure rules out the blob URL, so the preview takes its place. The second rules out
  // the preview too: no URL is left, and as the file has loaded, `hasFailed` becomes true.
  act(result.current.fail);
  expect(result.current.uri).toMatch(/^data:/);
  act(result.current.fail);
  expect(result.current).toMatchObject({ uri: null, hasFailed: true });
});
