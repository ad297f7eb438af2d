// @vitest-environment happy-dom
import { act, cleanup, render } from '@testing-library/react';
import { memo, useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setLanguage, t } from '../i18n/translate.ts';
import { replaceKeyStore } from '../platform/key-store.ts';
import { type ThemeContext, ThemeProvider, useStyles, useTheme } from './theme.tsx';
import { darkTokens, lightTokens, type ThemeTokens } from './tokens.ts';

// A table with a single word makes the German text in the last test independent of the real
// translations.
vi.mock('../i18n/tables/de.ts', () => ({ TABLE: { Balance: 'Guthaben' } }));

/**
 * The context from the latest render of `Probe`. Read it anew after each `act`, since a change
 * brings a new object.
 */
let theme: ThemeContext;
let writes: string[][];

function Probe() {
  theme = useTheme();
  return null;
}

/**
 * Each mounted `Row` takes the next number and keeps it in its state. A different number on the
 * page therefore means that a row was mounted again.
 */
let mounts = 0;
const makeStyles = vi.fn((tokens: ThemeTokens) => ({ color: tokens.text }));

/**
 * It has no props, so `memo` stops renders that come from the parent. Only its own state or a
 * context that it reads can render it again.
 */
const Row = memo(function Row() {
  useStyles(makeStyles);
  const [mount] = useState(() => ++mounts);
  return `${t('Balance')} ${mount} `;
});

/**
 * The store must be replaced before rendering, because the provider reads the mode as soon as it
 * is mounted. The asynchronous `act` lets an immediate answer arrive, while an answer behind a
 * timer waits until the test advances the clock.
 */
async function mountTheme(read: () => Promise<string | null>) {
  writes = [];
  replaceKeyStore({
    read: (service) => (service === 'dadu-theme' ? read() : Promise.resolve(null)),
    // Keeps the first three arguments, of which the last is the stored mode.
    write: async (...call) => void writes.push(call.slice(0, 3) as string[]),
    reset: async () => {},
  });
  return act(async () =>
    render(
      <ThemeProvider>
        <Probe />
      </ThemeProvider>,
    ),
  );
}

function setPhoneScheme(scheme: 'light' | 'dark'): void {
  const { happyDOM } = window as unknown as {
    happyDOM: { settings: { device: { prefersColorScheme: string } } };
  };
  happyDOM.settings.device.prefersColorScheme = scheme;
  // The simulated window checks its media queries again when its size changes.
  window.dispatchEvent(new Event('resize'));
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  // The provider also sets the colour scheme of `Appearance`, which outlasts the component. It is
  // reset while the provider is still mounted, so that the next test starts with the phone's
  // setting.
  act(() => theme.setMode('system'));
  cleanup();
  setPhoneScheme('light');
  vi.useRealTimers();
});

// Only the exact words count. Anything else leaves the mode at "system", which is light here
// because the simulated phone is light.
test.each([
  ['dark', 'dark', darkTokens],
  ['light', 'light', lightTokens],
  ['Dark', 'system', lightTokens],
  ['"dark"', 'system', lightTokens],
  ['', 'system', lightTokens],
  [null, 'system', lightTokens],
])('the stored text %j gives the mode %s', async (text, mode, tokens) => {
  await mountTheme(async () => text);
  expect(theme).toMatchObject({ mode, ready: true });
  expect(theme.tokens).toBe(tokens);
});

test('the app starts normally when the stored mode can’t be read', async () => {
  // The provider treats a failed read like an empty store.
  await mountTheme(() => Promise.reject(new Error('locked')));
  expect(theme).toMatchObject({ mode: 'system', ready: true });
});

test('a slow store delays the app by at most 750 ms, and its answer still counts', async () => {
  // The answer comes after 1000 ms. At 750 ms the app becomes ready with the default, and 250 ms
  // later the stored mode still takes effect.
  await mountTheme(() => new Promise((resolve) => setTimeout(resolve, 1000, 'dark')));
  await act(() => vi.advanceTimersByTimeAsync(749));
  expect(theme.ready).toBe(false);
  await act(() => vi.advanceTimersByTimeAsync(1));
  expect(theme).toMatchObject({ scheme: 'light', ready: true });
  await act(() => vi.advanceTimersByTimeAsync(250));
  expect(theme).toMatchObject({ mode: 'dark', scheme: 'dark', ready: true });
});

test('a slow answer does not undo the user’s choice', async () => {
  await mountTheme(() => new Promise((resolve) => setTimeout(resolve, 1000, 'dark')));
  // The choice is made before the stored "dark" arrives, which must then be ignored. The choice is
  // also the one thing written to the store.
  act(() => theme.setMode('light'));
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(theme.mode).toBe('light');
  expect(writes).toEqual([['dadu-theme', 'dadu', 'light']]);
});

test('only the mode "system" follows the phone’s setting', async () => {
  await mountTheme(async () => 'light');
  // Kept to check at the end that the function stays the same through changes of mode and scheme,
  // so that it can be a dependency of effects.
  const { setMode } = theme;
  act(() => setPhoneScheme('dark'));
  expect(theme.scheme).toBe('light');
  act(() => theme.setMode('system'));
  expect(theme.scheme).toBe('dark');
  act(() => setPhoneScheme('light'));
  expect(theme.scheme).toBe('light');
  expect(theme.setMode).toBe(setMode);
});

test('texts of memoised components follow the language, and no component is mounted again', async () => {
  const { container } = render(
    <ThemeProvider>
      <Probe />
      <Row />
      <Row />
    </ThemeProvider>,
  );
  expect(container.textContent).toBe('Balance 1 Balance 2 ');

  await act(async () => {
    // The German table is loaded by a dynamic import, so the new texts appear only after it has
    // settled. The way back to English below needs no such wait.
    setLanguage('de');
    await vi.dynamicImportSettled();
  });
  expect(container.textContent).toBe('Guthaben 1 Guthaben 2 ');
  act(() => setLanguage('en'));
  expect(container.textContent).toBe('Balance 1 Balance 2 ');

  // Two rows and two changes of the language have used one style sheet, since it is cached by
  // tokens and factory. The dark tokens then add one call for both rows together.
  expect(makeStyles).toHaveBeenCalledTimes(1);
  act(() => theme.setMode('dark'));
  expect(makeStyles).toHaveBeenCalledTimes(2);
});
