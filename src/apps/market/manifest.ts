import { fetchText, HttpError } from '../../core/http.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import { toAmountString } from './decimal.ts';
import { normalizeCheckoutUrl } from './payment-link.ts';

/** A payment that the pay service expects. */
export type CheckoutManifest = {
  readonly transactionId: number;
  /** In whole units, as plain digits. */
  readonly amount: string;
  /** The service's asset code in lower case, such as "eth" or "usdc_base". */
  readonly assetCode: string;
  /** The service's own names for the network and the currency; may be empty. */
  readonly network: string;
  readonly currency: string;
  readonly payTo: string;
  readonly sourceUrl: string;
};

const PAYMENT_REQUIRED = 402;

/** Loads the terms of a payment link; null if it isn't one or the service can't be reached. */
export async function fetchCheckoutManifest(text: string): Promise<CheckoutManifest | null> {
  const link = normalizeCheckoutUrl(text);
  if (!link) return null;
  const { pathname, searchParams } = new URL(link.url);
  searchParams.set('agent', '1');
  try {
    const body = await fetchText({
      hosts: [settings.payOrigin],
      path: `${pathname}?${searchParams}`,
      headers: { Accept: 'application/json' },
    }).catch((error: unknown) => {
      // 402 (Payment Required) is the normal answer for an unpaid link.
      if (error instanceof HttpError && error.status === PAYMENT_REQUIRED) return error.body;
      throw error;
    });
    return parseCheckoutBody(body, link.url);
  } catch {
    return null;
  }
}

/** Null unless the answer names exactly one amount, asset and recipient. */
export function parseCheckoutBody(body: string, sourceUrl: string): CheckoutManifest | null {
  const answer = parseJson(body);
  if (!isRecord(answer) || answer.success !== true || !isRecord(answer.response)) return null;
  const { transaction_id, amount, cryptocurrency, pay_to, network, currency } = answer.response;
  const plainAmount = toAmountString(amount);
  if (typeof transaction_id !== 'number' || plainAmount === null) return null;
  if (typeof cryptocurrency !== 'string' || cryptocurrency === '') return null;
  if (typeof pay_to !== 'string' || pay_to === '') return null;
  return {
    transactionId: transaction_id,
    amount: plainAmount,
    assetCode: cryptocurrency.toLowerCase(),
    network: typeof network === 'string' ? network : '',
    currency: typeof currency === 'string' ? currency : '',
    payTo: pay_to,
    sourceUrl,
  };
}
