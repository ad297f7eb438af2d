// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { noteNoUser, trustSiteUser, useShownPage, useUserRequest } from './site-user.ts';

const [waiting, posted, open] = [
  { isPosted: false },
  { isPosted: true },
  { isPosted: false, isForAnybody: true },
];
/** For each request: whether it may be made, waits, or fails at once. */
function seeRequests() {
  // Each request is unmounted before the next one, which frees its slot, so "waits" can't come
  // from full slots.
  return [waiting, posted, open].map((request) => {
    const { result, unmount } = renderHook(() => useUserRequest(true, request));
    const { isReady, isRefused, limitMs } = result.current;
    unmount();
    return isReady ? 'made' : isRefused && limitMs === 0 ? 'refused' : 'waits';
  });
}

test('a request that is not posted yet waits while another user may be signed in, and fails without a user', () => {
  act(trustSiteUser);
  expect(seeRequests()).toEqual(['made', 'made', 'made']);

  const begun = renderHook(() => useUserRequest(true, waiting));
  expect(begun.result.current.isReady).toBe(true);
  const page = renderHook(() => useShownPage());
  // The shown page makes the user unknown, so even a request that already held a slot loses it
  // unless it was posted.
  expect(begun.result.current.isReady).toBe(false);
  expect(seeRequests()).toEqual(['waits', 'made', 'made']);
  // Closing the page doesn't restore the trust: the user stays unknown until `trustSiteUser` or
  // `noteNoUser` is called.
  page.unmount();
  expect(seeRequests()).toEqual(['waits', 'made', 'made']);

  act(noteNoUser);
  expect(seeRequests()).toEqual(['refused', 'made', 'made']);
});
