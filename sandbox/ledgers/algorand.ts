/*
 * Plays Algorand's nodes and its indexer on one shared ledger. Nodes describe accounts and the
 * network, take signed payments and report on recent ones; the indexer lists landed payments,
 * optionally some rounds late. A submitted payment is decoded, then checked for signature,
 * network, validity window, fee and balances, and only then enters the mempool. Each failed check
 * throws a `Refusal`, so nothing is stored before all have passed.
 */
import { ed25519 } from '@noble/curves/ed25519.js';
import type { Settings } from '../../src/settings.ts';
import { Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import { Ledger, type Payment } from './ledger.ts';

/**
 * Amounts are in microalgos, so the play money of 400 Algos is 400,000,000.
 */
const ALGO = 1_000_000n;
const MIN_BALANCE = 100_000n;
const MIN_FEE = 1000;
/** A payment can wait this long, and nodes remember a landed payment this long. */
const MOST_ROUNDS = 1000;
const GENESIS_ID = 'mainnet-v1.0';
const GENESIS_HASH = 'wGHE2Pwdvd7S12BL5FaOP20EGYesN73ktiC1qzkkit8=';

/** Algorand: its nodes, and the indexer. */
class Algorand extends Ledger {
  /** How many rounds the indexer is behind. */
  indexerLag = 0;
  /** What nodes ask for each byte of a transaction. It is 0 unless the network is busy. */
  feePerByte = 0;

  get indexedRound(): number {
    return this.height - this.indexerLag;
  }
}

/** Accepts payments that the network's own library can decode, and that the sender has signed. */
export function createAlgorand(settings: Settings) {
  const ledger = new Algorand({
    playAmount: 400n * ALGO,
    firstHeight: 50_000_000,
    library: () => import('algosdk'),
  });
  // Hosts are numbered in the order of opening, nodes first and the indexer last; `standStill` and
  // `findLate` use these numbers. `seen` is the ledger, or its frozen copy for a node that stands
  // still.
  for (const url of settings.algorandApi) {
    ledger.open(url, (path, exchange, seen) => {
      // "/v2/transactions/pending/ABC" gives the kind "transactions", the id "pending" and the
      // pending id "ABC".
      const [, , kind, id = '', pending = ''] = path.split('/');
      if (kind === 'accounts') return describeAccount(seen, id);
      if (kind !== 'transactions') return refuse(404, 'Not Found');
      if (id === 'params') return describeNetwork(seen);
      return id === 'pending' ? findPending(seen, pending, exchange) : submit(seen, exchange);
    });
  }
  ledger.open(settings.algorandHistoryApi, (path, exchange) => {
    const [, , kind, id = ''] = path.split('/');
    // Read once, so that the round in the answer is the one the payments were filtered by, even if
    // a new block begins meanwhile.
    const { indexedRound } = ledger;
    const landed = ledger
      .found(exchange)
      .filter((one) => one.state === 'landed' && one.height <= indexedRound);
    if (kind === 'transactions' && id) {
      const payment = landed.find((one) => one.id === id);
      if (payment) return { transaction: describePayment(payment) };
      return refuse(404, `no transaction found for transaction id: ${id}`);
    }
    // Under "accounts" the id is an address, and payments from or to it count. The newest come
    // first. Without a `limit` the list is empty, because `Number(null)` is 0.
    const transactions = landed
      .filter(({ from, to }) => kind === 'transactions' || [from, to].includes(id))
      .toReversed()
      .slice(0, Number(exchange.url.searchParams.get('limit')))
      .map(describePayment);
    return { 'current-round': indexedRound, transactions };
  });
  return ledger;
}

function describeAccount(ledger: Ledger, address: string) {
  // Checked first, because merely reading an unknown address creates its account, usually with
  // play money.
  if (!/^[A-Z2-7]{58}$/.test(address)) return refuse(400, 'failed to parse the address');
  const amount = Number(ledger.account(address).balance);
  return { address, amount, 'min-balance': Number(MIN_BALANCE), round: ledger.height };
}

const describeNetwork = ({ height, feePerByte }: Algorand) => ({
  'last-round': height,
  'genesis-id': GENESIS_ID,
  'genesis-hash': GENESIS_HASH,
  fee: feePerByte,
  'min-fee': MIN_FEE,
});

function findPending(ledger: Ledger, id: string, exchange: Exchange) {
  const payment = ledger.found(exchange).find((one) => one.id === id);
  // A payment that landed in round 50,000,000 is still found in round 50,001,000, but not one
  // round later.
  const isForgotten = payment && ledger.height - payment.height > MOST_ROUNDS;
  if (!payment || payment.state === 'dropped' || isForgotten) {
    return refuse(404, 'could not find the transaction in the transaction pool');
  }
  const isWaiting = payment.state === 'waiting';
  // The missing `confirmed-round` is what marks a payment as still waiting.
  return { 'pool-error': '', txn: {}, ...(!isWaiting && { 'confirmed-round': payment.height }) };
}

const describePayment = ({ id, from, to, amount, height, atSec }: Payment) => ({
  id,
  sender: from,
  'tx-type': 'pay',
  'confirmed-round': height,
  'round-time': atSec,
  'payment-transaction': { receiver: to, amount: Number(amount) },
});

async function submit(ledger: Algorand, exchange: Exchange) {
  const { decodeSignedTransaction, encodeMsgpack } = await import('algosdk');
  const { bytes, request } = exchange;
  if (request.headers['content-type'] !== 'application/x-binary') refuse(400, 'wrong content type');
  const signed = decodeSignedTransaction(bytes);
  const { txn, sig } = signed;
  const { payment, sender, firstValid, lastValid, fee } = txn;
  // The network accepts only the canonical encoding of a transaction.
  if (!payment || !bytes.equals(encodeMsgpack(signed))) return refuse(400, 'msgpack decode error');
  // The key comes from the sender's address, so a signature by another key fails, and so does a
  // multisig transaction, which has no `sig`.
  if (!sig || !ed25519.verify(sig, txn.bytesToSign(), sender.publicKey)) {
    return refuse(400, "At least one signature didn't pass verification");
  }
  const id = txn.txID();
  const from = String(sender);
  const to = String(payment.receiver);
  const { amount } = payment;
  const no = (reason: string) => refuse(400, `TransactionPool.Remember: ${reason}`);

  if (Buffer.from(txn.genesisHash ?? []).toString('base64') !== GENESIS_HASH) {
    return no('tx.GenesisHash does not match expected');
  }
  if (lastValid - firstValid > MOST_ROUNDS) return no('txn valid for too many rounds');
  const { feePerByte } = ledger;
  // At 10 per byte, 250 signed bytes cost 2500; at 0 per byte the minimum of 1000 applies.
  const leastFee = Math.max(MIN_FEE, feePerByte * bytes.length);
  if (fee < leastFee) {
    const sum = `${feePerByte} per byte * ${bytes.length} bytes`;
    const reason = `fee ${fee} below threshold ${leastFee} (${sum})`;
    return refuse(400, `TransactionPool.checkSufficientFee: ${reason}`);
  }
  // Both ends are included. But the earliest block is the next one, so a payment whose last round
  // is the current one is accepted here and then expires.
  if (ledger.height < firstValid || ledger.height > lastValid) {
    return no(`txn dead: round ${ledger.height} outside of ${firstValid}--${lastValid}`);
  }
  // A dropped payment may be sent again; `take` then replaces the old entry with the same id.
  const known = ledger.payment(id);
  if (known && known.state !== 'dropped') return no(`transaction already in ledger: ${id}`);
  // Waiting payments are already subtracted, so two quick payments can't spend the same money.
  const left = ledger.pending(from).balance - amount - fee;
  if (left < 0n) return no(`transaction ${id}: overspend (account ${from})`);
  const balances = { [from]: left, [to]: ledger.pending(to).balance + amount };
  for (const [address, balance] of Object.entries(balances)) {
    // `no` throws, so the loop ends at the first balance that is too low. A first payment of
    // 50,000 to an empty account fails here.
    if (balance < MIN_BALANCE) no(`account ${address} balance ${balance} below min ${MIN_BALANCE}`);
  }
  ledger.take({ id, from, to, amount, fee, last: Number(lastValid) }, exchange);
  return { txId: id };
}

function refuse(status: number, message: string): never {
  throw new Refusal(status, { message });
}
