// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { recordNetSuccess, recordSweepFailure } from '../core/connectivity.ts';
import { lookForNames, useNames } from './names.ts';
import { testKey } from './test-messages.ts';

test('handles that could not be loaded appear after a reconnect', async () => {
  const bob = testKey(2);
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('no network')));
  const { result } = renderHook(useNames);
  // These failures make the later success count as a reconnect, upon which useHandles loads the
  // directory again.
  await act(async () => {
    for (let at = 0; at < 2; at += 1) recordSweepFailure(2, false);
  });
  expect(result.current.shortPub(bob)).toMatch(/^npub1/);

  vi.stubGlobal('fetch', async () => Response.json({ names: { bob } }));
  await act(async () => recordNetSuccess());
  await vi.waitFor(() => expect(result.current.shortPub(bob)).toMatch(/^bob@/));
});

// Relies on the test before it, which has just loaded the directory. That is why the first opening
// causes no request, although cyd has no name yet.
test('a handle that a person has chosen since appears when the conversation opens', async () => {
  const cyd = testKey(3);
  const { result } = renderHook(useNames);
  const fetch = vi.fn(async () => Response.json({ names: { cyd } }));
  vi.stubGlobal('fetch', fetch);
  const open = () => act(async () => lookForNames(cyd));
  await open();
  // The list was loaded a moment ago.
  expect(fetch).not.toHaveBeenCalled();
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 600_000);
  await open();
  await vi.waitFor(() => expect(result.current.shortPub(cyd)).toMatch(/^cyd@/));
  // The mocked clock moves on by another ten minutes, so a fresh list can't be what prevents a
  // request. It is prevented because cyd now has a name and lookForNames doesn't ask.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 600_000);
  await open();
  expect(fetch).toHaveBeenCalledTimes(1);
});
