import type { Measured } from './balances-page/main.tsx';
import { report } from './kit.ts';
import { withPage } from './page.ts';

/**
 * If the next frame takes longer than this, a moving list visibly stops. At 60 Hz this means two missed
 * frames.
 */
const LATE_MS = 34;
/** The number of requests if each balance is requested separately. */
const SINGLE_REQUESTS = 266;

await withPage('balances-page', async (page, { services: { evm, bitcoinFamily } }) => {
  const { bitcoin, litecoin, dogecoin, bitcoinCash } = bitcoinFamily;
  const hosts = [
    ...evm.chains.flatMap(({ nodes }) => nodes),
    ...[bitcoin, litecoin, dogecoin, bitcoinCash].flatMap((coin) => coin.hosts),
  ];
  const countRequests = () => hosts.reduce((sum, { requestCount }) => sum + requestCount, 0);

  await page.waitForFunction(() => 'measure' in window);
  await page.evaluate('open()');
  // Gives each address a new balance, so that every row changes.
  for (const chain of evm.chains) chain.setBalance(`0x${'ab'.repeat(20)}`, 1n);
  const { assets, seconds, frames }: Measured = await page.evaluate('measure()');
  const late = frames.filter((ms) => ms > LATE_MS).length;
  report(`reading ${assets} balances`, Number(seconds.toFixed(1)), 60, 's');
  report(`late pictures of ${frames.length} meanwhile`, late, Math.ceil(frames.length / 100), '');

  for (const walletCount of [2, 500]) {
    const before = countRequests();
    await page.evaluate(`readRound(${walletCount})`);
    const name = `requests a round for ${walletCount} wallets`;
    report(name, countRequests() - before, SINGLE_REQUESTS, '');
  }
});
