import { Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import { type AddressForm, isAddressOf, parseCashAddress } from './address.ts';
import type { FundsBook } from './funds.ts';

/** What every address spent before it was first asked about: a balance is never what ever came in. */
const SPENT_BEFORE = 50_000;

export type CoinState = {
  readonly funds: FundsBook;
  /** Base units per virtual byte for the next block. */
  feeRate: number;
};

type Answer = (exchange: Exchange) => unknown;

const notFound = () => new Refusal(404, { error: 'Not found' });

/** The interface that block explorers for Bitcoin and Litecoin share. */
export const answerEsplora =
  (basePath: string, { funds, ...coin }: CoinState, form: AddressForm): Answer =>
  ({ url }) => {
    const path = pathBelow(url, basePath);
    if (path === '/v1/fees/recommended') {
      const { feeRate } = coin;
      return {
        fastestFee: feeRate + 1,
        halfHourFee: feeRate,
        hourFee: feeRate,
        economyFee: 1,
        minimumFee: 1,
      };
    }
    const address = /^\/address\/([^/]+)$/.exec(path)?.[1];
    if (!address) throw notFound();
    if (!isAddressOf(form, address)) throw new Refusal(400, { error: 'Invalid address' });
    const { confirmed, unconfirmed } = funds.fundsOf(address);
    return {
      address,
      chain_stats: describeStats(confirmed + SPENT_BEFORE, SPENT_BEFORE),
      mempool_stats: describeStats(Math.max(unconfirmed, 0), Math.max(-unconfirmed, 0)),
    };
  };

const describeStats = (funded: number, spent: number) => ({
  funded_txo_count: funded > 0 ? 1 : 0,
  funded_txo_sum: funded,
  spent_txo_count: spent > 0 ? 1 : 0,
  spent_txo_sum: spent,
  tx_count: Number(funded > 0) + Number(spent > 0),
});

/** The public Dogecoin explorer. */
export const answerDogecoin =
  (basePath: string, coin: CoinState, form: AddressForm): Answer =>
  ({ url }) => {
    const path = pathBelow(url, basePath);
    if (path === '') {
      const perKb = coin.feeRate * 1000;
      return {
        name: 'DOGE.main',
        high_fee_per_kb: perKb * 2,
        medium_fee_per_kb: perKb,
        low_fee_per_kb: perKb / 2,
        unconfirmed_count: 0,
      };
    }
    const address = /^\/addrs\/([^/]+)$/.exec(path)?.[1];
    if (!address) throw notFound();
    if (!isAddressOf(form, address)) throw new Refusal(400, { error: `Address ${address} is invalid` });
    const { confirmed, unconfirmed } = coin.funds.fundsOf(address);
    return {
      address,
      total_received: confirmed + SPENT_BEFORE,
      total_sent: SPENT_BEFORE,
      balance: confirmed,
      unconfirmed_balance: unconfirmed,
      final_balance: confirmed + unconfirmed,
    };
  };

/** The paths of the maker's chain proxy for Bitcoin Cash. */
export const answerCashProxy =
  (basePath: string, coin: CoinState): Answer =>
  ({ url }) => {
    const path = pathBelow(url, basePath);
    if (path === '/bch/fee') return { satVb: coin.feeRate };
    if (path !== '/bch/balance') throw notFound();
    const { confirmed, unconfirmed } = fundsOfCash(coin, url.searchParams.get('address') ?? '');
    return { balanceSat: confirmed + unconfirmed };
  };

/** The public mirror for Bitcoin Cash, which wants addresses with their prefix. */
export const answerCashMirror =
  (basePath: string, coin: CoinState): Answer =>
  ({ url }) => {
    const address = /^\/address\/details\/(bitcoincash:[^/]+)$/.exec(pathBelow(url, basePath))?.[1];
    if (!address) throw notFound();
    const { confirmed, unconfirmed } = fundsOfCash(coin, address);
    return {
      balance: confirmed / 1e8,
      balanceSat: confirmed,
      unconfirmedBalance: unconfirmed / 1e8,
      unconfirmedBalanceSat: unconfirmed,
      cashAddress: address,
    };
  };

/** The public dashboard for Bitcoin Cash, which wants addresses without their prefix. */
export const answerCashDashboard =
  (basePath: string, coin: CoinState): Answer =>
  ({ url }) => {
    const path = pathBelow(url, basePath);
    if (path === '/mempool/stats') {
      return { data: { suggested_transaction_fee_per_byte: coin.feeRate } };
    }
    const address = /^\/dashboards\/address\/([^/:]+)$/.exec(path)?.[1];
    if (!address) throw notFound();
    const { confirmed } = fundsOfCash(coin, address);
    return { data: { [address]: { address_stats: { balance: confirmed }, transactions: [] } } };
  };

function fundsOfCash({ funds }: CoinState, text: string) {
  const address = parseCashAddress(text);
  if (!address) throw new Refusal(400, { error: `Invalid BCH address: ${text}` });
  return funds.fundsOf(address);
}

function pathBelow({ pathname }: URL, basePath: string): string {
  if (!pathname.startsWith(basePath)) throw notFound();
  return decodeURIComponent(pathname.slice(basePath.length));
}
