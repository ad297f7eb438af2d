import { createHash, randomBytes } from 'node:crypto';
import { encode, sign } from 'bolt11';
import { nowSec } from '../../src/core/now-sec.ts';

export type Invoice = {
  readonly bolt11: string;
  /** 64 hex digits. The preimage has the same form. */
  readonly hash: string;
  readonly preimage: string;
  readonly msat: number;
  /** The account that receives the money. */
  readonly payee: string;
  readonly memo: string;
  readonly createdSec: number;
  readonly expirySec: number;
  settledSec: number;
};

export type Payment = {
  readonly hash: string;
  readonly payer: string;
  state: 'pending' | 'succeeded' | 'failed';
};

type Order = {
  readonly msat: number;
  /** A text, or the digest of a longer text that the payer knows. */
  readonly memo: string | { readonly digest: string };
  readonly expirySec?: number;
};

/** The result of a payment. "unanswered": it succeeds, but the payer gets no answer. */
export type Fate = 'normal' | 'fails' | 'unanswered' | { readonly until: Promise<unknown> };

export type RefusalReason = 'paid' | 'pending' | 'no money' | 'no route' | 'expired' | 'failed';

export class PaymentRefused extends Error {
  override readonly name = 'PaymentRefused';
  readonly reason: RefusalReason;

  constructor(reason: RefusalReason) {
    super(reason);
    this.reason = reason;
  }
}

const FIRST_BALANCE_MSAT = 1_000_000_000;
const NODE_KEY = createHash('sha256').update('lightning node').digest();
const BITCOIN = { bech32: 'bc', pubKeyHash: 0, scriptHash: 5, validWitnessVersions: [0, 1] };

/** All Lightning accounts of the sandbox. Each new account starts with some money. */
export function createLedger() {
  const balances = new Map<string, number>();
  const invoices = new Map<string, Invoice>();
  const payments: Payment[] = [];
  const fates: Fate[] = [];
  const listeners = new Set<(invoice: Invoice) => void>();

  const balanceOf = (account: string): number => balances.get(account) ?? FIRST_BALANCE_MSAT;

  function createInvoice(payee: string, { msat, memo, expirySec = 3600 }: Order): Invoice {
    const secret = randomBytes(32);
    const hash = createHash('sha256').update(secret).digest('hex');
    const createdSec = nowSec();
    const request = encode({
      network: BITCOIN,
      millisatoshis: String(msat),
      timestamp: createdSec,
      tags: [
        { tagName: 'payment_hash', data: hash },
        { tagName: 'payment_secret', data: randomBytes(32).toString('hex') },
        typeof memo === 'string'
          ? { tagName: 'description', data: memo }
          : { tagName: 'purpose_commit_hash', data: memo.digest },
        { tagName: 'expire_time', data: expirySec },
      ],
    });
    const invoice: Invoice = {
      bolt11: sign(request, NODE_KEY).paymentRequest ?? '',
      ...{ hash, preimage: secret.toString('hex'), msat, payee },
      memo: typeof memo === 'string' ? memo : '',
      ...{ createdSec, expirySec, settledSec: 0 },
    };
    invoices.set(hash, invoice);
    return invoice;
  }

  /** The account's latest attempt to pay an invoice. */
  const findPayment = (payer: string, hash: string): Payment | undefined =>
    payments.findLast((payment) => payment.payer === payer && payment.hash === hash);

  /** Pays an invoice at most once, like every real node. */
  async function pay(payer: string, bolt11: string): Promise<Invoice> {
    const invoice = [...invoices.values()].find((one) => one.bolt11 === bolt11.toLowerCase());
    if (!invoice) throw new PaymentRefused('no route');
    const { hash, msat, payee } = invoice;
    // Real nodes also check the expiry first, before they look whether the invoice is paid.
    if (invoice.createdSec + invoice.expirySec < nowSec()) throw new PaymentRefused('expired');
    const former = findPayment(payer, hash);
    if (former?.state === 'succeeded') throw new PaymentRefused('paid');
    if (former?.state === 'pending') throw new PaymentRefused('pending');
    if (balanceOf(payer) < msat) throw new PaymentRefused('no money');

    const payment: Payment = { hash, payer, state: 'pending' };
    payments.push(payment);
    const fate = fates.shift() ?? 'normal';
    if (typeof fate === 'object') await fate.until;
    // Another account may have paid the invoice meanwhile.
    if (fate === 'fails' || invoice.settledSec > 0) {
      payment.state = 'failed';
      throw new PaymentRefused('failed');
    }
    payment.state = 'succeeded';
    balances.set(payer, balanceOf(payer) - msat);
    balances.set(payee, balanceOf(payee) + msat);
    invoice.settledSec = nowSec();
    for (const listener of listeners) listener(invoice);
    return fate === 'unanswered' ? new Promise(() => {}) : invoice;
  }

  return {
    balanceOf,
    createInvoice,
    pay,
    /** All attempted payments, the oldest first. */
    payments: payments as readonly Payment[],
    findInvoice: (hash: string) => invoices.get(hash),
    findPayment,
    /** Sets the results of the next payments, in order. */
    decide: (...next: readonly Fate[]) => void fates.push(...next),
    onSettled: (listener: (invoice: Invoice) => void) => void listeners.add(listener),
  };
}

export type Ledger = ReturnType<typeof createLedger>;
