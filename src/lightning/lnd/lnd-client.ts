import { b64decodeBytes, b64encode, bytesToHex, hexToBytes } from '../../core/bytes.ts';
import { cutText } from '../../core/format/cut-text.ts';
import { fieldsOf, isFilled, isRecord } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import { PAYMENT_FAILED, readPaymentRefusal } from '../ln-rail-error.ts';
import type { PaymentFate } from '../pay-once.ts';
import { callNode, type Fields, LndError } from './call-node.ts';
import type { LndNode } from './lnd-store.ts';

type LndPayment = {
  readonly preimageHex: string | null;
  readonly paymentHashHex: string | null;
};

/** LND's reasons for a failed payment, and the texts for the user. */
const FAILURES: Readonly<Record<string, string>> = en({
  FAILURE_REASON_TIMEOUT: 'No way to the payee was found in time.',
  FAILURE_REASON_NO_ROUTE: 'There is no way to the payee.',
  FAILURE_REASON_INCORRECT_PAYMENT_DETAILS: 'The payee refused the payment.',
  FAILURE_REASON_INSUFFICIENT_BALANCE: 'Your node does not have enough balance.',
});
const FAILED = en('The payment failed.');
/** An answer without a result doesn't prove that the payment succeeded or failed. */
const NO_END = ['the node named no end', 'WALLET', true] as const;

const LONGEST_MEMO = 140;
const SHORTEST_EXPIRY_SEC = 60;
/** How much longer the phone waits for a payment than the node's own time limit. */
const PAYMENT_GRACE_MS = 15_000;

export async function lndGetInfo(node: LndNode) {
  const { alias, version, identity_pubkey, synced_to_chain } = await callNode(node, '/v1/getinfo');
  return {
    alias: readText(alias),
    version: readText(version),
    identityPubkey: readText(identity_pubkey),
    syncedToChain: synced_to_chain === true,
  };
}

/**
 * The node's name; null if the macaroon may only handle invoices. The node's refusal still proves that the
 * macaroon belongs to it.
 */
export async function lndGetName(node: LndNode): Promise<string | null> {
  try {
    return (await lndGetInfo(node)).alias;
  } catch (error) {
    if (error instanceof LndError && error.refusal?.text === 'permission denied') return null;
    throw error;
  }
}

/** The amounts that the node's channels can send and receive. */
export async function lndGetBalances(node: LndNode) {
  const { local_balance, remote_balance } = await callNode(node, '/v1/balance/channels');
  return { localMsat: readMsat(local_balance), remoteMsat: readMsat(remote_balance) };
}

export async function lndCreateInvoice(
  node: LndNode,
  amountMsat: number,
  memo: string,
  expirySec: number,
) {
  if (!Number.isSafeInteger(amountMsat) || amountMsat <= 0) {
    throw new LndError('amount must be whole millisatoshis');
  }
  const order = {
    value_msat: amountMsat,
    memo: cutText(memo, LONGEST_MEMO),
    expiry: Math.max(SHORTEST_EXPIRY_SEC, Math.round(expirySec)),
    private: true,
  };
  const { payment_request, r_hash } = await inEitherForm(node, 'create', {
    first: () => callNode(node, '/v1/invoices', { value: Math.ceil(amountMsat / 1000), ...order }),
    isRefused: ({ text }) => text.includes('sat and msat arguments are mutually exclusive'),
    second: () => callNode(node, '/v1/invoices', order),
  });
  if (!readText(payment_request) || typeof r_hash !== 'string') {
    throw new LndError('node returned no invoice');
  }
  return { bolt11: String(payment_request), rHashHex: rHashToHex(r_hash) };
}

export async function lndLookupInvoice(node: LndNode, hashHex: string) {
  if (!/^[0-9a-f]{64}$/.test(hashHex)) throw new LndError('bad payment hash');
  const found = await inEitherForm(node, 'look up', {
    first: () => callNode(node, `/v2/invoices/lookup/${hashHex}`),
    isRefused: ({ status }) => status === 404,
    second: () => callNode(node, `/v1/invoice/${hashHex}`),
  });
  const state = String(found.state ?? 'OPEN');
  const preimage = readText(found.payment_preimage) ?? readText(found.r_preimage);
  return {
    state,
    settled: state === 'SETTLED',
    ...(preimage !== null && { preimage: rHashToHex(preimage) }),
  };
}

/** Pays an invoice. Resolves also if an earlier call has already paid it. */
export async function lndPayInvoice(
  node: LndNode,
  bolt11: string,
  feeLimitSat: number,
  timeoutSec = 60,
): Promise<LndPayment> {
  const order = {
    payment_request: bolt11,
    fee_limit_sat: Math.max(1, Math.round(feeLimitSat)),
    timeout_seconds: timeoutSec,
  };
  const pay = (path: string, fields: Fields) =>
    callNode(node, path, fields, timeoutSec * 1000 + PAYMENT_GRACE_MS);
  try {
    return await inEitherForm(node, 'pay', {
      first: async () => readPayment(await pay('/v1/channels/transactions', order)),
      isRefused: ({ status, text }) =>
        status === 404 || (status === 400 && text.includes('unknown field')),
      second: async () =>
        readSentPayment(await pay('/v2/router/send', { ...order, no_inflight_updates: true })),
    });
  } catch (error) {
    if (!(error instanceof LndError)) throw error;
    const end = readPaymentRefusal(error.refusal?.text || error.message);
    if (end === 'paid') return { preimageHex: null, paymentHashHex: null };
    throw end === 'pending' ? new LndError(error.message, error.code, true) : error;
  }
}

/** The state of an invoice that the node was asked to pay. */
export async function lndFindPayment(node: LndNode, hashHex: string): Promise<PaymentFate> {
  // The first record of the stream is the current state. Later ones may take days.
  const hash = b64encode(hexToBytes(hashHex)).replaceAll('+', '-').replaceAll('/', '_');
  try {
    const { result } = await callNode(node, `/v2/router/track/${hash}`);
    const { status, payment_preimage, payment_request } = fieldsOf(result);
    if (status === 'SUCCEEDED') {
      const bolt11 = readText(payment_request) ?? undefined;
      return { kind: 'paid', preimage: readHash(payment_preimage), bolt11 };
    }
    if (status === 'FAILED') return { kind: 'unpaid' };
    if (status === 'IN_FLIGHT' || status === 'INITIATED') return { kind: 'pending' };
  } catch (error) {
    const text = error instanceof LndError ? (error.refusal?.text ?? '') : '';
    if (text.includes("payment isn't initiated")) return { kind: 'unpaid' };
  }
  return { kind: 'unknown' };
}

export async function lndDecodePayReq(node: LndNode, bolt11: string) {
  const found = await callNode(node, `/v1/payreq/${encodeURIComponent(bolt11)}`);
  const { num_msat = 0, timestamp, expiry, description, payment_hash = '' } = found;
  const msat = Math.round(Number(num_msat));
  if (!Number.isFinite(msat)) throw new LndError('bad payreq decode');
  return {
    msat,
    description: readText(description),
    paymentHashHex: String(payment_hash).toLowerCase(),
    expirySec: Number(expiry) > 0 && Number(timestamp) > 0 ? Number(expiry) : null,
  };
}

/** Reads a hash or preimage. Nodes write them in hex, base64 or URL-safe base64. */
export function rHashToHex(text: string): string {
  if (/^[0-9a-f]{64}$/i.test(text)) return text.toLowerCase();
  try {
    const bytes = b64decodeBytes(text.replaceAll('-', '+').replaceAll('_', '/'));
    if (bytes.length === 32) return bytesToHex(bytes);
  } catch {
    // Invalid base64 is handled like a wrong length.
  }
  throw new LndError('bad r_hash from node');
}

type Forms<T> = {
  readonly first: () => Promise<T>;
  /** True if the node refused the form of the request, and therefore did nothing. */
  readonly isRefused: (refusal: NonNullable<LndError['refusal']>) => boolean;
  readonly second: () => Promise<T>;
};

/** For each node, the calls whose first form it refuses. They are then sent in the second form only. */
const secondForms = new WeakMap<LndNode, Set<string>>();

/** Tries both forms of a call, because versions of LND differ. */
async function inEitherForm<T>(node: LndNode, call: string, forms: Forms<T>): Promise<T> {
  const known = secondForms.get(node) ?? new Set();
  if (!known.has(call)) {
    try {
      return await forms.first();
    } catch (error) {
      const refusal = error instanceof LndError ? error.refusal : null;
      if (!refusal || !forms.isRefused(refusal)) throw error;
    }
  }
  const result = await forms.second();
  secondForms.set(node, known.add(call));
  return result;
}

function readPayment({ payment_error, payment_preimage, payment_hash }: Fields): LndPayment {
  if (readText(payment_error)) throw new LndError(String(payment_error));
  if (!readText(payment_preimage) && !readText(payment_hash)) throw new LndError(...NO_END);
  return { preimageHex: readHash(payment_preimage), paymentHashHex: readHash(payment_hash) };
}

function readSentPayment({ result, error }: Fields): LndPayment {
  if (isRecord(error)) throw new LndError(String(error.message));
  const { status, failure_reason, ...payment } = fieldsOf(result);
  if (status === 'SUCCEEDED') return readPayment(payment);
  if (status === 'FAILED') {
    throw new LndError(FAILURES[String(failure_reason)] ?? FAILED, PAYMENT_FAILED);
  }
  throw new LndError(...NO_END);
}

const readText = (value: unknown): string | null => (isFilled(value) ? value : null);

/** An unreadable hash becomes null. An error would make a successful payment look failed. */
function readHash(value: unknown): string | null {
  try {
    return rHashToHex(String(value ?? ''));
  } catch {
    return null;
  }
}

function readMsat(balance: unknown): number {
  if (!isRecord(balance)) return 0;
  const msat = Math.round(Number(balance.msat ?? Number(balance.sat ?? 0) * 1000));
  if (!Number.isFinite(msat)) throw new LndError('bad balance response');
  return msat;
}
