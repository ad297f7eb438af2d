/*
 * Checks which coin describeTopUp names, depending on whether the asset is native and whether the
 * balance covers the amount.
 */
import { expect, test } from 'vitest';
import { type EtransferAsset, findEtransferAsset } from '../../wallet/etransfer-assets.ts';
import { describeTopUp } from './use-top-up.ts';

// USDC has 6 decimals: 480 USDC cover the 5, 4 don't. For ETH the balance isn't compared at all.
test.each([
  ['usdc_base', '480000000', 'Add ETH on Base for the network fee.'],
  // The fee can't be paid in USDC.
  ['usdc_base', '4000000', 'Add USDC on Base for the amount.'],
  ['eth_base', '480000000', 'Add ETH on Base for the amount and the fee.'],
])('a transfer of 5 %s that needs a top-up, with a balance of %s: "%s"', (key, balance, text) => {
  expect(describeTopUp(findEtransferAsset(key) as EtransferAsset, '5', balance)).toBe(text);
});
