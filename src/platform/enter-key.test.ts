/*
 * Calls the handler with made-up key events and a stubbed `matchMedia`, and expects that sending
 * and preventing the default happen together or not at all.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { sendOnEnter } from './enter-key.ts';

afterEach(() => void vi.unstubAllGlobals());

test.each([
  ['Enter with a mouse', {}, true, true],
  ['Shift+Enter', { shiftKey: true }, true, false],
  ['Enter while a word is being composed', { isComposing: true }, true, false],
  ['the same in Safari', { keyCode: 229 }, true, false],
  ['another key', { key: 'a' }, true, false],
  ['Enter on a touch screen', {}, false, false],
])('%s sends or adds to the text', (_, change, hasMouse, isSent) => {
  vi.stubGlobal('window', { matchMedia: () => ({ matches: hasMouse }) });
  const [send, preventDefault] = [vi.fn(), vi.fn()];
  const { onKeyPress } = sendOnEnter(send) as { onKeyPress(event: object): void };
  // `change` comes last, so that each row overrides a plain Enter. The Safari row leaves
  // `isComposing` false, so only the code 229 stops it.
  const nativeEvent = { key: 'Enter', keyCode: 13, shiftKey: false, isComposing: false, ...change };
  onKeyPress({ nativeEvent, preventDefault });
  expect([send, preventDefault].map(({ mock }) => mock.calls.length > 0)).toEqual([isSent, isSent]);
});
