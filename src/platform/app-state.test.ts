// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { getAppState, onErrand } from './app-state.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function show(visibilityState: DocumentVisibilityState): void {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(visibilityState);
  document.dispatchEvent(new Event('visibilitychange'));
}

test('who chooses a photo has not left the app, unless he stays away', async () => {
  let choose = (_photo: string) => {};
  const photo = onErrand(
    new Promise<string>((resolve) => {
      choose = resolve;
    }),
  );
  show('hidden');
  vi.advanceTimersByTime(119_000);
  expect(getAppState()).toBe('inactive');
  choose('photo');
  expect(await photo).toBe('photo');
  expect(getAppState()).toBe('inactive');
  show('visible');
  vi.advanceTimersByTime(2000);
  show('hidden');
  expect(getAppState()).toBe('background');

  show('visible');
  void onErrand(new Promise(() => {}));
  show('hidden');
  vi.advanceTimersByTime(120_000);
  expect(getAppState()).toBe('background');
});
