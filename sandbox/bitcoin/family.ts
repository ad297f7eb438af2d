/*
 * Builds four coins, connects them to their explorers and merges their request handlers into one
 * table by hostname. Explorers are opened before the merge, because it reads `coin.handlers`, and
 * the proxy's entry is set after it, because two coins share that host. The order of the
 * `openExplorer` calls also numbers a coin's explorers for `standStill` and `lieAboutFee`, so
 * another order would redirect those calls.
 */
import { COINS } from '../../src/chains/coins.ts';
import type { Settings } from '../../src/settings.ts';
import type { Exchange } from '../server.ts';
import { createCashDashboard, createCashMirror, createCashProxy } from './bitcoin-cash.ts';
import { Coin } from './coin.ts';
import { createDogecoinExplorer } from './dogecoin.ts';
import { createEsplora } from './esplora.ts';
import { createPages } from './pages.ts';

/** The dust limit: three times the fee for creating and spending an output, at the given fee rate. */
const dustLimitAt = (feeRate: number) => (script: string) => {
  // Scripts of witness versions 0 to 16 begin with 00 or 51 to 60 in hex.
  const isWitness = /^(00|5[1-9a-f]|60)/.test(script);
  // The script is hex, so half its length is its size in bytes. At rate 1, a 25-byte script gives
  // 3 * (9 + 25 + 148) = 546, and a 22-byte witness script 3 * (9 + 22 + 67) = 294.
  return 3 * feeRate * (9 + script.length / 2 + (isWitness ? 67 : 148));
};

/** The coins of the Bitcoin family. */
export function createBitcoinFamily(settings: Settings) {
  // Only this coin sets `canReplace`; the others refuse a payment that spends the same output as a
  // waiting one.
  const bitcoin = new Coin({
    form: { bech32: 'bc', versions: [0x00, 0x05] },
    playAmount: 2_500_000,
    feeRate: 4,
    leastFeeRate: 1,
    dustLimit: dustLimitAt(1),
    canReplace: true,
  });
  for (const url of settings.bitcoinApi) bitcoin.openExplorer(url, createEsplora(bitcoin));

  const litecoin = new Coin({
    form: { bech32: 'ltc', versions: [0x30, 0x32] },
    playAmount: 350_000_000,
    feeRate: 2,
    leastFeeRate: 1,
    dustLimit: dustLimitAt(10),
  });
  for (const url of settings.litecoinApi) litecoin.openExplorer(url, createEsplora(litecoin));

  const dogecoin = new Coin({
    form: { versions: [0x1e, 0x16] },
    playAmount: 120_000_000_000,
    feeRate: 1000,
    leastFeeRate: 100,
    dustLimit: () => 1_000_000,
  });
  dogecoin.openExplorer(settings.dogecoinApi, createDogecoinExplorer(dogecoin));
  dogecoin.openExplorer(`${settings.chainProxyOrigin}/doge`, (path, exchange) =>
    path === '/broadcast'
      ? { txid: dogecoin.take(exchange.body, exchange, ({ message }) => ({ error: message })) }
      : null,
  );

  const bitcoinCash = new Coin({
    form: { versions: [0x00, 0x05], isCash: true },
    playAmount: 75_000_000,
    feeRate: 1,
    leastFeeRate: 1,
    dustLimit: dustLimitAt(1),
  });
  bitcoinCash.openExplorer(`${settings.chainProxyOrigin}/bch`, createCashProxy(bitcoinCash));
  bitcoinCash.openExplorer(settings.bitcoinCashMirror, createCashMirror(bitcoinCash));
  bitcoinCash.openExplorer(settings.bitcoinCashDashboard, createCashDashboard(bitcoinCash));

  const coins = { bitcoin, litecoin, dogecoin, bitcoinCash };
  const handlers = Object.assign({}, ...Object.values(coins).map((coin) => coin.handlers));
  for (const [coin, family] of [
    [bitcoin, 'bitcoin'],
    [litecoin, 'litecoin'],
    [dogecoin, 'dogecoin'],
    [bitcoinCash, 'bitcoincash'],
  ] as const) {
    const site = new URL(settings.coinExplorer[family]?.transaction ?? '');
    handlers[site.hostname] = createPages(coin, COINS[family].symbol).handler;
  }
  // The maker's proxy serves both Dogecoin and Bitcoin Cash.
  const { hostname } = new URL(settings.chainProxyOrigin);
  // This replaces the single entry that the merge left for the shared host. It looks into the
  // coin's own `handlers`, not the merged table, so it doesn't call itself.
  handlers[hostname] = (exchange: Exchange) => {
    const coin = exchange.url.pathname.startsWith('/doge/') ? dogecoin : bitcoinCash;
    return coin.handlers[hostname]?.(exchange);
  };
  return { ...coins, handlers };
}
