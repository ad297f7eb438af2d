// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { View } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { appendOutgoing, setChatOwner } from '../../chat/chat-store.ts';
import { recordNetSuccess, recordSweepFailure } from '../../core/connectivity.ts';
import { addBackHandler } from '../../platform/back.ts';
import { createRoot } from '../root.ts';
import { QueuedSendsBanner } from './banners.tsx';
import { Shell } from './Shell.tsx';
import { FINGER_WATCH } from './use-at-rest.ts';
import { useBadges } from './use-badges.ts';

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('the page doesn’t move under a finger when the network is lost', () => {
  // The clock starts a minute ahead, so a touch time noted before this test is long past the rest
  // period.
  vi.useFakeTimers({ now: Date.now() + 60_000 });
  render(
    <View {...FINGER_WATCH} testID="app">
      <QueuedSendsBanner onOpen={() => {}} />
    </View>,
  );
  // `act` applies the state updates that the timers cause before the next expectation reads the
  // page.
  const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));
  const isShown = () => screen.queryByText(/^You are offline/) !== null;
  fireEvent.touchStart(screen.getByTestId('app'));
  act(() => {
    recordSweepFailure(2, false);
    recordSweepFailure(2, false);
  });
  // While the finger is down, the rest counts as 0, so the hook only sets its timer again each
  // second.
  pass(5000);
  expect(isShown()).toBe(false);
  fireEvent.touchEnd(screen.getByTestId('app'));
  // 900 ms after the lift is still short of the 1000 ms rest. The next step reaches 2100 ms.
  pass(900);
  expect(isShown()).toBe(false);
  pass(1200);
  expect(isShown()).toBe(true);
  // The last touch is more than a second ago, so the banner disappears without another wait.
  act(recordNetSuccess);
  expect(isShown()).toBe(false);
});

test('a new owner doesn’t see the unread counts of the former owner', () => {
  setChatOwner('a'.repeat(64));
  appendOutgoing('b'.repeat(64), 'wrap', 'Hello', 1);
  const badges = (owner: string | null) => renderHook(() => useBadges(owner)).result.current;
  // The outgoing message leaves nothing unread, but its peer isn't a saved contact and therefore
  // counts under `people`.
  expect(badges('a'.repeat(64))).toEqual({ chat: 0, people: 1, bell: 0 });
  expect(badges(null)).toEqual({ chat: 0, people: 0, bell: 0 });
});

test('a second press on a tab closes what its screen has opened, and stays on the tab', () => {
  const root = createRoot({
    core: null,
    chainIds: [],
    whenRegistryRead: async () => {},
    forgetWallet: () => {},
    hasSignIn: false,
  });
  const { navigation } = root;
  navigation.selectTab('people');
  // Returning true reports the press as handled, so it doesn't go on to `goBack`.
  const close = vi.fn(() => true);
  const ends = [addBackHandler(navigation.goBack), addBackHandler(close)];
  render(<Shell root={root} />);
  const press = () => fireEvent.click(screen.getByRole('tab', { name: 'People' }));
  press();
  expect(close).toHaveBeenCalledOnce();
  // Removes `close`, so the second press reaches `goBack`, and the shell must return to the tab by
  // itself.
  ends.pop()?.();
  press();
  expect(navigation.get()).toMatchObject({ tab: 'people', stack: [] });
  for (const end of ends) end();
});
