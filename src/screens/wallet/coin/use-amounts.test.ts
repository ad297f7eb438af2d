// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { afterAll, expect, test, vi } from 'vitest';
import { recordNetSuccess, recordSweepFailure } from '../../../core/connectivity.ts';
import { replaceHttpClient } from '../../../platform/http.ts';
import { nativeAssetForFamily } from '../../../wallet/assets.ts';
import { passTime, stopTime } from '../../../wallet/test-time.ts';
import { useAmounts } from './use-amounts.ts';

// Gives later code real timers again, even if the test fails midway.
afterAll(() => void vi.useRealTimers());

test('an amount that couldn’t be read offline is read when the network is back', async () => {
  stopTime();
  // The HTTP stub reads this at each request, so changing it switches the network without a new
  // stub.
  let hasNetwork = false;
  replaceHttpClient(async () => {
    if (!hasNetwork) throw new TypeError('offline');
    return Response.json({ result: '0x5' });
  });
  const asset = nativeAssetForFamily('evm');
  if (!asset) throw new Error('no asset');
  const owner = `0x${'3c'.repeat(20)}`;
  const { result } = renderHook(() => useAmounts([{ key: 'tea', owner, asset }]));
  await act(() => passTime(40_000));
  // Null, not an absent key: the read has finished and failed.
  expect(result.current).toEqual({ tea: null });

  hasNetwork = true;
  act(() => {
    // The list stays the same, so only a change in `useReconnects` can start another read.
    // Failures followed by a success produce it.
    for (let sweeps = 0; sweeps < 2; sweeps += 1) recordSweepFailure(2, false);
    recordNetSuccess();
  });
  await act(() => passTime(40_000));
  // The hex answer 0x5 arrives as a decimal string of base units.
  expect(result.current).toEqual({ tea: '5' });
});
