// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import {
  acquireWebView,
  activeWebViews,
  subscribeWebViews,
  useWebViewSlot,
  useWebViewsBusy,
} from './slots.ts';

test('two web views work at a time, and the others follow in the order of arrival', () => {
  const events: unknown[] = [];
  const unsubscribe = subscribeWebViews((count) => events.push(count));
  const ask = (name: string) => acquireWebView(() => events.push(name));
  const take = () => events.splice(0);

  const [releaseA, releaseB] = [ask('a'), ask('b')];
  const [releaseC, releaseD, releaseE] = [ask('c'), ask('d'), ask('e')];
  // Subscribing reports 0 at once, and each grant publishes the new count before it calls back; c,
  // d and e only queue.
  expect(take()).toEqual([0, 1, 'a', 2, 'b']);

  // D leaves the queue without having had a slot, so the count stays the same, and E is next after
  // C.
  releaseD();
  expect(take()).toEqual([]);
  releaseB();
  // A second release does nothing; otherwise it would free a slot that is now C's.
  releaseB();
  expect(take()).toEqual([1, 2, 'c']);
  releaseA();
  expect(take()).toEqual([1, 2, 'e']);
  releaseC();
  releaseE();
  releaseD();
  expect(take()).toEqual([1, 0]);
  unsubscribe();
});

test('a request that is dropped while it is being granted takes no slot', () => {
  const onGrant = vi.fn();
  const releases = [acquireWebView(() => {}), acquireWebView(() => {}), acquireWebView(onGrant)];
  let wasFull = true;
  // Releasing the first slot publishes 1 and then 2. That 2 already counts the third request,
  // which is dropped here before its callback runs. `wasFull` skips the 2 reported on subscribing.
  const unsubscribe = subscribeWebViews((count) => {
    if (!wasFull && count === 2) releases[2]?.();
    wasFull = count === 2;
  });
  releases[0]?.();
  expect(onGrant).not.toHaveBeenCalled();
  expect(activeWebViews()).toBe(1);
  unsubscribe();
  // The tests share the module's slots, so the last one must be freed for the next test.
  releases[1]?.();
});

test('a component holds its slot as long as it wants it', () => {
  const busy = renderHook(useWebViewsBusy);
  const views = [true, true, true].map((isWanted) =>
    renderHook(useWebViewSlot, { initialProps: isWanted }),
  );
  const granted = () => views.map(({ result }) => result.current);
  expect(granted()).toEqual([true, true, false]);
  expect(busy.result.current).toBe(true);

  views[0]?.rerender(false);
  expect(granted()).toEqual([false, true, true]);
  // Wanting a slot again means queueing again, because the third view took the freed one.
  views[0]?.rerender(true);
  expect(granted()).toEqual([false, true, true]);
  act(() => views[1]?.unmount());
  expect(views[0]?.result.current).toBe(true);

  act(() => {
    for (const view of views) view.unmount();
  });
  expect(busy.result.current).toBe(false);
});
