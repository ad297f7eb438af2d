import { bytesToHex, hexToBytes } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';
import { decodeBolt11 } from '../../core/format/bolt11.ts';
import { cutText } from '../../core/format/cut-text.ts';
import { readPaymentRefusal } from '../ln-rail-error.ts';
import type { PaymentFate } from '../pay-once.ts';
import { type Fields, type NwcCrypto, NwcError, NwcRequests } from './nwc-requests.ts';
import type { NwcConnection } from './nwc-uri.ts';

const LONGEST_DESCRIPTION = 140;

/** A connection to the user's Lightning wallet in another app (Nostr Wallet Connect, NIP-47). */
export class NwcClient {
  /** Identifies the connection. The wallet's key can't, because several wallets may share one. */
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

  /** The balance in millisatoshis. */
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

  /**
   * Looks up an invoice that the wallet created or tried to pay. The state is null if the wallet doesn't
   * name one.
   */
  async lookupInvoice(paymentHash: string) {
    const found = await this.requests.send('lookup_invoice', { payment_hash: paymentHash });
    const state = typeof found.state === 'string' ? found.state : null;
    return {
      settled: state === 'settled' || (state === null && Number(found.settled_at) > 0),
      state,
      /** True if the wallet created the invoice, also if it pays it itself. */
      isOwn: found.type === 'incoming',
      preimage: typeof found.preimage === 'string' ? found.preimage : null,
      bolt11: typeof found.invoice === 'string' ? found.invoice : undefined,
    };
  }

  /** "unknown" is common: many wallets only look up incoming invoices, and some look up none. */
  async findPayment(paymentHash: string): Promise<PaymentFate> {
    try {
      const { settled, state, isOwn, preimage, bolt11 } = await this.lookupInvoice(paymentHash);
      if (settled) return { kind: 'paid', preimage, bolt11 };
      if (state === 'failed') return { kind: 'unpaid' };
      if (state === 'pending' && !isOwn) return { kind: 'pending' };
    } catch {
      // No answer and a refusal both mean "unknown".
    }
    return { kind: 'unknown' };
  }

  findAheadSec(): Promise<number | null> {
    return this.requests.findAheadSec();
  }

  get isClosed(): boolean {
    return this.requests.isClosed;
  }

  /**
   * Ends the connection after the user has disconnected the wallet. Even a zap in preparation isn't sent
   * any more.
   */
  close(): void {
    this.requests.close();
  }
}

/** The payment hash of an invoice, or an empty text if it can't be read. */
function readPaymentHash(invoice: string): string {
  try {
    return decodeBolt11(invoice).paymentHash;
  } catch {
    return '';
  }
}

/**
 * A wallet may refuse a repeated request because the invoice is already paid, or the payment is still
 * pending.
 */
function readRefusal(error: unknown): Fields {
  if (!(error instanceof NwcError)) throw error;
  const end = readPaymentRefusal(error.message);
  if (end === 'paid') return {};
  throw end === 'pending' ? new NwcError(error.message, error.code, true) : error;
}

function fail(message: string): never {
  throw new NwcError(message, 'INTERNAL');
}
