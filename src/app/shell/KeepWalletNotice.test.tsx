// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { KeepWalletNotice } from './KeepWalletNotice.tsx';
import { isKeepWalletRead } from './keep-wallet.ts';

// The read mark lives in a module and outlasts a rendering. Without the reset, a warning closed in
// one test would be missing in the next.
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  isKeepWalletRead.reset();
});

const APPLE = 'Apple Computer, Inc.';
const refuses = { persist: async () => false };
const agrees = { persist: async () => true };

/**
 * The given object replaces the whole navigator, so a case has only the properties it lists. The
 * asynchronous act lets the answer of persist arrive before the test looks at the screen.
 */
async function open(browser: object, isOnHomeScreen = false): Promise<void> {
  vi.stubGlobal('navigator', browser);
  vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: isOnHomeScreen } as MediaQueryList);
  await act(async () => void render(<KeepWalletNotice isHome />));
}

test.each([
  ['Safari refuses to keep it', true, { vendor: APPLE, storage: refuses }],
  ['Safari has no answer', true, { vendor: APPLE }],
  ['Safari agrees to keep it', false, { vendor: APPLE, storage: agrees }],
  ['the app runs from the home screen', false, { vendor: APPLE, storage: refuses }, true],
  ['an older iPhone runs it from there', false, { vendor: APPLE, standalone: true }],
  ['another browser refuses', false, { vendor: 'Google Inc.', storage: refuses }],
])('warns of a deleted wallet: %s → %s', async (_, isWarned, browser, isOnHomeScreen = false) => {
  await open(browser, isOnHomeScreen);
  expect(screen.queryAllByText(/may delete the wallet/)).toHaveLength(isWarned ? 1 : 0);
});

test('a closed warning stays closed after a restart', async () => {
  const safari = { vendor: APPLE, storage: refuses };
  await open(safari);
  fireEvent.click(screen.getByRole('button', { name: 'Close' }));
  // The saved text is all that survives the restart: the screen is unmounted and the mark reset
  // before the text is loaded again. Safari still refuses afterwards, so only the loaded mark can
  // keep the warning away.
  const saved = isKeepWalletRead.toText();
  cleanup();
  isKeepWalletRead.reset();
  isKeepWalletRead.load(saved);
  await open(safari);
  expect(screen.queryByText(/may delete the wallet/)).toBeNull();
});
