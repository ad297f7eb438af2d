import { Refusal } from '../host.ts';
import { type AddressForm, isAddressOf, parseCashAddress } from './address.ts';
import type { Coin, Explorer } from './coin.ts';

/** What every address spent before it was first asked about: a balance is never what ever came in. */
const SPENT_BEFORE = 50_000;

/** The interface that the explorers for Bitcoin and Litecoin share. */
export const createEsplora =
  (coin: Coin, form: AddressForm): Explorer =>
  (path) => {
    if (path === '/v1/fees/recommended') {
      const { feeRate } = coin;
      return { fastestFee: feeRate * 2, halfHourFee: feeRate, hourFee: feeRate, minimumFee: 1 };
    }
    const address = /^\/address\/([^/]+)$/.exec(path)?.[1];
    if (!address) return null;
    const { confirmed, unconfirmed } = checkedFunds(coin, form, address);
    return {
      address,
      chain_stats: describeStats(confirmed + SPENT_BEFORE, SPENT_BEFORE),
      mempool_stats: describeStats(Math.max(unconfirmed, 0), Math.max(-unconfirmed, 0)),
    };
  };

/** The public Dogecoin explorer. */
export const createDogecoinExplorer =
  (coin: Coin, form: AddressForm): Explorer =>
  (path) => {
    if (path === '') {
      const perKb = coin.feeRate * 1000;
      return { name: 'DOGE.main', high_fee_per_kb: perKb * 2, medium_fee_per_kb: perKb };
    }
    const address = /^\/addrs\/([^/]+)$/.exec(path)?.[1];
    if (!address) return null;
    const { confirmed, unconfirmed } = checkedFunds(coin, form, address);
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
export const createCashProxy =
  (coin: Coin): Explorer =>
  (path, query) => {
    if (path === '/bch/fee') return { satVb: coin.feeRate };
    if (path !== '/bch/balance') return null;
    const { confirmed, unconfirmed } = cashFunds(coin, query.get('address') ?? '');
    return { balanceSat: confirmed + unconfirmed };
  };

/** The public mirror for Bitcoin Cash, which wants addresses with their prefix. */
export const createCashMirror =
  (coin: Coin): Explorer =>
  (path) => {
    const address = /^\/address\/details\/(bitcoincash:[^/]+)$/.exec(path)?.[1];
    if (!address) return null;
    const { confirmed, unconfirmed } = cashFunds(coin, address);
    return { cashAddress: address, balanceSat: confirmed, unconfirmedBalanceSat: unconfirmed };
  };

/** The public dashboard for Bitcoin Cash, which wants addresses without their prefix. */
export const createCashDashboard =
  (coin: Coin): Explorer =>
  (path) => {
    if (path === '/mempool/stats') {
      return { data: { suggested_transaction_fee_per_byte: coin.feeRate } };
    }
    const address = /^\/dashboards\/address\/([^/:]+)$/.exec(path)?.[1];
    if (!address) return null;
    const { confirmed } = cashFunds(coin, address);
    return { data: { [address]: { address_stats: { balance: confirmed }, transactions: [] } } };
  };

const describeStats = (funded: number, spent: number) => ({
  funded_txo_sum: funded,
  spent_txo_sum: spent,
  tx_count: Number(funded > 0) + Number(spent > 0),
});

function checkedFunds(coin: Coin, form: AddressForm, address: string) {
  if (!isAddressOf(form, address)) throw new Refusal(400, { error: `Invalid address: ${address}` });
  return coin.fundsOf(address);
}

function cashFunds(coin: Coin, text: string) {
  const address = parseCashAddress(text);
  if (!address) throw new Refusal(400, { error: `Invalid address: ${text}` });
  return coin.fundsOf(address);
}
