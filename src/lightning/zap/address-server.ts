import { fetchJson } from '../../core/http.ts';
import { type LnurlPayParams, lnurlpUrlOf, parseLnurlPay } from './lnurl.ts';

const TIMEOUT_MS = 15_000;

/**
 * Asks the server of a Lightning address for its limits; null if it takes no zaps. Rejects if it can't be
 * reached.
 */
export async function askAddressServer(lud16: string): Promise<LnurlPayParams | null> {
  const address = lnurlpUrlOf(lud16);
  return address === null ? null : parseLnurlPay(await getJson(address));
}

export function getJson(address: string): Promise<unknown> {
  const { origin, pathname, search } = new URL(address);
  return fetchJson({ hosts: [origin], path: pathname + search, timeoutMs: TIMEOUT_MS });
}
