// @vitest-environment happy-dom
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { idleState } from '../../../core/idle-clock.ts';
import { startAudio } from '../../../platform/media/devices.ts';
import { toast } from '../../../ui/toast.tsx';
import { useRecorder } from './use-recorder.ts';

/**
 * `vi.mock` calls are moved above the imports, and their factories run while those imports load.
 * Only a hoisted value exists by then, so a plain const would fail here.
 */
const startRecord = vi.hoisted(() => vi.fn(async () => {}));
vi.mock('../../../platform/media/voice.ts', () => ({
  voiceNative: { startRecord, stopRecord: async () => null },
}));
vi.mock('../../../ui/toast.tsx', () => ({ toast: vi.fn() }));

const getUserMedia = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  getUserMedia.mockResolvedValue({ getTracks: () => [] });
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia } });
});

afterEach(() => {
  // Unmounting runs `finish(false)`, which clears the interval of a recording that a test left
  // running. It must come before the real timers return, because the interval belongs to the fake
  // ones.
  cleanup();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('the wallet does not lock while the user records a message without touching the screen', async () => {
  const { result } = renderHook(() => useRecorder(() => 600_000, vi.fn()));
  await act(() => result.current.start());
  // That is 1,600 ticks of 250 ms and stays below the limit of 600,000 ms, so `finish` isn't
  // called and `speaking` isn't null.
  await act(() => vi.advanceTimersByTimeAsync(400_000));
  expect(result.current.speaking?.elapsedMs).toBe(400_000);
  expect(Date.now() - idleState.lastTouch).toBeLessThan(1000);
});

test.each([
  ['NotAllowedError', 'Voice messages need the microphone permission.'],
  ['NotFoundError', 'No sound device was found.'],
  ['NotReadableError', 'Another app is using the microphone.'],
  ['', 'No sound device was found.'],
])('a recording that fails with "%s" says: %s', async (error, text) => {
  // The row without an error name keeps the microphone from `beforeEach`, so its failure has to
  // come from `startAudio`.
  if (error) getUserMedia.mockRejectedValue(new DOMException('', error));
  // Without a speaker, Firefox gives the microphone but never starts the sound.
  const neverStarts = { resume: () => new Promise<void>(() => {}) } as AudioContext;
  startRecord.mockImplementationOnce(() => startAudio(neverStarts));
  const { result } = renderHook(() => useRecorder(() => 600_000, vi.fn()));
  await act(async () => {
    // Awaiting `start` here would hang in the last row: it settles only once the fake clock moves,
    // which the next line does.
    void result.current.start();
    await vi.advanceTimersByTimeAsync(10_000);
  });
  expect(toast).toHaveBeenLastCalledWith(text, 'error');
  expect(result.current.speaking).toBeNull();
});
