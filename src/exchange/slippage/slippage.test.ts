/*
 * Pins down the rules of the slippage setting: rounding and clamping, stored text that is ignored,
 * and percentages that parse and format back to the same text.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  formatBps,
  getSlippageBps,
  hydrateSlippage,
  parsePercent,
  setSlippageBps,
  subscribeSlippageBps,
} from './slippage.ts';

// The setting lives in a module, so without this reset a case would start from the value its
// predecessor left.
beforeEach(() => setSlippageBps(50));

test.each([
  [0, 1],
  [-3, 1],
  [0.4, 1],
  [12.5, 13],
  [1500, 1000],
  [Number.NaN, 50],
])('a slippage of %s basis points is set as %s', (given, kept) => {
  const listener = vi.fn();
  const unsubscribe = subscribeSlippageBps(listener);
  // Setting the same value twice must notify once at most: 12.5 becomes 13 on the first call and
  // is unchanged on the second. NaN leaves 50 in place, so nobody is notified.
  setSlippageBps(given);
  setSlippageBps(given);
  unsubscribe();
  expect(getSlippageBps()).toBe(kept);
  expect(listener).toHaveBeenCalledTimes(kept === 50 ? 0 : 1);
});

test.each<[string | null, number]>([
  ['2000', 1000],
  ['25', 25],
  ['', 50],
  ['much', 50],
  [null, 50],
])('the stored slippage %j is read as %s basis points', (text, bps) => {
  hydrateSlippage(text);
  expect(getSlippageBps()).toBe(bps);
});

test.each([
  ['0.29', 29],
  ['0.01', 1],
  ['10', 1000],
  [' 1 ', 100],
])('the percentage %j is read as %i basis points, and shown as the same text', (text, bps) => {
  // Parsing joins digits instead of multiplying, since 0.29 * 100 is slightly below 29 in floating
  // point.
  expect(parsePercent(text)).toBe(bps);
  expect(formatBps(bps)).toBe(text.trim());
});

test.each(['10.01', '0', '0.00', '.5', '5.', '0.005', '-1', ''])(
  'the percentage %j is refused',
  (text) => expect(parsePercent(text)).toBeNull(),
);
