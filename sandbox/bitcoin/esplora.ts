/*
 * Turns a coin's transactions, outputs and sums into the JSON or plain text of the Esplora API.
 * Lookups go through what the coin tells, so an explorer with outdated data answers from that;
 * only the outputs behind a transaction's inputs come from the ledger's current state. Null leads
 * to a 404 in `Coin.openExplorer`.
 */
import { addressOf } from './address.ts';
import type { Coin, Explorer, Sums } from './coin.ts';
import type { Output, Transaction } from './ledger.ts';

/** The API that the explorers for Bitcoin and Litecoin share. */
export const createEsplora =
  (coin: Coin): Explorer =>
  (path, exchange) => {
    if (path === '/v1/fees/recommended') {
      const { toldFeeRate: feeRate } = coin;
      return { fastestFee: feeRate * 2, halfHourFee: feeRate, hourFee: feeRate, minimumFee: 1 };
    }
    if (path === '/blocks/tip/height') return String(coin.toldHeight);
    if (path === '/tx' && exchange.request.method === 'POST') {
      // Success is answered with the bare id, and a refusal with a line of text that holds the
      // node's code and message as JSON.
      return coin.take(exchange.body, exchange, ({ code, message }) => {
        return `sendrawtransaction RPC error: ${JSON.stringify({ code, message })}`;
      });
    }
    // `what` keeps its leading slash and may hold several parts, such as `/outspend/0`.
    const [, kind, name = '', what = ''] = /^\/(address|tx)\/([^/]+)(\/.+)?$/.exec(path) ?? [];
    if (kind === 'address') return tellAddress(coin, name, what);
    const transaction = coin.told.find(({ txid }) => txid === name);
    if (!transaction) return null;
    if (what === '/hex') return transaction.raw;
    const vout = /^\/outspend\/(\d+)$/.exec(what)?.[1];
    if (vout === undefined) return what === '' ? describe(coin, transaction) : null;
    const spender = coin.spenderOf({ txid: name, vout: Number(vout) });
    return spender
      ? { spent: true, txid: spender.txid, status: describeStatus(spender) }
      : { spent: false };
  };

function tellAddress(coin: Coin, address: string, what: string): unknown {
  if (what === '/txs') return coin.history(address).map((each) => describe(coin, each));
  if (what === '/utxo') {
    return coin.unspent(address).map(({ txid, vout, value, funding }) => ({
      txid,
      vout,
      status: describeStatus(funding),
      value,
    }));
  }
  if (what !== '') return null;
  const { mined, waiting } = coin.sums(address);
  return { address, chain_stats: describeSums(mined), mempool_stats: describeSums(waiting) };
}

/**
 * `tx_count` is at most 2: one if anything came in and one if anything was spent, however many
 * transactions took part.
 */
const describeSums = ({ funded, spent }: Sums) => ({
  funded_txo_sum: funded,
  spent_txo_sum: spent,
  tx_count: Number(funded > 0) + Number(spent > 0),
});

function describe(coin: Coin, { txid, inputs, outputs, fee, size, ...rest }: Transaction) {
  const describeOutput = ({ script, value }: Output) => ({
    scriptpubkey: script,
    scriptpubkey_address: addressOf(coin.form, script),
    value,
  });
  return {
    txid,
    vin: inputs.map((input) => {
      // `find` searches the ledger's current transactions, not the told ones. It gives no output
      // if the funding transaction was replaced or dropped, and `prevout` is then null.
      const { output } = coin.find(input);
      return { ...input, prevout: output ? describeOutput(output) : null };
    }),
    vout: outputs.map(describeOutput),
    size,
    fee,
    status: describeStatus(rest),
  };
}

/**
 * A waiting transaction gets no block height, since its own `height` is that of its mempool entry,
 * or infinity.
 */
const describeStatus = ({
  state,
  height,
  atSec,
}: Pick<Transaction, 'state' | 'height' | 'atSec'>) =>
  state === 'mined'
    ? { confirmed: true, block_height: height, block_time: atSec }
    : { confirmed: false };
