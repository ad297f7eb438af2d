/*
 * Answers the XRP Ledger's JSON-RPC methods from an in-memory ledger. Each request names a method,
 * which METHODS looks up and calls with the first element of `params`. `submit` decodes and
 * verifies a signed payment, has `judge` pick a result code, and gives the payment to the ledger
 * if the code allows. The other methods report on accounts, fees and payments without changing the
 * ledger themselves. Failures leave through `refuse`, which throws, so code after it can count on
 * valid input.
 */
import type { Settings } from '../../src/settings.ts';
import { Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import { Ledger, type Payment } from './ledger.ts';

const XRP = 1_000_000n;
/**
 * In whole XRP, so it is multiplied by XRP before it is compared with amounts in drops.
 */
const RESERVE = { base: 1n, perOwned: 0.2 };
const LOWEST_FEE = 10n;
/** The ledger counts seconds from 2000, not from 1970. */
const EPOCH = 946_684_800;
const REQUIRE_DESTINATION_TAG = 0x0002_0000;

type Params = Readonly<Record<string, unknown>>;
type Method = (ledger: Ledger, params: Params, exchange: Exchange) => object | Promise<object>;

/** The XRP Ledger. It accepts payments that the ledger's own library can decode and verify. */
export function createXrp(settings: Settings) {
  const ledger = new Ledger({
    playAmount: 250n * XRP,
    firstHeight: 90_000_000,
    firstNumber: 81_000_000n,
    library: () => import('xrpl'),
  });
  for (const url of settings.xrpRpc) {
    ledger.open(url, async (_, exchange, seen) => {
      const { method, params } = JSON.parse(exchange.body);
      const call = METHODS[method] ?? refuse('unknownCmd', 'Unknown method.');
      const result = await call(seen, params?.[0] ?? {}, exchange);
      return { result: { ...result, status: 'success' } };
    });
  }
  return ledger;
}

const METHODS: Readonly<Record<string, Method>> = {
  server_info: () => ({
    info: {
      validated_ledger: {
        reserve_base_xrp: Number(RESERVE.base),
        reserve_inc_xrp: RESERVE.perOwned,
      },
    },
  }),
  // The suggested open fee is 12 drops, 2 above the lowest that `judge` accepts.
  fee: () => ({ drops: { base_fee: '10', open_ledger_fee: String(LOWEST_FEE + 2n) } }),
  ledger: ({ height }) => ({ ledger_index: height, validated: true }),

  account_info(ledger, { account, ledger_index }) {
    if (typeof account !== 'string' || !/^r[1-9A-HJ-NP-Za-km-z]{24,34}$/.test(account)) {
      return refuse('actMalformed', 'Account malformed.');
    }
    // `submit` judges by the pending state, so a client that wants to send needs 'current' to get
    // a matching sequence number.
    const state = ledger_index === 'current' ? ledger.pending(account) : ledger.account(account);
    const { isOpen, balance, next } = state;
    if (!isOpen) return refuse('actNotFound', 'Account not found.');
    return {
      account_data: {
        Account: account,
        Balance: String(balance),
        Flags: ledger.shared.has(account) ? REQUIRE_DESTINATION_TAG : 0,
        OwnerCount: 0,
        Sequence: Number(next),
      },
      validated: true,
    };
  },

  tx(ledger, { transaction, max_ledger }, exchange) {
    const payment = ledger.found(exchange).find(({ id }) => id === transaction);
    if (!payment || payment.state === 'dropped') {
      const isRange = max_ledger !== undefined;
      // True once the ledger has reached the end of the range. With `max_ledger` 90,000,020 at
      // height 90,000,010 it is false, and the payment may still appear. Without a range the field
      // is left out.
      const searched = isRange && { searched_all: Number(max_ledger) <= ledger.height };
      return refuse('txnNotFound', 'Transaction not found.', searched || {});
    }
    return { hash: payment.id, validated: payment.state !== 'waiting', meta: metaOf(payment) };
  },

  // Failed payments are listed too, since they are in a validated ledger. Without a limit the list
  // is empty, because slice treats NaN as 0.
  account_tx: (ledger, { account, limit }, exchange) => ({
    transactions: ledger
      .found(exchange)
      .filter(({ state }) => state === 'landed' || state === 'failed')
      .filter(({ from, to }) => [from, to].includes(String(account)))
      .toReversed()
      .slice(0, Number(limit))
      .map((payment) => ({
        tx: {
          hash: payment.id,
          date: payment.atSec - EPOCH,
          Account: payment.from,
          Destination: payment.to,
        },
        meta: metaOf(payment),
      })),
  }),

  submit,
};

async function submit(ledger: Ledger, { tx_blob }: Params, exchange: Exchange) {
  const { decode, deriveAddress, hashes, verifySignature } = await import('xrpl');
  const blob = String(tx_blob);
  const tx = decode(blob);
  // Two proofs are needed: that the key signed the blob, and that the key belongs to the account.
  // The first alone would let any key spend from any account.
  const isSigned = verifySignature(blob) && deriveAddress(String(tx.SigningPubKey)) === tx.Account;
  if (tx.TransactionType !== 'Payment' || !isSigned) {
    return refuse('invalidTransaction', 'fails local checks: Invalid signature.');
  }
  const id = hashes.hashSignedTx(blob);
  const from = String(tx.Account);
  const to = String(tx.Destination);
  const amount = BigInt(String(tx.Amount));
  const fee = BigInt(String(tx.Fee));
  // A payment without this field never expires.
  const last = Number(tx.LastLedgerSequence ?? Number.POSITIVE_INFINITY);

  // The first rule that fails names the result, so the order matters. The codes that begin with
  // tec come last, because such a payment is still taken, and must have passed all other rules
  // first.
  function judge(): string {
    const sender = ledger.pending(from);
    const sequence = BigInt(Number(tx.Sequence));
    const recipient = ledger.pending(to);
    if (amount <= 0n) return 'temBAD_AMOUNT';
    if (from === to) return 'temREDUNDANT';
    if (fee < LOWEST_FEE) return 'telINSUF_FEE_P';
    if (last < ledger.height) return 'tefMAX_LEDGER';
    // A dropped payment may be sent again under the same id.
    if (ledger.payment(id) && ledger.payment(id)?.state !== 'dropped') return 'tefALREADY';
    if (sequence !== sender.next) return sequence < sender.next ? 'tefPAST_SEQ' : 'terPRE_SEQ';
    if (ledger.shared.has(to) && tx.DestinationTag === undefined) return 'tecDST_TAG_NEEDED';
    if (!recipient.isOpen && amount < RESERVE.base * XRP) return 'tecNO_DST_INSUF_XRP';
    // The base reserve must remain after the payment: 5 XRP with a fee of 12 drops takes 6.000012
    // XRP.
    const isCovered = sender.balance >= amount + fee + RESERVE.base * XRP;
    return isCovered ? 'tesSUCCESS' : 'tecUNFUNDED_PAYMENT';
  }

  const engine_result = judge();
  const isTaken = engine_result === 'tesSUCCESS' || engine_result.startsWith('tec');
  if (isTaken) {
    // A tec payment enters the ledger without reaching its recipient.
    const isVain = engine_result !== 'tesSUCCESS';
    ledger.take({ id, from, to, amount, fee, last, isVain }, exchange);
  }
  // A sequence number that is too high can become valid later, so the answer says the payment is
  // kept, though it isn't given to the ledger.
  const isHeld = engine_result.startsWith('ter');
  const state = { accepted: isTaken, applied: isTaken, broadcast: isTaken, queued: false };
  return { engine_result, ...state, kept: isTaken || isHeld, tx_json: { ...tx, hash: id } };
}

const metaOf = ({ state, amount }: Payment) =>
  state === 'failed'
    ? { TransactionResult: 'tecUNFUNDED_PAYMENT' }
    : { TransactionResult: 'tesSUCCESS', delivered_amount: String(amount) };

/** Servers send errors with status 200. */
function refuse(error: string, error_message: string, more: object = {}): never {
  throw new Refusal(200, { result: { status: 'error', error, error_message, ...more } });
}
