/*
 * Answers three Bitcoin Cash APIs from the data of one coin, each in its own JSON form. A returned
 * null means that the API doesn't have the path, and `Coin.openExplorer` turns it into a 404. It
 * also notes which explorer is asked and clears that explorer's outdated data once the answer is
 * returned, so these functions must read the coin synchronously. Payments go through `coin.take`,
 * which throws a refusal in the form that the given callback writes.
 */
import { Refusal } from '../host.ts';
import type { Coin, Explorer } from './coin.ts';
import type { Holding, Transaction } from './ledger.ts';
import type { NodeRefusal } from './node-refusal.ts';

const PREFIX = 'bitcoincash:';

/** The Bitcoin Cash API of the maker's chain proxy. */
export const createCashProxy =
  (coin: Coin): Explorer =>
  (path, exchange) => {
    if (path === '/fee') return { satVb: coin.toldFeeRate };
    if (path === '/broadcast') return { txid: coin.take(exchange.body, exchange, tellError) };
    const { searchParams: query } = exchange.url;
    const address = query.get('address') ?? '';
    if (path === '/balance') return { balanceSat: coin.balance(address) };
    if (path === '/utxo') {
      return coin.unspent(address).map(({ txid, vout, value, funding }) => {
        return { txid, vout, value, confirmations: confirmationsOf(coin, funding) };
      });
    }
    if (path !== '/txs') return null;
    // The newest transactions come first, so the limit keeps those. Without a limit,
    // `Number(null)` is 0 and the list is empty.
    return describeHistory(coin, address).slice(0, Number(query.get('limit')));
  };

/** The public mirror for Bitcoin Cash. It expects addresses with their prefix. */
export const createCashMirror =
  (coin: Coin): Explorer =>
  (path, exchange) => {
    const raw = /^\/rawtransactions\/sendRawTransaction\/([\da-f]+)$/.exec(path)?.[1];
    if (path === '/blockchain/getBlockCount') return coin.toldHeight;
    // The transaction's id is returned in quotes.
    if (raw) return JSON.stringify(coin.take(raw, exchange, tellError));
    const [, kind, what, name = ''] =
      /^\/(address|transaction)\/(details|utxo|transactions)\/([^/]+)$/.exec(path) ?? [];
    // A transaction id has no prefix, so this must come before the prefix check.
    if (kind === 'transaction') return describeDetails(coin, name);
    if (!name.startsWith(PREFIX)) return null;
    if (what === 'utxo') return coin.unspent(name).map((each) => describeUnspent(coin, each));
    if (what === 'transactions') return describeHistory(coin, name);
    // Only `details` is left here. The mempool sum stays separate and can be negative: a waiting
    // payment that spends 300 and returns 100 as change gives -200.
    const { mined, waiting } = coin.sums(name);
    return {
      cashAddress: name,
      balanceSat: mined.funded - mined.spent,
      unconfirmedBalanceSat: waiting.funded - waiting.spent,
    };
  };

/** The public dashboard for Bitcoin Cash. It expects addresses without their prefix. */
export const createCashDashboard =
  (coin: Coin): Explorer =>
  (path, exchange) => {
    if (path === '/stats') {
      const { toldFeeRate, toldHeight: best_block_height } = coin;
      return {
        data: { suggested_transaction_fee_per_byte_sat: toldFeeRate, best_block_height },
      };
    }
    if (path === '/push/transaction') {
      const raw = new URLSearchParams(exchange.body).get('data') ?? '';
      const hash = coin.take(raw, exchange, ({ message }) => ({
        data: null,
        context: { code: 400, error: `Invalid transaction. Error: ${message}` },
      }));
      return { data: { transaction_hash: hash } };
    }
    // The pattern excludes colons, so an address with its prefix doesn't match and ends in a 404.
    const [, kind, name = ''] = /^\/dashboards\/(address|transaction)\/([^/:]+)$/.exec(path) ?? [];
    if (kind === 'transaction') return describeDashboard(coin, name);
    if (kind !== 'address') return null;
    const utxo = coin.unspent(name).map(({ txid, vout, value, funding }) => ({
      transaction_hash: txid,
      index: vout,
      value,
      block_id: funding.state === 'mined' ? funding.height : -1,
    }));
    const transactions = coin.history(name).map(({ txid }) => txid);
    // The balance counts only mined transactions, but `utxo` follows the mempool as well. If a
    // waiting payment spends a mined 1000 and returns 700, the balance is still 1000 while `utxo`
    // lists just the 700.
    const { mined } = coin.sums(name);
    const address_stats = { balance: mined.funded - mined.spent };
    return { data: { [name]: { address_stats, transactions, utxo } } };
  };

const tellError = ({ message }: NodeRefusal) => ({ error: message });

const describeUnspent = (coin: Coin, { txid, vout, value, funding }: Holding) => ({
  txid,
  vout,
  satoshis: value,
  amount: value / 1e8,
  confirmations: confirmationsOf(coin, funding),
});

/**
 * A waiting transaction's height is where it entered the mempool, or infinity, so `block` is null
 * for it.
 */
const describeHistory = (coin: Coin, address: string) =>
  coin.history(address).map((transaction) => ({
    txid: transaction.txid,
    confirmations: confirmationsOf(coin, transaction),
    block: transaction.state === 'mined' ? transaction.height : null,
  }));

/**
 * The block itself counts: at height 100, a transaction from block 100 has 1 confirmation, and one
 * from block 98 has 3. With the told height, the count doesn't grow on an explorer that stands
 * still.
 */
const confirmationsOf = (coin: Coin, { state, height }: Transaction): number =>
  state === 'mined' ? coin.toldHeight - height + 1 : 0;

function describeDetails(coin: Coin, name: string) {
  // `told` leaves out replaced and dropped transactions, so their ids are answered like unknown
  // ones.
  const transaction = coin.told.find(({ txid }) => txid === name);
  if (!transaction) throw new Refusal(404, { error: 'Not Found' });
  return {
    txid: name,
    confirmations: confirmationsOf(coin, transaction),
    vout: transaction.outputs.map(({ value }, n) => ({
      value: (value / 1e8).toFixed(8),
      n,
      spentTxId: coin.spenderOf({ txid: name, vout: n })?.txid ?? null,
    })),
  };
}

/** For an unknown id the dashboard gives an answer without data. */
function describeDashboard(coin: Coin, name: string) {
  const transaction = coin.told.find(({ txid }) => txid === name);
  if (!transaction) return { data: null, context: { code: 200, results: 0 } };
  const { state, height, outputs } = transaction;
  return {
    data: {
      [name]: {
        transaction: { hash: name, block_id: state === 'mined' ? height : -1 },
        outputs: outputs.map(({ value }, index) => {
          // A spender in the mempool counts too, so an output is spent before its payment is
          // mined.
          const spender = coin.spenderOf({ txid: name, vout: index });
          return {
            index,
            value,
            is_spent: !!spender,
            spending_transaction_hash: spender?.txid ?? null,
          };
        }),
      },
    },
    context: { code: 200, results: 1 },
  };
}
