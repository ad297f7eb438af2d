// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { isUserCertain } from '../../core/web-views/site-user.ts';
import { keyStore } from '../../platform/key-store.ts';
import { avatarKey, hydrateLogoutDue, isLogoutDue, signInEmail } from '../signed-in.ts';
import {
  endAuthorization,
  endKeyLink,
  endProbe,
  logOut,
  probeSession,
  renewTokens,
  takeSignIn,
  useAccountSession,
} from './account-session.ts';

// Only `Date` is faked, so real timers still run, which `vi.waitFor` needs in the last test.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

/**
 * Rendered once, because the session store belongs to the module. Its state carries over from test
 * to test, so each test begins with a sign-in.
 */
const { result } = renderHook(useAccountSession);
/**
 * Whether a probe is due, and whether the app must get its tokens. A key of 0 means no call.
 */
const isDue = () => [result.current.probeKey > 0, result.current.gateKey > 0];

test('a sign-in authorises the app, and the session is probed once a minute until it ends', async () => {
  act(() => takeSignIn('key', 'ann@example.com'));
  expect([avatarKey.get(), signInEmail.get()]).toEqual(['key', 'ann@example.com']);
  // The session was confirmed a moment ago, so there is no probe; the app only gets its tokens.
  act(probeSession);
  expect(isDue()).toEqual([false, true]);
  act(endAuthorization);
  // The sign-in has already marked the tokens as checked, so this starts no new call.
  await act(renewTokens);
  expect(isDue()).toEqual([false, false]);

  for (const isSignedIn of [true, false]) {
    // One millisecond short of the pause nothing happens; at exactly 60,000 ms the probe starts.
    // It also restarts the count for the second round.
    vi.advanceTimersByTime(59_999);
    act(probeSession);
    expect(isDue()).toEqual([false, false]);
    vi.advanceTimersByTime(1);
    act(probeSession);
    expect(isDue()).toEqual([true, false]);
    // The address differs only in its capitals, so it counts as the same user and the stored
    // spelling stays.
    act(() => endProbe(isSignedIn, isSignedIn ? 'Ann@Example.com' : null));
    expect(signInEmail.get()).toBe(isSignedIn ? 'ann@example.com' : null);
  }
  expect([avatarKey.get(), result.current.overlay]).toEqual([null, null]);
});

test('the next user gets no picture of the one before, and his account gets the Nostr key too', () => {
  act(() => takeSignIn('key', 'ann@example.com'));
  act(endKeyLink);
  act(() => takeSignIn(null, 'ann@example.com'));
  // Without a new key, the same address keeps the old picture. Bob's address differs, so his null
  // replaces it.
  expect(avatarKey.get()).toBe('key');
  act(endKeyLink);
  act(() => takeSignIn(null, 'bob@example.com'));
  expect([avatarKey.get(), result.current.isKeyLinkDone]).toEqual([null, false]);
});

test('the app signs out when the accounts site names another user', () => {
  act(() => takeSignIn('key', 'ann@example.com'));
  expect(isUserCertain()).toBe(true);
  // An unknown address doesn't prove that the user has changed, so nobody is signed out.
  act(() => endProbe(true, null));
  expect(signInEmail.get()).toBe('ann@example.com');
  act(() => endProbe(true, 'bob@example.com'));
  expect([signInEmail.get(), avatarKey.get(), isLogoutDue.get()]).toEqual([null, null, true]);
  expect(result.current.stranger).toBe('bob@example.com');
});

test('logging out forgets the user before the accounts site has answered', async () => {
  act(() => takeSignIn('key', 'ann@example.com'));
  await keyStore.write('dadu-oidc', 'dadu', 'his tokens');
  act(logOut);
  // `logOut` doesn't wait for the tokens to be cleared, so the test has to poll.
  await vi.waitFor(async () => expect(await keyStore.read('dadu-oidc')).toBeFalsy());
  expect([avatarKey.get(), signInEmail.get()]).toEqual([null, null]);
  expect(result.current.overlay).toBe('logout');
  // The stored value may be read only after the user has pressed the button.
  hydrateLogoutDue(null);
  // A late null must not undo the logout that was requested in the meantime.
  expect(isLogoutDue.get()).toBe(true);
});
