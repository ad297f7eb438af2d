/*
 * Serves Stellar accounts, payments, transactions and fees over HTTP from a simulated ledger,
 * along with a directory that tags listed addresses. Reads filter the ledger's payments and
 * reshape them into the server's JSON. A posted transaction is decoded, verified and checked, then
 * given to the ledger, and its request stays open until the payment is found there. Submission
 * also records the offered fee and the sequence number by transaction, which later serve the
 * replacement rule and the transaction list.
 */
import type { Settings } from '../../src/settings.ts';
import { Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import { Ledger, type Payment } from './ledger.ts';

const LUMEN = 10_000_000n;
/**
 * Must remain with the sender: submit marks a payment that would cut into it as underfunded.
 */
const RESERVE = LUMEN;

class Stellar extends Ledger {
  /** The lowest fee that the network accepts, in stroops. It is more than 100 when ledgers are full. */
  lowestFee = 100n;
  /** The offered fees, by transaction. */
  readonly offeredFees = new Map<string, bigint>();
  /** By transaction. */
  readonly sequences = new Map<string, string>();
}

/** Only one transaction of each sequence number can wait. Another one replaces it for ten times the fee. */
const REPLACEMENT_FACTOR = 10n;

/**
 * Stellar behind its public server. It accepts payments that the network's own library can decode and
 * verify.
 */
export function createStellar(settings: Settings) {
  const ledger = new Stellar({
    playAmount: 1500n * LUMEN,
    firstHeight: 60_000_000,
    // Too large for an exact JavaScript number.
    firstNumber: 205_000_000_000_000_001n,
    library: () => import('@stellar/stellar-base'),
  });
  ledger.open(settings.stellarApi, (path, exchange, seen) => {
    if (exchange.request.method === 'POST' && path === '/transactions') {
      return submit(seen, exchange);
    }
    // The path starts with a slash, so the first part is empty: /accounts/G…/payments gives
    // `accounts`, the address and `payments`.
    const [, kind, id = '', what] = path.split('/');
    if (kind === 'transactions') return describeTransaction(seen.found(exchange), id);
    if (kind === 'fee_stats') return describeFees(seen);
    if (kind !== 'accounts') return missing();
    // Runs before the lists too, so a malformed address gets 400 and an unopened account 404 there
    // as well.
    const account = describeAccount(seen, id);
    if (what === undefined) return account;
    return (what === 'payments' ? listPayments : listTransactions)(seen, id, exchange);
  });
  ledger.open(settings.stellarDirectory, (path) => {
    const address = path.slice(1);
    return ledger.listed.has(address) ? { address, tags: ['exchange', 'memo-required'] } : {};
  });
  return ledger;
}

function describeAccount(ledger: Ledger, id: string) {
  if (!/^G[A-Z2-7]{55}$/.test(id)) throw new Refusal(400, { title: 'Bad Request' });
  const { isOpen, balance, next } = ledger.account(id);
  if (!isOpen) return missing();
  // `sequence` is the last number used, one below the next, so a client adds 1 to get the number
  // that submit expects. Addresses in `shared` also carry the data entry that asks for a memo.
  return {
    id,
    sequence: String(next - 1n),
    subentry_count: 0,
    num_sponsoring: 0,
    num_sponsored: 0,
    balances: [
      {
        balance: toLumens(balance),
        buying_liabilities: '0.0000000',
        selling_liabilities: '0.0000000',
        asset_type: 'native',
      },
    ],
    data: ledger.shared.has(id) ? { 'config.memo_required': 'MQ==' } : {},
  };
}

function describeTransaction(found: readonly Payment[], id: string) {
  const payment = found.find((one) => one.id === id);
  // Unknown, waiting and dropped transactions all get the same 404, so a client can't tell them
  // apart.
  if (payment?.state !== 'landed' && payment?.state !== 'failed') return missing();
  return { id, hash: id, ledger: payment.height, successful: payment.state === 'landed' };
}

function listPayments(ledger: Ledger, address: string, exchange: Exchange) {
  // The limit is applied after reversing, so it keeps the end of the ledger's list. The request
  // has to name a limit, since a missing one reads as 0 and gives no records.
  const records = ledger
    .found(exchange)
    .filter(({ from, to, state }) => state === 'landed' && [from, to].includes(address))
    .toReversed()
    .slice(0, Number(exchange.url.searchParams.get('limit')))
    .map((payment) => describePayment(payment));
  return { _embedded: { records } };
}

function listTransactions(ledger: Stellar, address: string, exchange: Exchange) {
  const { searchParams } = exchange.url;
  const states = searchParams.get('include_failed') === 'true' ? ['landed', 'failed'] : ['landed'];
  // Places are numbered before any filter, so a paging token means the same payment whatever the
  // filters are. The cursor is exclusive: with five matching payments, cursor 4 and limit 2 return
  // places 3 and 2.
  const records = ledger
    .found(exchange)
    .map((payment, at) => ({ payment, place: at + 1 }))
    .filter(({ payment }) => states.includes(payment.state))
    .filter(({ payment: { from, to } }) => [from, to].includes(address))
    .filter(({ place }) => place < Number(searchParams.get('cursor') ?? Number.POSITIVE_INFINITY))
    .toReversed()
    .slice(0, Number(searchParams.get('limit')))
    .map(({ payment: { id, from, state }, place }) => ({
      ...{ id, hash: id, successful: state === 'landed', paging_token: String(place) },
      source_account: from,
      source_account_sequence: String(ledger.sequences.get(id)),
    }));
  return { _embedded: { records } };
}

/**
 * The id has the ledger height in its upper bits. 60,000,000 shifted by 32 is
 * 257,698,037,760,000,000, too large for an exact number, hence BigInt and a string.
 */
const describePayment = ({ id, from, to, amount, height, atSec }: Payment) => ({
  id: String(BigInt(height) << 32n),
  type: 'payment',
  transaction_hash: id,
  created_at: new Date(atSec * 1000).toISOString(),
  asset_type: 'native',
  amount: toLumens(amount),
  from,
  to,
});

/**
 * At a lowest fee of 5000 stroops the usage is 1, the most common fee 5000 and the highest 10,000.
 * At 100 they are 0.42, 100 and 200.
 */
const describeFees = ({ lowestFee }: Stellar) => ({
  last_ledger_base_fee: '100',
  ledger_capacity_usage: lowestFee > 100n ? '1' : '0.42',
  fee_charged: { max: String(2n * lowestFee), min: '100', mode: String(lowestFee) },
});

async function submit(ledger: Stellar, exchange: Exchange) {
  const { Keypair, Networks, TransactionBuilder } = await import('@stellar/stellar-base');
  const { request, body } = exchange;
  // Compares just the start of the header, because a charset may follow the type.
  const isForm = request.headers['content-type']?.startsWith('application/x-www-form-urlencoded');
  const envelope = isForm && new URLSearchParams(body).get('tx');
  if (!envelope) throw new Refusal(400, { title: 'Transaction Malformed' });
  const transaction = TransactionBuilder.fromXDR(envelope, Networks.PUBLIC);
  // Fee-bump transactions wrap another one and lack the fields read below.
  if ('innerTransaction' in transaction) throw new Refusal(400, { title: 'Bad Request' });

  const { source: from, sequence, fee } = transaction;
  const [operation] = transaction.operations;
  const [signature] = transaction.signatures;
  const key = Keypair.fromPublicKey(from);
  const isSigned =
    signature !== undefined &&
    key.signatureHint().equals(signature.hint()) &&
    key.verify(transaction.hash(), signature.signature());
  if (!isSigned) return refuse('tx_bad_auth');
  if (operation?.type !== 'payment' || !operation.asset.isNative()) return refuse('tx_malformed');

  const id = transaction.hash().toString('hex');
  const to = operation.destination;
  // The library writes amounts with seven decimals, so dropping the point gives stroops:
  // 12.5000000 becomes 125,000,000.
  const amount = BigInt(operation.amount.replace('.', ''));
  const known = ledger.payment(id);
  // Posting a known transaction again skips the checks and isn't taken twice; it just joins the
  // wait. A dropped one counts as new.
  const isKnown = known !== undefined && known.state !== 'dropped';
  if (!isKnown) {
    const sender = ledger.account(from);
    if (!sender.isOpen) return refuse('tx_no_source_account');
    // Compared with the account and not with its pending state, so a second transaction can reuse
    // the number of a waiting one and compete with it below.
    if (BigInt(sequence) !== sender.next) return refuse('tx_bad_seq');
    const rival = ledger.payments.find((one) => one.from === from && one.state === 'waiting');
    // If the rival offered 100 stroops, the new transaction must offer at least 1000. Without a
    // rival this is 0, and just the network's lowest fee applies.
    const leastFee = REPLACEMENT_FACTOR * (ledger.offeredFees.get(rival?.id ?? '') ?? 0n);
    if (BigInt(fee) < ledger.lowestFee || BigInt(fee) < leastFee) {
      return refuse('tx_insufficient_fee');
    }
    // The rival has to go before the new payment is taken, or two with the same sequence number
    // would wait.
    if (rival) ledger.drop(rival.id);
    ledger.offeredFees.set(id, BigInt(fee));
    ledger.sequences.set(id, sequence);
    // Holds the operation's error code, or false. With 5 lumens, sending 4 at a fee of 100 stroops
    // needs 50,000,100 stroops with the reserve, so it is underfunded.
    const failure = !ledger.account(to).isOpen
      ? 'op_no_destination'
      : sender.balance < amount + BigInt(fee) + RESERVE && 'op_underfunded';
    // A higher offer doesn't raise the charged fee.
    ledger.take({ id, from, to, amount, fee: ledger.lowestFee, isVain: !!failure }, exchange);
    // Comes after `take`, so the ledger holds the vain payment even though the client is refused
    // at once.
    if (failure) return refuse('tx_failed', failure);
  }
  await untilFound(ledger, id, exchange);
  return { id, hash: id, successful: true };
}

/** The server answers once it finds the transaction in a ledger, or gives up. */
async function untilFound(ledger: Ledger, id: string, exchange: Exchange): Promise<void> {
  const isFound = () => {
    const payment = ledger.found(exchange).find((one) => one.id === id);
    return payment !== undefined && payment.state !== 'waiting';
  };
  // Looks first and sleeps afterwards, so a payment that is already there answers without delay.
  // After 51 waits of 100 ms, about five seconds, it gives up with 504. That doesn't withdraw the
  // payment, which can still land.
  for (let looks = 0; !isFound(); looks += 1) {
    if (looks > 50) throw new Refusal(504, { title: 'Timeout' });
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
}

/**
 * Whole-number arithmetic keeps every digit: 15,000,000,005 stroops become 1500.0000005. The
 * amount must not be negative.
 */
const toLumens = (stroops: bigint): string =>
  `${stroops / LUMEN}.${String(stroops % LUMEN).padStart(7, '0')}`;

function missing(): never {
  throw new Refusal(404, { title: 'Resource Missing', status: 404 });
}

/**
 * Without operation codes the `operations` key is left out entirely, instead of being an empty
 * list.
 */
function refuse(transaction: string, ...operations: readonly string[]): never {
  const result_codes = { transaction, ...(operations.length > 0 && { operations }) };
  throw new Refusal(400, { title: 'Transaction Failed', extras: { result_codes } });
}
