/*
 * Turns an action and its parameters into a query string and sends it to the app's proxy through
 * `askService`, with the timeout and retries that the caller chose.
 */
import type { FetchOptions } from '../../core/http.ts';
import { settings } from '../../settings.ts';
import { askService } from '../ask-service.ts';

type Query = Readonly<Record<string, string | number | undefined>>;
type Limits = Required<Pick<FetchOptions, 'timeoutMs' | 'retries'>>;

/** Undefined fields are left out of the request. */
export function askProxy(action: string, query: Query, limits: Limits): Promise<unknown> {
  const fields = Object.entries({ action, ...query }).filter(([, value]) => value !== undefined);
  // Only values are encoded, so names must be plain words.
  const path = fields.map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`);
  return askService({ ...limits, hosts: PROXY, path: `?${path.join('&')}` });
}

export const PROXY: readonly string[] = [`${settings.swapProxyOrigin}/dex-proxy`];
