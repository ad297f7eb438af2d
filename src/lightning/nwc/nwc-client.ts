import { bytesToHex, hexToBytes } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';
import { decodeBolt11 } from '../../core/format/bolt11.ts';
import { cutText } from '../../core/format/cut-text.ts';
import { readPaymentRefusal } from '../ln-rail-error.ts';
import type { PaymentFate } from '../pay-once.ts';
import { type Fields, type NwcCrypto, NwcError, NwcRequests } from './nwc-requests.ts';
import type { NwcConnection } from './nwc-uri.ts';

const LONGEST_DESCRIPTION = 140;

/** The user's Lightning wallet, which has an app of its own (NIP-47). */
export class NwcClient {
  /** Tells this connection from others; many wallets may share one key. */
  readonly id: string;
  private readonly requests: NwcRequests;

  constructor(conn: NwcConnection, crypto: NwcCrypto) {
    this.id = bytesToHex(sha256(hexToBytes(conn.secret))).slice(0, 16);
    this.requests = new NwcRequests(conn, crypto);
  }

  async getInfo() {
    const { alias, methods } = await this.requests.send('get_info', {});
    return {
      alias: typeof alias === 'string' ? alias : null,
      methods: Array.isArray(methods) ? methods.filter((name) => typeof name === 'string') : [],
    };
  }

  /** In millisatoshis. */
  async getBalance(): Promise<number> {
    const balance = Number((await this.requests.send('get_balance', {})).balance);
    if (!Number.isFinite(balance) || balance < 0) fail('bad balance response');
    return balance;
  }

  async payInvoice(bolt11: string) {
    const result = await this.requests.send('pay_invoice', { invoice: bolt11 }).catch(readRefusal);
    const fees = Number(result.fees_paid);
    return {
      preimage: typeof result.preimage === 'string' ? result.preimage : null,
      feesPaidMsat: Number.isFinite(fees) ? fees : null,
    };
  }

  async makeInvoice(amountMsat: number, description: string, expirySec: number) {
    const { invoice, payment_hash } = await this.requests.send('make_invoice', {
      amount: Math.round(amountMsat),
      ...(description && { description: cutText(description, LONGEST_DESCRIPTION) }),
      ...(expirySec > 0 && { expiry: Math.round(expirySec) }),
    });
    if (typeof invoice !== 'string' || !invoice) return fail('wallet returned no invoice');
    const told = typeof payment_hash === 'string' ? payment_hash : '';
    return { invoice, paymentHash: told || readPaymentHash(invoice) };
  }

  /** Of an invoice that the wallet made, or has tried to pay. The state is null where the wallet names none. */
  async lookupInvoice(paymentHash: string) {
    const found = await this.requests.send('lookup_invoice', { payment_hash: paymentHash });
    const state = typeof found.state === 'string' ? found.state : null;
    return {
      settled: state === 'settled' || (state === null && Number(found.settled_at) > 0),
      state,
      /** The wallet made it itself, whoever pays it. */
      isOwn: found.type === 'incoming',
      preimage: typeof found.preimage === 'string' ? found.preimage : null,
    };
  }

  /** Many wallets only look up what they receive, and some may look up nothing. */
  async findPayment(paymentHash: string): Promise<PaymentFate> {
    try {
      const { settled, state, isOwn, preimage } = await this.lookupInvoice(paymentHash);
      if (settled) return { kind: 'paid', preimage };
      if (state === 'failed') return { kind: 'unpaid' };
      if (state === 'pending' && !isOwn) return { kind: 'pending' };
    } catch {
      // Silence and refusals say as little.
    }
    return { kind: 'unknown' };
  }

  findAheadSec(): Promise<number | null> {
    return this.requests.findAheadSec();
  }

  get isClosed(): boolean {
    return this.requests.isClosed;
  }

  /** The user has disconnected it: not even a zap that is being prepared reaches it any more. */
  close(): void {
    this.requests.close();
  }
}

/** Empty for what can't be read. */
function readPaymentHash(invoice: string): string {
  try {
    return decodeBolt11(invoice).paymentHash;
  } catch {
    return '';
  }
}

/** Asked twice, a wallet may refuse what it has already paid, or still pays. */
function readRefusal(error: unknown): Fields {
  if (!(error instanceof NwcError)) throw error;
  const end = readPaymentRefusal(error.message);
  if (end === 'paid') return {};
  throw end === 'pending' ? new NwcError(error.message, error.code, true) : error;
}

function fail(message: string): never {
  throw new NwcError(message, 'INTERNAL');
}
