/*
 * Checks which bridge is in force for a REVIV transfer, which ones the user may choose, and which
 * recipients LayerZero accepts. The tokens take their contracts from the settings, because the
 * routes depend on the contract and not on the symbol.
 */
import { expect, test } from 'vitest';
import { settings } from '../../settings.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { type Engine, effectiveEngine, engineOptions, isOftRecipient } from './engines.ts';

const revivOn = (chainId: number) =>
  ({ symbol: 'REVIV', chainId, contract: settings.makerToken[chainId] }) as SendAsset;
const FAKE = { symbol: 'REVIV', chainId: 1, contract: `0x${'12'.repeat(20)}` } as SendAsset;

// After the asset and target chain come the chosen engine, the one in force and the options. From
// Base to Polygon LI.FI is in force, yet the options are empty: `engineOptions` offers no choice
// when only LI.FI is left.
test.each<[string, SendAsset, number, Engine, Engine, readonly Engine[]]>([
  ['from Ethereum to Optimism', revivOn(1), 10, 'canonical', 'oft', ['oft', 'lifi']],
  [
    'from Ethereum to Base',
    revivOn(1),
    8453,
    'canonical',
    'canonical',
    ['canonical', 'oft', 'lifi'],
  ],
  ['from Base to Ethereum', revivOn(8453), 1, 'canonical', 'canonical', ['canonical', 'lifi']],
  ['from Base to Polygon', revivOn(8453), 137, 'oft', 'lifi', []],
  [
    'from Ethereum to Base if the user chooses LI.FI',
    revivOn(1),
    8453,
    'lifi',
    'lifi',
    ['canonical', 'oft', 'lifi'],
  ],
  [
    'from Ethereum to Base if it is another token with the same symbol',
    FAKE,
    8453,
    'canonical',
    'lifi',
    [],
  ],
])('the bridges for REVIV %s', (_, asset, to, chosen, inForce, options) => {
  expect(effectiveEngine(chosen, asset, to)).toBe(inForce);
  expect(engineOptions(asset, to)).toEqual(options);
});

// Spaces around an address are accepted, but a mixed-case one must match its checksum. The last
// row is the token's own contract in capitals, which is caught only because the comparison ignores
// case.
test.each([
  [' 0x52908400098527886E0F7030069857D2E4169EE7 ', true],
  ['0x52908400098527886e0f7030069857D2E4169EE7', false],
  [`0x${'0'.repeat(40)}`, false],
  [settings.makerToken[10]?.toUpperCase().replace('0X', '0x') ?? '', false],
])('whether "%s" is a valid recipient of REVIV on Optimism: %s', (address, isPossible) => {
  expect(isOftRecipient(address, 10)).toBe(isPossible);
});
