// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { isMakerToken } from '../../chains/evm/omnichain.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { useBridgeForm } from './use-bridge-form.ts';

// Guards against restoring the old side: leaving LI.FI must overwrite `side` in the state, not
// just hide it while another engine is in force.
test('an amount to receive becomes an amount to send when the user leaves LI.FI, and stays one when he returns', async () => {
  replaceHttpClient(async () => Response.json({}));
  const isStart = (asset: SendAsset) => asset.chainId === 1 && isMakerToken(asset);
  const start = getSendAssets().find(isStart) as SendAsset;
  const options = { start, accounts: {}, onChange() {} };
  const { result } = renderHook(() => useBridgeForm(options));
  await act(async () => result.current.choose('lifi'));
  await act(async () => result.current.change({ side: 'receive', amount: '5' }));
  // Shows that LI.FI is really in force. Otherwise `change` would have reset the side at once, and
  // the last check would prove nothing.
  expect(result.current).toMatchObject({ engine: 'lifi', side: 'receive' });
  await act(async () => result.current.choose('canonical'));
  await act(async () => result.current.choose('lifi'));
  // The text "5" isn't converted. It now counts as the amount to send.
  expect(result.current).toMatchObject({ engine: 'lifi', side: 'send', amount: '5' });
});
