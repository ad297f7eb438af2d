/*
 * Answers a Dogecoin explorer's API from one `Coin`: fee rates, pushed payments, addresses and
 * transactions. The outputs of an address become rows for receiving and spending, which are then
 * split into a mined and a waiting list. Null for an unknown path or id ends as a 404 in
 * `Coin.openExplorer`.
 */
import { addressOf } from './address.ts';
import type { Coin, Explorer } from './coin.ts';
import type { Transaction } from './ledger.ts';

const USUAL_LIST = 200;
const LONGEST_LIST = 2000;

/** The public Dogecoin explorer. */
export const createDogecoinExplorer =
  (coin: Coin): Explorer =>
  (path, exchange) => {
    const { searchParams: query } = exchange.url;
    if (path === '') {
      const perKb = coin.toldFeeRate * 1000;
      return { name: 'DOGE.main', high_fee_per_kb: perKb * 2, medium_fee_per_kb: perKb };
    }
    if (path === '/txs/push') {
      const { tx } = JSON.parse(exchange.body);
      const hash = coin.take(String(tx), exchange, ({ message }) => ({
        error: `Error validating transaction: ${message}.`,
      }));
      return { tx: { hash } };
    }
    // `/txs/push` also fits this pattern, so it has to be handled before.
    const [, kind, name = ''] = /^\/(addrs|txs)\/([^/]+)$/.exec(path) ?? [];
    if (kind === 'addrs') return tellAddress(coin, name, query);
    const transaction = coin.told.find(({ txid }) => txid === name);
    if (!transaction) return null;
    return {
      ...describe(coin, transaction, Number(query.get('limit') ?? 20)),
      ...(query.get('includeHex') === 'true' && { hex: transaction.raw }),
    };
  };

function tellAddress(coin: Coin, address: string, query: URLSearchParams) {
  const isUnspentOnly = query.get('unspentOnly') === 'true';
  const limit = Math.min(Number(query.get('limit') ?? USUAL_LIST), LONGEST_LIST);
  const { mined, waiting } = coin.sums(address);
  // A spent output gives two rows, the spending one with output number -1. `by` carries the
  // transaction that decides a row's order and list, and is removed before the answer.
  const rows = coin.holdings(address).flatMap(({ txid, vout, funding, spender, ...output }) => {
    if (isUnspentOnly && spender) return [];
    // Only the rows use `toldShare`; the sums stay true. With a share of 0.5, an output of 15 is
    // told as 7.
    const value = Math.floor(output.value * coin.toldShare);
    const received = { tx_hash: txid, tx_output_n: vout, value, spent: !!spender, by: funding };
    return spender
      ? [{ tx_hash: spender.txid, tx_output_n: -1, value, by: spender }, received]
      : received;
  });
  const newestFirst = rows.toSorted((a, b) => b.by.height - a.by.height);
  // The limit applies after the split, so each list can hold up to `limit` rows, and mined ones
  // can't crowd out waiting ones.
  const list = (state: Transaction['state']) =>
    newestFirst
      .filter(({ by }) => by.state === state)
      .slice(0, limit)
      .map(({ by, ...row }) => ({ ...row, block_height: state === 'mined' ? by.height : -1 }));
  return {
    address,
    total_received: mined.funded,
    total_sent: mined.spent,
    balance: mined.funded - mined.spent,
    unconfirmed_balance: waiting.funded - waiting.spent,
    final_balance: coin.balance(address),
    txrefs: list('mined'),
    unconfirmed_txrefs: list('waiting'),
  };
}

/**
 * The cut keeps the first outputs, so `vout` remains the true output number.
 */
const describe = (coin: Coin, transaction: Transaction, limit: number) => ({
  hash: transaction.txid,
  block_height: transaction.state === 'mined' ? transaction.height : -1,
  fees: transaction.fee,
  outputs: transaction.outputs.slice(0, limit).map(({ script, value }, vout) => {
    const spender = coin.spenderOf({ txid: transaction.txid, vout });
    return {
      value,
      script,
      addresses: [addressOf(coin.form, script)],
      ...(spender && { spent_by: spender.txid }),
    };
  }),
});
