/*
 * Answers requests about TON accounts from an in-memory ledger, and runs each sent message in a
 * sandboxed contract to learn what it does. A request first passes the rate limit, then METHODS
 * picks the answer by HTTP method and path. `send` executes the message, stores a trace under the
 * payment's id and hands the payment to the ledger. The reading methods combine the ledger's
 * payments with the hashes in those traces. Ledger and contract must agree, so `send` also rolls
 * the contract back for payments that were dropped or not taken.
 */
import { isValidTonAddress, spellTonAddress } from '../../src/chains/ton/address.ts';
import type { Settings } from '../../src/settings.ts';
import { Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import { Ledger, type Payment } from './ledger.ts';

const TON = 1_000_000_000n;
/** The lengths of the fields that come before a message's expiry. */
const SIGNATURE_BITS = 512;
const ID_BITS = 32;

/** The facts that the API returns about a transaction, besides the payment itself. */
type Trace = {
  readonly bodyHash: string;
  /**
   * The hash of the executed transaction. It differs from the payment's id, which is a hash of the
   * message that caused the transaction.
   */
  readonly hash: string;
  /** Resets the wallet's contract to its state before the transaction. */
  readonly undo: () => void;
};

/** TON behind its public API, which takes one request per second from each phone. */
class Ton extends Ledger {
  readonly traces = new Map<string, Trace>();
  /**
   * The first transaction that the nodes store. A page with an older one is refused, unless the request is for
   * the archive.
   */
  oldestStored = 0;
  private blockchain: ReturnType<typeof startBlockchain> | undefined;
  /** When each phone was last answered. */
  readonly #answeredMs = new Map<string, number>();

  /** Each chain loads contracts of its own, because two chains in one process must not share them. */
  loadLibrary() {
    // Stores the promise and not its result, so that calls that overlap share one blockchain. With
    // two, a wallet's contract state would be split between them.
    this.blockchain ??= startBlockchain();
    return Promise.all([import('@ton/core'), this.blockchain]);
  }

  /** The wallet's first payment deploys the contract. */
  hasContract(owner: string): boolean {
    // A failed payment counts too, because its transaction is in a block. One that is waiting or
    // dropped doesn't.
    return this.payments.some(({ from, state }) => from === owner && isInBlock(state));
  }

  isTooSoon({ request }: Exchange): boolean {
    const { origin = '' } = request.headers;
    const now = Date.now();
    // A refused request doesn't restart the wait. After an answer at 5000 ms, a request at 5400 is
    // refused, and one at 6000 passes.
    if (now - (this.#answeredMs.get(origin) ?? 0) < 1000) return true;
    this.#answeredMs.set(origin, now);
    return false;
  }
}

/** Runs the wallet's own contract in the chain's virtual machine. */
export function createTon(settings: Settings) {
  const chain: Ton = new Ton({
    playAmount: 60n * TON,
    firstHeight: 50_000_000,
    firstNumber: 0n,
    // The arrow function puts off reading `chain`, which has no value yet while the constructor
    // runs.
    library: () => chain.loadLibrary(),
  });
  chain.open(settings.tonApi, async (path, exchange, seen) => {
    // This comes before the path and the parameters are looked at, so a request that fails later
    // also uses up the phone's second.
    if (chain.isTooSoon(exchange)) refuse(429, 'Ratelimit exceed');
    const isPost = exchange.request.method === 'POST';
    const params = isPost
      ? JSON.parse(exchange.body)
      : Object.fromEntries(exchange.url.searchParams);
    const answer = METHODS[`${isPost ? 'POST' : 'GET'} ${path}`];
    if (!answer) return refuse(404, 'Not Found');
    return { ok: true, result: await answer(seen, params, exchange) };
  });
  chain.open(settings.tonDirectory, (path) => {
    const address = spell(decodeURIComponent(path.slice(1)));
    return { address, is_wallet: true, ...(chain.listed.has(address) && { memo_required: true }) };
  });
  return chain;
}

/**
 * Fits query strings. The values of a POST body come straight from JSON, and a parameter that
 * wasn't sent is undefined in spite of the type.
 */
type Params = Readonly<Record<string, string>>;
type Method = (chain: Ton, params: Params, exchange: Exchange) => unknown;

const METHODS: Readonly<Record<string, Method>> = {
  'GET /getAddressInformation'(chain, { address }) {
    const owner = spell(address);
    return {
      balance: String(chain.account(owner).balance),
      state: chain.hasContract(owner) ? 'active' : 'uninitialized',
      last_transaction_id: describeNewest(chain, owner),
      sync_utime: Math.floor(chain.nowMs / 1000),
    };
  },

  'GET /getWalletInformation'(chain, { address }) {
    const owner = spell(address);
    const isWallet = chain.hasContract(owner);
    return {
      wallet: isWallet,
      balance: String(chain.account(owner).balance),
      account_state: isWallet ? 'active' : 'uninitialized',
      last_transaction_id: describeNewest(chain, owner),
      ...(isWallet && { seqno: Number(chain.account(owner).next) }),
    };
  },

  'POST /runGetMethod'(chain, { address, method }) {
    const owner = spell(address);
    const isThere = method === 'seqno' && chain.hasContract(owner);
    // A stack entry is a pair of type and hexadecimal number: 26 becomes ['num', '0x1a']. It is
    // returned only for `seqno` on a deployed contract; otherwise the stack is empty and the exit
    // code is -13.
    const seqno = ['num', `0x${chain.account(owner).next.toString(16)}`];
    return { gas_used: 0, exit_code: isThere ? 0 : -13, stack: isThere ? [seqno] : [] };
  },

  'GET /getTransactions'(chain, { address, limit, lt, archival }, exchange) {
    const found = new Set(chain.found(exchange).map(({ id }) => id));
    // `lt` is numbered over all payments before any filter, so it stays the same in every request.
    // The bound is inclusive: of the transactions 1 to 5, `lt` 3 with `limit` 2 gives 3 and 2.
    // Without a limit the page is empty, because slice treats NaN as 0.
    const page = listTransactions(chain, spell(address))
      .filter(({ payment }) => found.has(payment.id))
      .filter((one) => lt === undefined || one.lt <= Number(lt))
      .slice(0, Number(limit));
    // Checked after the cut, so only this page matters. With `oldestStored` at 3, the page 4, 3 is
    // answered, and 3, 2 is refused as a whole.
    if (archival !== 'true' && page.some((one) => one.lt < chain.oldestStored)) {
      refuse(500, 'LITE_SERVER_NOTREADY: cannot find block with specified transaction');
    }
    return page.map((one) => describe(chain, one.payment, one.lt, spell(address)));
  },

  'POST /sendBoc': send,
};

/** The transactions of an account, the newest first. `lt` is the place in the chain's order. */
const listTransactions = (chain: Ton, owner: string) =>
  chain.payments
    .map((payment, at) => ({ payment, lt: at + 1 }))
    .filter(({ payment: { from, to, state } }) => isInBlock(state) && [from, to].includes(owner))
    .toReversed();

/**
 * Relies on the list having the newest first. An account without transactions gets `lt` '0' and an
 * empty hash.
 */
function describeNewest(chain: Ton, owner: string) {
  const [newest] = listTransactions(chain, owner);
  const { hash = '' } = chain.traces.get(newest?.payment.id ?? '') ?? {};
  return { lt: String(newest?.lt ?? 0), hash };
}

/**
 * Shows a payment from the owner's side. The sender's transaction starts with the signed order,
 * worth 0, and has the payment as its outgoing message if it landed. The recipient's transaction
 * has the payment as its incoming message.
 */
function describe(chain: Ton, payment: Payment, lt: number, owner: string) {
  const { id, from, to, amount, atSec, state } = payment;
  const { bodyHash, hash } = chain.traces.get(id) ?? { bodyHash: '', hash: '' };
  const message = { source: from, destination: to, value: String(amount), body_hash: '' };
  const order = { source: '', destination: from, value: '0', body_hash: bodyHash };
  return {
    utime: atSec,
    transaction_id: { lt: String(lt), hash },
    in_msg: owner === from ? order : message,
    out_msgs: owner === from && state === 'landed' ? [message] : [],
  };
}

async function send(chain: Ton, { boc = '' }: Params, exchange: Exchange) {
  const [{ beginCell, Cell, loadMessage, storeMessage }, blockchain] = await chain.loadLibrary();
  const message = loadMessage(Cell.fromBase64(boc).beginParse());
  const { info } = message;
  if (info.type !== 'external-in') return refuse(500, 'not an external message');
  const from = info.dest.toString({ bounceable: false });
  const contract = await blockchain.getContract(info.dest);
  const own = chain.payments.filter((payment) => payment.from === from);
  // Takes the unbroken run of dropped payments at the end. For landed, dropped, dropped it is the
  // last two; if all were dropped, the index is -1 and the slice starts at 0.
  const lost = own.slice(own.findLastIndex(({ state }) => state !== 'dropped') + 1);
  // Goes from newest to oldest, so that the contract ends in the state from before the first lost
  // payment. Otherwise it would still count messages that never got into a block.
  for (const { id } of lost.toReversed()) chain.traces.get(id)?.undo();
  const before = contract.snapshot();
  const undo = () => contract.loadFrom(before);
  blockchain.now = Math.floor(Date.now() / 1000);
  // The ledger's balance replaces the sandbox's before the run, because the fee below is
  // calculated as the difference from it.
  contract.balance = chain.account(from).balance;
  const transaction = await contract.receiveMessage(message).catch((error) => {
    const { exitCode } = error as { exitCode?: number };
    return refuse(
      500,
      `LITE_SERVER_UNKNOWN: cannot apply external message to current state : External message was not accepted\nexitcode=${exitCode}, steps=23, gas_used=0`,
    );
  });

  const [payment] = transaction.outMessages.values();
  // Without an internal message nothing is sent: the payment then goes from the wallet to itself
  // with amount 0, and is marked as vain.
  const target = payment?.info.type === 'internal' ? payment.info : null;
  // Dropping `init` and forcing the body into a reference gives the same id whether or not the
  // message carries the contract's code, and however its body was packed.
  const plain = beginCell().store(storeMessage({ ...message, init: null }, { forceRef: true }));
  const id = plain.endCell().hash().toString('base64');
  const to = target?.dest.toString({ bounceable: false }) ?? from;
  const sent = target?.value.coins ?? 0n;
  // Whatever left the contract beyond the sent value is the fee: 60 TON before, 57.995 after and 2
  // sent make 0.005.
  const fee = chain.account(from).balance - contract.balance - sent;
  // A payment with the bounce flag comes back if the recipient has no contract.
  const amount = target?.bounce && !chain.hasContract(to) ? 0n : sent;
  chain.traces.set(id, {
    bodyHash: message.body.hash().toString('base64'),
    hash: transaction.hash().toString('base64'),
    undo,
  });
  const validUntil = message.body
    .beginParse()
    .skip(SIGNATURE_BITS + ID_BITS)
    .loadUint(32);
  // Counts one block per second. At height 50,000,100, a message valid for 60 more seconds has
  // 50,000,160 as its last block.
  const last = chain.height + validUntil - blockchain.now;
  chain.take({ id, from, to, amount, fee, last, isVain: !target }, exchange);
  // The ledger didn't take the payment, so the contract must forget it too.
  if (!chain.payment(id)) undo();
  return { '@type': 'ok' };
}

async function startBlockchain() {
  const { Blockchain } = await import('@ton/sandbox');
  return Blockchain.create();
}

/** The API accepts every spelling of an address. */
function spell(address = ''): string {
  // Brings addresses to one spelling, because they are compared as plain strings with the
  // payments' `from` and `to`.
  return isValidTonAddress(address) ? spellTonAddress(address) : refuse(422, 'incorrect address');
}

const isInBlock = (state: string): boolean => state === 'landed' || state === 'failed';

function refuse(status: number, error: string): never {
  throw new Refusal(status, { ok: false, error, code: status });
}
