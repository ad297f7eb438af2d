// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { settings } from '../../settings.ts';
import { useSsoLogin } from './use-sso-login.ts';

test.each([
  [settings.accountsOrigin, true],
  [settings.payOrigin, false],
])('a password that waits for a page to load is given to %s: %s', (site, isExpected) => {
  const { result } = renderHook(() => useSsoLogin(() => {}));
  const login = () => result.current;
  const runScript = vi.fn((_script: string) => true);
  login().pageProps.ref.current = { runScript } as never;
  act(() => login().setStep('form'));
  // In the step 'form' this only sets the page's URL to null. In 'probing' it would lead to
  // 'unreachable'. The login below therefore keeps its script until a page has loaded.
  act(() => login().pageProps.onLoadFailure());
  act(() => login().setEmail('ann@example.com'));
  act(() => login().setPassword('her password'));
  act(() => login().login());
  expect(runScript).not.toHaveBeenCalled();
  act(() => login().pageProps.onNavigation(`${site}/`));
  // The navigation runs the probe script too, so the test looks for the password and doesn't count
  // the calls.
  expect(runScript.mock.calls.join().includes('her password')).toBe(isExpected);
});
