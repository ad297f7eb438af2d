/*
 * Checks what happens to wraps while the wallet is locked, which ones count as live, and what an
 * owner change does to them. Each test has its own opener with a stub filing. Without resume()
 * there is no signer, so wraps stay waiting until clear() drops them; after it, open() starts the
 * work at once.
 */
import { expect, test, vi } from 'vitest';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { buildGiftWrappedDm } from '../../core/nostr/gift-wrap.ts';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import { testKey } from '../test-messages.ts';
import { WrapOpener } from './wrap-opener.ts';

test('while the wallet is locked, 64 MB of wraps are kept and further ones are dropped', async () => {
  const opener = new WrapOpener({ isHandled: () => false, file: () => [], onHeld: () => {} });
  const content = 'x'.repeat(65_536);
  const tags: NostrEvent['tags'] = [];
  const open = (at: number) =>
    opener.open({ id: testKey(at), content, tags } as NostrEvent, 'relay', true);
  // 1024 times 65,536 characters is exactly the limit of 67,108,864. The last wrap still fits,
  // because the sum is compared before it is added.
  const waiting = Array.from({ length: 1024 }, (_, at) => open(at));
  expect(await open(1024)).toBe('dropped');
  opener.clear();
  expect(new Set(await Promise.all(waiting))).toEqual(new Set(['dropped']));
  // Without a signer, an accepted wrap stays pending, so the string wins. A dropped one would win,
  // being settled already and first in the list.
  expect(await Promise.race([open(1024), 'has room'])).toBe('has room');
});

test('a live message counts as new, however far behind the sender’s clock is', async () => {
  const [ann, bob] = await Promise.all([testPerson(), testPerson()]);
  const filed: (boolean | undefined)[] = [];
  const opener = new WrapOpener({
    isHandled: () => false,
    // push returns the new length, here 1, so the wrap counts as accepted.
    file: (wraps) => wraps.map(({ hadWaited }) => filed.push(hadWaited) > 0),
    onHeld: () => {},
  });
  opener.resume(bob);
  const wrap = await buildGiftWrappedDm(ann, bob.key, 'Yes', Date.now() / 1000 - 900);
  expect(await opener.open(wrap, 'relay', false)).toBe('filed');
  expect(filed).toEqual([false]);
});

test('a locked phone announces messages, but not WebRTC signals', async () => {
  const [ann, bob] = await Promise.all([testPerson(), testPerson()]);
  let rings = 0;
  const onHeld = () => {
    rings += 1;
  };
  const opener = new WrapOpener({ isHandled: () => false, file: () => [], onHeld });
  const ringsFor = (wrap: NostrEvent) => {
    const before = rings;
    // onHeld runs before open() returns, so the promise needn't be awaited. It stays pending until
    // clear().
    void opener.open(wrap, 'relay', false);
    return rings - before;
  };
  const message = await buildGiftWrappedDm(ann, bob.key, 'Hello');
  const signal = await buildGiftWrappedDm(ann, bob.key, 'Are you there?', 1000, 86_400);
  const ownNote = await buildGiftWrappedDm(bob, bob.key, 'Bob has joined');
  expect([message, signal, ownNote].map(ringsFor)).toEqual([1, 0, 0]);
  opener.clear();
});

test('a wrap that is being opened when the owner changes isn’t filed for the next owner', async () => {
  const [ann, bob] = await Promise.all([testPerson(), testPerson()]);
  const file = vi.fn(() => [true]);
  const opener = new WrapOpener({ isHandled: () => false, file, onHeld: () => {} });
  const wrap = await buildGiftWrappedDm(ann, bob.key, 'For Bob only');
  let finishOpening = () => {};
  const isChecked = new Promise<void>((resolve) => {
    finishOpening = resolve;
  });
  opener.resume({ ...bob, verify: () => isChecked.then(() => true) });
  const outcome = opener.open(wrap, 'relay', false);
  opener.clear();
  finishOpening();
  expect(await outcome).toBe('dropped');
  // clear() has already settled the outcome, while the opening still goes on. The pause gives it
  // time to end and find its job gone.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(file).not.toHaveBeenCalled();
});
