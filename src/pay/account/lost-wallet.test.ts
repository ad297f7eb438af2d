/*
 * Checks which held address counts as lost: one that the service marks true while no own address
 * matches, compared among EVM addresses alone whenever it holds one.
 */
import { expect, test } from 'vitest';
import { findLostAddress } from './lost-wallet.ts';

/**
 * Upper case here and lower case in the held keys, so a match needs own addresses to be lowered
 * first.
 */
const OWN = `0x${'A'.repeat(40)}`;
const LOST = `0x${'4'.repeat(40)}`;

test.each([
  ['only a lost wallet', { [LOST]: true, bc1lost: true }, LOST],
  ['an own address beside one of another phone', { [LOST]: true, [OWN.toLowerCase()]: true }, null],
  ['an own one of another coin only', { [LOST]: true, bc1own: true }, LOST],
  ['a withdrawn own one', { [LOST]: true, [OWN.toLowerCase()]: false }, LOST],
  ['a lost one of another coin only', { bc1lost: true }, 'bc1lost'],
  ['nothing any more', { [LOST]: false }, null],
])('the service holds %s', (_, held, lost) => {
  expect(findLostAddress(held, [OWN, 'bc1own'])).toBe(lost);
});

test('an app without wallets calls none lost', () => {
  expect(findLostAddress({ [LOST]: true }, [])).toBeNull();
});
