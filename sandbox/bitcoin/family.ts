import type { Settings } from '../../src/settings.ts';
import { Coin } from './coin.ts';
import {
  createCashDashboard,
  createCashMirror,
  createCashProxy,
  createDogecoinExplorer,
  createEsplora,
} from './explorers.ts';

const BITCOIN = { bech32: 'bc', versions: [0x00, 0x05] };
const LITECOIN = { bech32: 'ltc', versions: [0x30, 0x32] };
const DOGECOIN = { versions: [0x1e, 0x16] };

/** The coins of the Bitcoin family. Bitcoin Cash addresses stand in them without their prefix. */
export function createBitcoinFamily(settings: Settings) {
  const bitcoin = new Coin(2_500_000, 4);
  for (const url of settings.bitcoinApi) bitcoin.openExplorer(url, createEsplora(bitcoin, BITCOIN));

  const litecoin = new Coin(350_000_000, 2);
  for (const url of settings.litecoinApi) {
    litecoin.openExplorer(url, createEsplora(litecoin, LITECOIN));
  }

  const dogecoin = new Coin(120_000_000_000, 1000);
  dogecoin.openExplorer(settings.dogecoinApi, createDogecoinExplorer(dogecoin, DOGECOIN));

  const bitcoinCash = new Coin(75_000_000, 1);
  bitcoinCash.openExplorer(settings.chainProxyOrigin, createCashProxy(bitcoinCash));
  bitcoinCash.openExplorer(settings.bitcoinCashMirror, createCashMirror(bitcoinCash));
  bitcoinCash.openExplorer(settings.bitcoinCashDashboard, createCashDashboard(bitcoinCash));

  const coins = { bitcoin, litecoin, dogecoin, bitcoinCash };
  const handlers = Object.assign({}, ...Object.values(coins).map((coin) => coin.handlers));
  return { ...coins, handlers };
}
