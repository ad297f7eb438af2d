/*
 * Runs a wallet that answers encrypted requests arriving as events on a relay. Each request is
 * checked for its sender, expiry and encryption scheme, decrypted, carried out on the ledger and
 * answered with a signed event in the same scheme. Expected failures travel back as an error code,
 * while a request that can't be read gets no answer. The optional habits make the wallet announce
 * less, look up less or run with a clock that is ahead.
 */
import { createHash } from 'node:crypto';
import { decrypt as decrypt04, encrypt as encrypt04 } from 'nostr-tools/nip04';
import { v2 } from 'nostr-tools/nip44';
import { finalizeEvent, getPublicKey, type NostrEvent } from 'nostr-tools/pure';
import type { Relay } from '../chat/relay.ts';
import { type Invoice, type Ledger, PaymentRefused, type RefusalReason } from './ledger.ts';
import { visitRelay } from './relay-guest.ts';

type Scheme = 'nip44_v2' | 'nip04';
type Answer = Readonly<Record<string, unknown>>;
type Habits = {
  readonly schemes?: readonly Scheme[];
  /**
   * "least": the wallet names neither its encryption schemes nor the recipients of its answers. "none": it
   * publishes nothing about itself.
   */
  readonly info?: 'whole' | 'least' | 'none';
  /**
   * The invoices that the wallet looks up. Many real wallets don't look up outgoing payments, and some
   * codes allow none.
   */
  readonly looksUp?: 'all' | 'received' | 'nothing';
  /** How many seconds the wallet's clock is ahead. */
  readonly aheadSec?: number;
};

/**
 * A failure that the app is told about. Errors of other kinds leave the request without an answer.
 */
class WalletError extends Error {
  readonly code: string;

  constructor(code: string, message: string) {
    super(message);
    this.code = code;
  }
}

const [INFO, REQUEST, RESPONSE] = [13_194, 23_194, 23_195];
const METHODS = ['get_info', 'get_balance', 'pay_invoice', 'make_invoice', 'lookup_invoice'];

/**
 * Each pair is spread into the constructor of WalletError, so the code must come before the
 * message.
 */
const REFUSALS: Readonly<Record<RefusalReason, readonly [code: string, message: string]>> = {
  paid: ['OTHER', 'invoice is already paid'],
  pending: ['OTHER', 'payment is in transition'],
  'no money': ['INSUFFICIENT_BALANCE', 'not enough money'],
  'no route': ['PAYMENT_FAILED', 'no route'],
  expired: ['PAYMENT_FAILED', 'invoice expired'],
  failed: ['PAYMENT_FAILED', 'the payee refused'],
};

/** The same key in every sandbox, so that a connected wallet also works after a restart. */
const secretOf = (text: string) => new Uint8Array(createHash('sha256').update(text).digest());

/**
 * A wallet that apps use with a connection code (Nostr Wallet Connect, NIP-47). Its money is on the account
 * of this name.
 */
export function createWallet(
  name: string,
  ledger: Ledger,
  relay: Relay,
  { schemes = ['nip44_v2', 'nip04'], info = 'whole', looksUp = 'all', aheadSec = 0 }: Habits = {},
) {
  // There are two key pairs: the wallet's own, and one for the app, whose secret travels in the
  // connection code. Both depend only on the name.
  const secret = secretOf(`wallet: ${name}`);
  const clientSecret = secretOf(`user of the wallet: ${name}`);
  const [key, clientKey] = [getPublicKey(secret), getPublicKey(clientSecret)];
  // The app derives the same key from its secret and the wallet's public key, so this one key
  // reads requests and encrypts answers. The older scheme takes the two keys directly.
  const sharedKey = v2.utils.getConversationKey(secret, clientKey);
  const code = new URL(`nostr+walletconnect://${key}`);
  code.searchParams.set('relay', relay.url);
  code.searchParams.set('secret', Buffer.from(clientSecret).toString('hex'));

  /** The methods of all requests that could be read. */
  const calls: string[] = [];
  // Unreadable requests are ignored.
  const guest = visitRelay(relay, (event) => void take(event).catch(() => {}));
  // The clock function is defined below, which works because nothing signs before both constants
  // are set.
  const sign = (kind: number, content: string, tags: string[][]) =>
    finalizeEvent({ kind, content, tags, created_at: nowSec() }, secret);
  // The offset affects the expiry check and the time of the wallet's events, but not the times in
  // the ledger.
  const nowSec = () => Math.floor(Date.now() / 1000) + aheadSec;

  async function take(request: NostrEvent): Promise<void> {
    // A request without this tag counts as the older scheme, so it is ignored by a wallet that
    // offers only the newer one.
    const scheme = request.tags.find(([tag]) => tag === 'encryption')?.[1] ?? 'nip04';
    // Anyone could address a request to this wallet, but only the key from the connection code may
    // use it. Others get no answer.
    if (request.pubkey !== clientKey || isExpired(request, nowSec())) return;
    if (!schemes.includes(scheme as Scheme)) return;
    const text =
      scheme === 'nip04'
        ? decrypt04(secret, clientKey, request.content)
        : v2.decrypt(request.content, sharedKey);
    const { method, params } = JSON.parse(text);
    calls.push(method);
    const answer = JSON.stringify({ result_type: method, ...(await respond(method, params)) });
    // The app must be able to read the answer, so it uses the scheme of the request.
    const content =
      scheme === 'nip04' ? encrypt04(secret, clientKey, answer) : v2.encrypt(answer, sharedKey);
    // The first tag tells the app which request is answered.
    const tags = [['e', request.id], ...(info === 'least' ? [] : [['p', clientKey]])];
    guest.publish(sign(RESPONSE, content, tags));
  }

  // Puts a result or a wallet error into the form of an answer, in which one of the two is null.
  // Other errors pass through to the caller.
  async function respond(method: string, params: Answer): Promise<Answer> {
    try {
      return { error: null, result: await run(method, params) };
    } catch (error) {
      if (!(error instanceof WalletError)) throw error;
      return { error: { code: error.code, message: error.message }, result: null };
    }
  }

  async function run(method: string, params: Answer): Promise<Answer> {
    switch (method) {
      case 'get_info':
        return { alias: `${name} wallet`, network: 'mainnet', methods: METHODS };
      case 'get_balance':
        return { balance: ledger.balanceOf(name) };
      case 'make_invoice':
        // An undefined value is left out by JSON.stringify, so the app doesn't receive the field
        // at all.
        return {
          ...describe(createInvoice(params), 'incoming'),
          ...(info === 'least' && { payment_hash: undefined }),
        };
      case 'lookup_invoice':
        return lookUp(String(params.payment_hash));
      case 'pay_invoice':
        return payInvoice(String(params.invoice));
      default:
        throw new WalletError('NOT_IMPLEMENTED', `unknown method: ${method}`);
    }
  }

  function createInvoice({ amount, description = '', expiry }: Answer): Invoice {
    // The text "1500", the number 1.5 and 0 are all refused, because the check converts nothing.
    if (!Number.isSafeInteger(amount) || Number(amount) <= 0) {
      throw new WalletError('OTHER', 'amount must be whole millisatoshis');
    }
    // A missing, zero or unreadable expiry becomes one hour.
    const expirySec = Number(expiry) || 3600;
    return ledger.createInvoice(name, {
      msat: Number(amount),
      memo: String(description),
      expirySec,
    });
  }

  async function payInvoice(bolt11: string): Promise<Answer> {
    try {
      const { preimage } = await ledger.pay(name, bolt11);
      return { preimage, fees_paid: 0 };
    } catch (error) {
      if (!(error instanceof PaymentRefused)) throw error;
      throw new WalletError(...REFUSALS[error.reason]);
    }
  }

  /** Finds an invoice that the wallet created or tried to pay. */
  function lookUp(hash: string): Answer {
    // This comes before the search, so even the wallet's own invoices are refused.
    if (looksUp === 'nothing') throw new WalletError('RESTRICTED', 'not with this code');
    const invoice = ledger.findInvoice(hash);
    const isOwn = invoice?.payee === name;
    // An invoice of another account is known only after this wallet tried to pay it, and only if
    // it looks up outgoing payments.
    const isKnown = isOwn || (looksUp === 'all' && ledger.findPayment(name, hash));
    if (!invoice || !isKnown) {
      throw new WalletError('NOT_FOUND', 'no such invoice');
    }
    return describe(invoice, isOwn ? 'incoming' : 'outgoing');
  }

  function describe(invoice: Invoice, type: 'incoming' | 'outgoing'): Answer {
    const { settledSec, createdSec, expirySec } = invoice;
    const payment = ledger.findPayment(name, invoice.hash);
    // For an outgoing payment the invoice's own state isn't enough, because another account may
    // have paid it. This wallet's latest attempt decides.
    const isSettled = type === 'incoming' ? settledSec > 0 : payment?.state === 'succeeded';
    const isFailed = type === 'outgoing' && payment?.state === 'failed';
    // The preimage is added only once settled, as it proves the payment. An invoice created at
    // 1000 with an expiry of 3600 expires at 4600.
    return {
      type,
      state: isSettled ? 'settled' : isFailed ? 'failed' : 'pending',
      invoice: invoice.bolt11,
      description: invoice.memo,
      payment_hash: invoice.hash,
      amount: invoice.msat,
      created_at: createdSec,
      expires_at: createdSec + expirySec,
      ...(isSettled && { preimage: invoice.preimage, settled_at: settledSec }),
    };
  }

  if (info !== 'none') {
    // With "least" the event still lists the methods but has no tag for the schemes.
    const tags = info === 'whole' ? [['encryption', schemes.join(' ')]] : [];
    relay.store.add(sign(INFO, METHODS.join(' '), tags));
  }
  // A limit of 0 asks for no stored events, so requests from before this moment aren't carried
  // out.
  guest.subscribe({ kinds: [REQUEST], '#p': [key], limit: 0 });

  return { name, code: code.href, calls: calls as readonly string[] };
}

/**
 * A request without the tag doesn't expire. With an expiration of 100 it is still accepted at
 * second 100 and ignored from 101 on.
 */
function isExpired({ tags }: NostrEvent, nowSec: number): boolean {
  const endsAtSec = tags.find(([name]) => name === 'expiration')?.[1];
  return endsAtSec !== undefined && Number(endsAtSec) < nowSec;
}

export type Wallet = ReturnType<typeof createWallet>;
