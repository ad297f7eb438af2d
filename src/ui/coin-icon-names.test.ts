/*
 * Checks that the chain ids in `LIVE.evmRpc` and a list of coin symbols lead to picture files on
 * disk.
 */
import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { LIVE } from '../settings.ts';
import { findOwnIcon } from './coin-icon-names.ts';

const COINS =
  'ETH POL BNB AVAX MNT BERA MON XPL S HYPE TON BTC LTC DOGE BCH XRP TRX XLM ALGO XTZ DOT XMR SUI USDC USDT LINK BAT REVIV EURC USYC XDAI METIS CRO';

test('every name in the app’s own set has its picture', () => {
  const keys = [...Object.keys(LIVE.evmRpc), ...COINS.split(' ')];
  // A key without an entry yields "publicnull", which is reported as missing too.
  const missing = keys.filter((key) => !existsSync(`public${findOwnIcon(key)}`));
  expect(missing).toEqual([]);
});
