// @vitest-environment happy-dom
import { render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../../platform/http.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import { readOwnAgain } from '../../../wallet/balances.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { CoinDetailScreen } from './CoinDetailScreen.tsx';

const OWN = `0x${'1a'.repeat(20)}`;

test('the history lists money whose balance another screen has read first', async () => {
  // Timeouts stay real; only intervals are stepped by hand, 15 seconds at a time to match
  // `WATCH_EVERY_MS`.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  let coins = 2n;
  let payments: readonly object[] = [];
  let historyReads = 0;
  replaceHttpClient(async (url, init) => {
    // Requests with a body are answered as balance calls, in hex base units; the others get the
    // payment list.
    if (init?.body)
      return Response.json({ id: 1, result: `0x${(coins * 10n ** 18n).toString(16)}` });
    if (url.includes('txlist')) historyReads += 1;
    return Response.json({ status: '1', result: payments });
  });
  const asset = getSendAssets().find(({ key }) => key === 'native-1') as SendAsset;
  const accounts = { ethereum: OWN };
  const ignore = () => {};
  render(
    <CoinDetailScreen route={{ asset }} accounts={accounts} onBack={ignore} onOpenEntry={ignore} />,
  );
  await screen.findByText('No ETH activity yet.');
  await screen.findByText('2');
  await vi.advanceTimersByTimeAsync(15_000);
  // One read comes from opening the page and one from the first watch. That uses up the allowance,
  // so further history reads need a changed balance.
  await vi.waitFor(() => expect(historyReads).toBe(2), 5000);

  coins = 3n;
  const value = `1${'0'.repeat(18)}`;
  const from = `0x${'3c'.repeat(20)}`;
  payments = [{ hash: `0x${'5e'.repeat(32)}`, from, to: OWN, value, timeStamp: '1800000000' }];
  // As when the app comes back from the background.
  await readOwnAgain(new Set([asset.key]));
  await screen.findByText('3');
  // The new balance is shown, but the history hasn't been read since. The next watch compares 3
  // with the 2 it remembered, although it didn't fetch the change itself, and so reads the history
  // again.
  expect(screen.queryByText('1 ETH')).toBeNull();
  await vi.advanceTimersByTimeAsync(15_000);
  await screen.findByText('1 ETH');
});
