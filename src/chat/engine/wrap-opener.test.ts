import { expect, test } from 'vitest';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { testKey } from '../test-messages.ts';
import { WrapOpener } from './wrap-opener.ts';

test('a locked wallet keeps 64 MB of wraps, and what finds no room is asked for again', async () => {
  const opener = new WrapOpener({ isHandled: () => false, file: () => [], onHeld: () => {} });
  const content = 'x'.repeat(65_536);
  const open = (at: number) =>
    opener.open({ id: testKey(at), content } as NostrEvent, 'relay', true);
  const waiting = Array.from({ length: 1024 }, (_, at) => open(at));
  expect(await open(1024)).toBe('dropped');
  opener.clear();
  expect(new Set(await Promise.all(waiting))).toEqual(new Set(['dropped']));
  expect(await Promise.race([open(1024), 'has room'])).toBe('has room');
});
