// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { getAppState, isOnErrand, onErrand, subscribeAppState } from './app-state.ts';

test('while the user takes a photo, the app doesn’t count as left for two minutes', async () => {
  vi.useFakeTimers();
  expect(await onErrand(Promise.resolve('photo'))).toBe('photo');
  expect(isOnErrand()).toBe(true);
  // The result replaced the two-minute limit with a grace time of 2000 ms, which ends here.
  vi.advanceTimersByTime(2000);
  expect(isOnErrand()).toBe(false);

  // This errand never settles, so only the limit of 120 seconds can end it.
  void onErrand(new Promise(() => {}));
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  const heard: string[] = [];
  // Subscribed after the page was hidden, so only what the expired limit reports is recorded.
  subscribeAppState(() => heard.push(`${getAppState()} ${isOnErrand()}`));
  vi.advanceTimersByTime(119_000);
  expect(heard).toEqual([]);
  vi.advanceTimersByTime(1000);
  expect(heard.at(-1)).toBe('background false');
  vi.useRealTimers();
});
