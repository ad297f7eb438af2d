import { decodeBolt11 } from '../../core/format/bolt11.ts';
import { cutText } from '../../core/format/cut-text.ts';
import { fetchJson } from '../../core/http.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { signPublicEvent, zapRequestTags } from '../../core/nostr/public-event.ts';
import { isRecord } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import type { NwcClient } from '../nwc/nwc-client.ts';
import { NwcError } from '../nwc/nwc-requests.ts';
import { lnurlEncode, lnurlpUrlOf, parseLnurlPay } from './lnurl.ts';
import {
  dropZapInvoice,
  findZapInvoice,
  keepZapInvoice,
  type ZapGoal,
  type ZapInvoice,
} from './zap-invoices.ts';

export type ZapInput = ZapGoal & {
  readonly crypto: ChatCrypto;
  readonly nwc: NwcClient;
  /** True once this phone has noted the invoice for good. */
  readonly saved: () => Promise<boolean>;
  /** The recipient's Lightning address. */
  readonly lud16: string;
  readonly comment?: string;
};

export type ZapFailure =
  /** "open": the wallet may still pay it. "unsaved": nothing was paid. */
  | { readonly code: 'no-lud16' | 'offline' | 'lnurl' | 'sign' | 'open' | 'unsaved' }
  | { readonly code: 'bounds'; readonly minMsat: number; readonly maxMsat: number }
  | { readonly code: 'invoice'; readonly reason: string }
  | { readonly code: 'wallet'; readonly walletCode: string; readonly reason: string };

export type ZapResult =
  | { readonly ok: true; readonly preimage: string | null; readonly feesPaidMsat: number | null }
  | { readonly ok: false; readonly failure: ZapFailure };

const ZAP_REQUEST_KIND = 9734;
const LONGEST_COMMENT = 180;
const HTTP_TIMEOUT_MS = 15_000;

/** After these codes of NIP-47 a payment that was asked for earlier may still have been made. */
const OTHER_REFUSALS: readonly string[] = [
  'INSUFFICIENT_BALANCE',
  'NOT_IMPLEMENTED',
  'QUOTA_EXCEEDED',
  'RATE_LIMITED',
  'RESTRICTED',
  'UNAUTHORIZED',
  'UNSUPPORTED_ENCRYPTION',
];

const running = new Map<string, Promise<ZapResult>>();

/**
 * Pays a Lightning tip for a person or a note, and never twice: whoever asks for the same again hears how it goes on
 * with the invoice that the wallet has already got.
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

class ZapStop extends Error {
  readonly failure: ZapFailure;

  constructor(failure: ZapFailure) {
    super(failure.code);
    this.failure = failure;
  }
}

async function run(input: ZapInput): Promise<ZapResult> {
  const former = findZapInvoice(input);
  if (former) {
    const end = await lookUp(input.nwc, former);
    if (end === 'pending') return fail({ code: 'open' });
    if (end === 'unknown') {
      const result = await pay(input.nwc, former);
      if (!isExpired(former) || !isAboutInvoice(result) || input.nwc.isClosed) return result;
    }
    dropZapInvoice(former);
    if (typeof end === 'object') return { ok: true, ...end };
  }
  const invoice = await orderInvoice(input);
  // Disconnected meanwhile, perhaps because the wallet was erased: nothing of it may be stored again.
  if (input.nwc.isClosed) {
    return fail({ code: 'wallet', walletCode: 'INTERNAL', reason: 'connection closed' });
  }
  keepZapInvoice(invoice);
  if (!(await input.saved())) {
    dropZapInvoice(invoice);
    return fail({ code: 'unsaved' });
  }
  return pay(input.nwc, invoice);
}

type Payment = Awaited<ReturnType<NwcClient['payInvoice']>>;

/** Whether the wallet has refused the invoice itself, not the app or the amount. */
const isAboutInvoice = (result: ZapResult): boolean =>
  !result.ok &&
  result.failure.code === 'wallet' &&
  !OTHER_REFUSALS.includes(result.failure.walletCode);

const isExpired = ({ expiresAtSec }: ZapInvoice): boolean => expiresAtSec < Date.now() / 1000;

/**
 * What became of an invoice. "unknown": many wallets only look up what they receive. They can be asked to pay it again,
 * because they pay none twice; also after it has expired, when they say whether they had paid it.
 */
async function lookUp(
  nwc: NwcClient,
  { paymentHash }: ZapInvoice,
): Promise<Payment | 'pending' | 'failed' | 'unknown'> {
  try {
    const { settled, state, isOwn, preimage } = await nwc.lookupInvoice(paymentHash);
    if (settled) return { preimage, feesPaidMsat: null };
    if (state === 'failed') return 'failed';
    if (state === 'pending' && !isOwn) return 'pending';
  } catch {
    // Some wallets don't even answer this question.
  }
  return 'unknown';
}

async function pay(nwc: NwcClient, invoice: ZapInvoice): Promise<ZapResult> {
  try {
    const payment = await nwc.payInvoice(invoice.bolt11);
    dropZapInvoice(invoice);
    return { ok: true, ...payment };
  } catch (error) {
    // Also after a refusal the invoice stays, until the wallet says that its payment has failed.
    if (!(error instanceof NwcError)) throw error;
    if (error.isOpen) return fail({ code: 'open' });
    return fail({ code: 'wallet', walletCode: error.code, reason: error.message });
  }
}

/** An invoice for exactly this zap, from the recipient's server. */
async function orderInvoice(input: ZapInput): Promise<ZapInvoice> {
  const { recipientPub, noteId, amountMsat, lud16, comment = '', crypto } = input;
  const address = lnurlpUrlOf(lud16);
  if (!address) throw new ZapStop({ code: 'no-lud16' });
  const server = parseLnurlPay(await getJson(address));
  if (!server) throw new ZapStop({ code: 'lnurl' });
  const { callback, minSendable: minMsat, maxSendable: maxMsat } = server;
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
  const { pr, reason } = isRecord(answer) ? answer : {};
  const invoice = readInvoice(pr);
  if (invoice?.msat !== amountMsat) {
    const told = typeof reason === 'string' ? reason : 'no invoice';
    throw new ZapStop({ code: 'invoice', reason: told });
  }
  const { bolt11, paymentHash, timestampSec, expirySec } = invoice;
  const expiresAtSec = timestampSec + expirySec;
  return { recipientPub, noteId, amountMsat, bolt11, paymentHash, expiresAtSec };
}

function readInvoice(text: unknown): ReturnType<typeof decodeBolt11> | null {
  try {
    return decodeBolt11(String(text));
  } catch {
    return null;
  }
}

function getJson(address: string): Promise<unknown> {
  const { origin, pathname, search } = new URL(address);
  return fetchJson({ hosts: [origin], path: pathname + search, timeoutMs: HTTP_TIMEOUT_MS });
}

const fail = (failure: ZapFailure): ZapResult => ({ ok: false, failure });
