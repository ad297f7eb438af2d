// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { reportAppState } from '../../platform/app-state.ts';
import { showMotion } from '../../ui/test-motion.ts';
import type { UnlockDevice } from '../unlock/use-unlock.ts';
import { Splash } from './Splash.tsx';

/**
 * Opens the vault with a fixed token, which the tests expect in `onUnlocked`.
 */
const device = { core: { openVault: async () => 'token' }, lock: null } as unknown as UnlockDevice;

/** Simulates `Element.animate` with its duration. A loop never ends by itself. */
function animate(_: unknown, { duration, delay, iterations }: Record<string, number>) {
  let timer: ReturnType<typeof setInterval>;
  const finished = new Promise<void>((resolve) => {
    // An interval keeps a loop's timer alive until it is cancelled, so a loop that outlives its
    // view shows up in the timer count.
    timer = setInterval(() => {
      if (iterations !== 1) return;
      clearInterval(timer);
      resolve();
    }, Number(delay) + Number(duration));
  });
  // After a cancel or pause, `finished` stays pending, so no end is reported.
  return { finished, cancel: () => clearInterval(timer), pause: () => clearInterval(timer) };
}

function openSplash(gate: 'new' | 'unlock' | null, immediate: boolean) {
  const calls = { onUnlocked: vi.fn(), onFinished: vi.fn(), onVaultReset: vi.fn() };
  const splash = (now: typeof gate) => (
    <Splash gate={now} immediate={immediate} device={device} {...calls} />
  );
  const { rerender, unmount } = render(splash(gate));
  return {
    ...calls,
    unmount,
    // Passes the same callbacks again and changes only the gate.
    turn: (next: typeof gate) => act(async () => rerender(splash(next))),
  };
}

const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

beforeEach(() => {
  showMotion();
  vi.useFakeTimers();
  Object.assign(Element.prototype, { animate });
});
// Unmounts while the fake timers are still installed, so the cleanups clear the timers they
// started. The app state outlives a test and has to be reset.
afterEach(() => {
  cleanup();
  reportAppState('active');
  vi.useRealTimers();
});

test('the panel appears after the intro, as soon as the app knows whether there is a wallet', async () => {
  const { turn } = openSplash(null, false);
  // One millisecond before `REVEAL_MS`.
  await wait(4899);
  expect(screen.queryByText('…')).toBeNull();
  await wait(1);
  expect(screen.getByText('…')).toBeTruthy();
  // The panel is already there with its placeholder, so the button needs no further wait.
  await turn('unlock');
  expect(screen.getByRole('button', { name: 'Unlock' })).toBeTruthy();
});

test('the exit animation runs once, and then the app opens', async () => {
  const { onFinished } = openSplash('new', true);
  press('Get started');
  press('Get started');
  // The scene's fade ends at 300 + 300 = 600 ms. Later presses neither restart it nor add a second
  // call, because the first exit is kept.
  await wait(599);
  expect(onFinished).not.toHaveBeenCalled();
  press('Get started');
  await wait(2000);
  expect(onFinished).toHaveBeenCalledOnce();
});

test('the app gets the session after the exit animation', async () => {
  const { onUnlocked } = openSplash('unlock', true);
  // Lets pending promises settle before the press.
  await wait(0);
  press('Unlock');
  await wait(0);
  expect(onUnlocked).not.toHaveBeenCalled();
  await wait(600);
  expect(onUnlocked.mock.calls).toEqual([['token']]);
});

test('when the app is hidden during the exit animation, it gets the session at once, so that the automatic lock runs', async () => {
  const { onUnlocked } = openSplash('unlock', true);
  await wait(0);
  press('Unlock');
  await wait(100);
  expect(onUnlocked).not.toHaveBeenCalled();
  // No time passes after this, so the call must come from the state change and not from the end of
  // the animation.
  act(() => reportAppState('background'));
  expect(onUnlocked.mock.calls).toEqual([['token']]);
});

test('no timer is left when the splash unmounts during the intro', async () => {
  const { unmount } = openSplash('new', false);
  await wait(1000);
  // Makes sure that the intro has timers running, as the final count would prove nothing
  // otherwise.
  expect(vi.getTimerCount()).toBeGreaterThan(0);
  unmount();
  expect(vi.getTimerCount()).toBe(0);
});
