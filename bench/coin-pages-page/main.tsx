/*
 * Draws a coin's page or the activity list on demand, with network answers made up in the page
 * itself. The HTTP client is replaced while the module loads, before any screen is drawn. The
 * benchmark then works through coinPages: it times openCoin, or calls openHistory and polls hasAll
 * until the list is loaded.
 */
import { createRoot } from 'react-dom/client';
import { replaceHttpClient } from '../../src/platform/http.ts';
import { ActivityTab } from '../../src/screens/wallet/activity/ActivityTab.tsx';
import { CoinDetailScreen } from '../../src/screens/wallet/coin/CoinDetailScreen.tsx';
import { ThemeProvider } from '../../src/ui/theme.tsx';
import { getActivity } from '../../src/wallet/activity/activity.ts';
import { getSendAssets } from '../../src/wallet/assets.ts';
import type { SendAsset } from '../../src/wallet/send-asset.ts';

const OWN = `0x${'ab'.repeat(20)}`;
const FRIEND = `0x${'cd'.repeat(20)}`;
const accounts = { ethereum: OWN };
const ignore = () => {};

/**
 * Shared by all requests and never reset, so every row has a new hash, even if the same page is
 * requested twice.
 */
let hashes = 0;

/** Fifty rows for each request: calls, payments and tokens, both sent and received. */
function makeRows(action: string | null) {
  // The counter also scatters times and amounts. For hash 1 the time is 1,800,000,000 - 7919 =
  // 1,799,992,081. The amount starts with a number from 1 to 1,000,000, so it is never zero. Of
  // the 50 rows, 17 are incoming (0, 3, up to 48), and for "txlist" rows 0, 20 and 40 have failed.
  return Array.from({ length: 50 }, (_, at) => {
    hashes += 1;
    const isIn = at % 3 === 0;
    return {
      hash: `0x${hashes.toString(16).padStart(64, '0')}`,
      timeStamp: String(1_800_000_000 - ((hashes * 7919) % 1_000_000)),
      from: isIn ? FRIEND : OWN,
      to: isIn ? OWN : FRIEND,
      value: `${1 + ((hashes * 104_729) % 1_000_000)}00000000000`,
      ...(action === 'txlist'
        ? { isError: at % 20 === 0 ? '1' : '0', input: at % 2 === 0 ? '0x' : CALL }
        : { contractAddress: FRIEND, tokenSymbol: 'TEA', tokenDecimal: '18' }),
    };
  });
}

/**
 * A selector, then two words of 64 hex digits: the friend's address without "0x", and the amount
 * 1. It may stand below makeRows, which reads it only when a request comes.
 */
const CALL = `0xa9059cbb${FRIEND.slice(2).padStart(64, '0')}${'1'.padStart(64, '0')}`;

// Any path but "/v2/api" gets the same fixed result, whatever was asked.
replaceHttpClient(async (url) => {
  const { pathname, searchParams } = new URL(url);
  if (pathname !== '/v2/api') return Response.json({ result: '0x1bc16d674ec80000' });
  return Response.json({
    status: '1',
    message: 'OK',
    result: makeRows(searchParams.get('action')),
  });
});

const root = createRoot(document.getElementById('root') as HTMLElement);
/**
 * The new key on each call makes React mount the screen afresh instead of updating the old one.
 */
const show = (screen: React.ReactNode) =>
  root.render(<ThemeProvider key={String(performance.now())}>{screen}</ThemeProvider>);
/**
 * A frame callback runs before the browser paints. The timeout set in it runs later, when that
 * frame can have been painted.
 */
const nextFrame = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

export const coinPages = {
  /** Measures the time until a page is on the screen, in ms. */
  async openCoin(key: string): Promise<number> {
    const asset = getSendAssets().find((each) => each.key === key) as SendAsset;
    // Removes the previous page and waits a frame, so that its removal is not part of the measured
    // time.
    show(null);
    await nextFrame();
    const start = performance.now();
    show(
      <CoinDetailScreen
        route={{ asset }}
        accounts={accounts}
        onBack={ignore}
        onOpenEntry={ignore}
      />,
    );
    await nextFrame();
    return performance.now() - start;
  },
  openHistory: () => show(<ActivityTab route={{}} address={OWN} onOpenDetail={ignore} />),
  countItems: () => getActivity().items.length,
  hasAll: () => getActivity().loadedAt !== null,
};
Object.assign(window, { coinPages });
