// @vitest-environment happy-dom
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { idleState } from '../../../core/idle-clock.ts';
import { useRecorder } from './use-recorder.ts';

vi.mock('../../../platform/permissions.ts', () => ({ requestPermission: async () => true }));
vi.mock('../../../platform/media/voice.ts', () => ({
  voiceNative: { startRecord: async () => {}, stopRecord: async () => null },
}));

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('the wallet does not lock while the user records a message without touching the screen', async () => {
  vi.useFakeTimers();
  const { result } = renderHook(() => useRecorder(() => 600_000, vi.fn()));
  await act(() => result.current.start());
  await act(() => vi.advanceTimersByTimeAsync(400_000));
  expect(result.current.speaking?.elapsedMs).toBe(400_000);
  expect(Date.now() - idleState.lastTouch).toBeLessThan(1000);
});
