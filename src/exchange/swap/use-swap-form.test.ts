// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { useSwapForm } from './use-swap-form.ts';

/**
 * The cast hides that a key missing from the catalogue gives undefined.
 */
const assetOf = (key: string) => getSendAssets().find((asset) => asset.key === key) as SendAsset;
const USDC = `0x${'12'.repeat(20)}`;

/**
 * Two chains, so the hook asks for a partner on its first render.
 */
const CRONOS = { sell: assetOf('native-25'), buy: assetOf('native-56') };

test.each([
  ['is selected as the asset to buy', CRONOS, null, USDC],
  ['follows a sold asset that is chosen later', null, null, USDC],
  ['does not replace the asset that the user has chosen', CRONOS, 'native-1', undefined],
])(
  'on a chain with a single known asset, a token from the swap service %s',
  async (_, first, chosen, contract) => {
    // Does nothing until the token request arrives, then resolves it. The test thus decides when
    // the search ends.
    let answer: (tokens: object) => void = () => {};
    replaceHttpClient(
      (url) =>
        new Promise((resolve) => {
          // Other requests stay pending, so they can't affect the result.
          if (String(url).includes('action=tokens'))
            answer = (list) => resolve(Response.json(list));
        }),
    );
    // One chain, so nothing is asked until `pick` sells the Cronos coin.
    const start = first ?? {
      sell: assetOf('native-1'),
      buy: assetOf('1-0xdac17f958d2ee523a2206206994597c13d831ec7'),
    };
    const options = { start, accounts: {}, config: null, onChange() {} };
    const { result } = renderHook(() => useSwapForm(options));
    if (!first) act(() => result.current.pick('sell', CRONOS.sell));
    // The pair is already split, but a running search keeps `isApart` false.
    expect(result.current.isApart).toBe(false);
    // Replaces the pair object that was asked about, so the late answer no longer matches and is
    // dropped.
    if (chosen) act(() => result.current.pick('buy', assetOf(chosen)));
    await act(async () => answer({ tokens: [{ address: USDC, symbol: 'USDC', decimals: 6 }] }));
    // Lets promise steps that are still queued finish.
    await act(async () => {});
    expect(result.current.buy.contract).toBe(contract);
    expect(result.current.isApart).toBe(chosen !== null);
  },
);
