import { decodeBolt11 } from '../../core/format/bolt11.ts';
import { cutText } from '../../core/format/cut-text.ts';
import { signPublicEvent, zapRequestTags } from '../../core/nostr/public-event.ts';
import { nowSec } from '../../core/now-sec.ts';
import { fieldsOf } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import type { NwcClient } from '../nwc/nwc-client.ts';
import { type InvoiceEnd, type Payer, payOnce, settleInvoice } from '../pay-once.ts';
import type { PaymentSession } from '../payment-session.ts';
import {
  dropSentInvoice,
  findSentZaps,
  type SentInvoice,
  type UnsentInvoice,
  type ZapTo,
} from '../sent-invoices.ts';
import { askAddressServer, getJson } from './address-server.ts';
import { lnurlEncode, lnurlpUrlOf } from './lnurl.ts';

/** The open wallet and the Lightning wallet that pays. */
export type ZapMeans = PaymentSession & { readonly nwc: NwcClient };

export type ZapInput = ZapMeans &
  ZapTo & {
    readonly amountMsat: number;
    /** The recipient's Lightning address. */
    readonly lud16: string;
    readonly comment?: string;
    /** Set if the user wants another zap, although the result of the former one is unknown. */
    readonly isAnew?: boolean;
  };

export type ZapFailure =
  /**
   * "open": the wallet may still pay. "unsaved": the phone couldn't store the invoice, so nothing was paid.
   */
  | { readonly code: 'no-lud16' | 'offline' | 'lnurl' | 'sign' | 'open' | 'unsaved' }
  | { readonly code: 'bounds'; readonly minMsat: number; readonly maxMsat: number }
  | { readonly code: 'invoice'; readonly reason: string }
  | { readonly code: 'wallet'; readonly walletCode: string; readonly reason: string };

export type ZapResult =
  | { readonly ok: true; readonly preimage: string | null; readonly feesPaidMsat: number | null }
  | { readonly ok: false; readonly failure: ZapFailure };

const ZAP_REQUEST_KIND = 9734;
const LONGEST_COMMENT = 180;

const running = new Map<string, Promise<ZapResult>>();

/**
 * Sends a Lightning tip to a person or for a note. If the result of an earlier zap of the same amount is
 * unknown, that one is finished instead, unless the user wants another one.
 */
export function sendZap(input: ZapInput): Promise<ZapResult> {
  const key = [input.recipientPub, input.noteId, input.amountMsat].join();
  const zap =
    running.get(key) ??
    run(input)
      .catch((error) => fail(error instanceof ZapStop ? error.failure : { code: 'offline' }))
      .finally(() => running.delete(key));
  running.set(key, zap);
  return zap;
}

/** Looks up the open zaps for this person or note, and returns those that were paid. Pays nothing. */
export async function settleZaps(means: ZapMeans, to: ZapTo): Promise<readonly SentInvoice[]> {
  const payer = walletOf(means.nwc);
  const ends = findSentZaps(to).map(async (zap) => {
    const { kind } = await settleInvoice(means, payer, zap);
    return kind === 'paid' ? [zap] : [];
  });
  return (await Promise.all(ends)).flat();
}

class ZapStop extends Error {
  readonly failure: ZapFailure;

  constructor(failure: ZapFailure) {
    super(failure.code);
    this.failure = failure;
  }
}

async function run(input: ZapInput): Promise<ZapResult> {
  const payer = walletOf(input.nwc);
  const former = findSentZaps(input).filter(({ amountMsat }) => amountMsat === input.amountMsat);
  for (const zap of input.isAnew ? [] : former) {
    const isToShown = zap.lud16 === input.lud16;
    const end = await (isToShown ? payOnce(input, payer, zap) : endUnpaid(input, payer, zap));
    // "expired" means that the former zap wasn't paid and never will be. Only then is a new invoice ordered.
    if (end.kind !== 'expired') return readEnd(end);
  }
  const invoice = await orderInvoice(input);
  for (const zap of former) dropSentInvoice(zap);
  return readEnd(await payOnce(input, payer, invoice));
}

/** The recipient has a new address, so the invoice from the old one is only looked up, not paid again. */
async function endUnpaid(input: ZapInput, payer: Payer, zap: SentInvoice): Promise<InvoiceEnd> {
  const fate = await settleInvoice(input, payer, zap);
  if (fate.kind === 'paid') return { ...fate, feesPaidMsat: null };
  return { kind: fate.kind === 'unpaid' ? 'expired' : 'open' };
}

const walletOf = (nwc: NwcClient): Payer => ({
  id: nwc.id,
  isGone: () => nwc.isClosed,
  pay: (bolt11) => nwc.payInvoice(bolt11),
  findPayment: (hash) => nwc.findPayment(hash),
});

function readEnd(end: InvoiceEnd): ZapResult {
  switch (end.kind) {
    case 'paid':
      return { ok: true, preimage: end.preimage, feesPaidMsat: end.feesPaidMsat };
    case 'refused':
      return fail({ code: 'wallet', walletCode: end.error.code, reason: end.error.message });
    case 'expired':
      return fail({ code: 'invoice', reason: 'expired' });
    default:
      return fail({ code: end.kind });
  }
}

/** Orders an invoice for this zap from the recipient's server. */
async function orderInvoice(input: ZapInput): Promise<UnsentInvoice> {
  const { recipientPub, noteId, amountMsat, lud16, comment = '', crypto } = input;
  const address = lnurlpUrlOf(lud16);
  if (!address) throw new ZapStop({ code: 'no-lud16' });
  const server = await askAddressServer(lud16);
  if (!server) throw new ZapStop({ code: 'lnurl' });
  const { callback, minSendable: minMsat, maxSendable: maxMsat, nostrPubkey } = server;
  if (amountMsat < minMsat || amountMsat > maxMsat) {
    throw new ZapStop({ code: 'bounds', minMsat, maxMsat });
  }

  const lnurl = lnurlEncode(address);
  const relays = settings.socialRelays;
  const target = { recipientPub, ...(noteId && { noteId }) };
  const tags = zapRequestTags({ ...target, amountMsat, lnurl, relays });
  const text = cutText(comment, LONGEST_COMMENT);
  const request = await signPublicEvent(crypto, ZAP_REQUEST_KIND, text, tags);
  if (!request) throw new ZapStop({ code: 'sign' });

  const nostr = encodeURIComponent(JSON.stringify(request));
  const query = `amount=${amountMsat}&nostr=${nostr}&lnurl=${lnurl}`;
  const answer = await getJson(`${callback}${callback.includes('?') ? '&' : '?'}${query}`);
  const { pr, reason } = fieldsOf(answer);
  const invoice = readInvoice(pr);
  if (invoice?.msat !== amountMsat) {
    const told = typeof reason === 'string' ? reason : 'no invoice';
    throw new ZapStop({ code: 'invoice', reason: told });
  }
  const { bolt11, paymentHash, timestampSec, expirySec } = invoice;
  return {
    ...{ bolt11, paymentHash, amountMsat, recipientPub, noteId, nostrPubkey, lud16 },
    orderedAtSec: timestampSec,
    // The invoice was created just now, so its lifetime is counted by the phone's clock, even if that is
    // wrong.
    expiresAtSec: nowSec() + expirySec,
  };
}

function readInvoice(text: unknown): ReturnType<typeof decodeBolt11> | null {
  try {
    return decodeBolt11(String(text));
  } catch {
    return null;
  }
}

const fail = (failure: ZapFailure): ZapResult => ({ ok: false, failure });
