import { fetchJson } from '../core/http.ts';
import { fieldsOf } from '../core/parse.ts';
import { settings } from '../settings.ts';
import { isTxid } from './utxo/answers.ts';

/** The proxy of the app's maker. Without one, every call fails at once, and the next provider is asked. */
const HOSTS = settings.chainProxyOrigin === '' ? [] : [settings.chainProxyOrigin];

export const readFromProxy = (path: string): Promise<unknown> =>
  fetchJson({ hosts: HOSTS, path, timeoutMs: 12_000, retries: 1, minSpacingMs: 300 });

/**
 * Broadcasts through the proxy, as the first attempt for `offerInTurn`. The list is empty without a proxy,
 * so that `offerInTurn` doesn't count it as a provider that didn't answer.
 */
export const offersToProxy = (path: string, rawHex: string): readonly (() => Promise<string>)[] =>
  HOSTS.map(() => () => postToProxy(path, rawHex));

/** Broadcasts a signed transaction and returns its id. It doesn't wait in the queue for reads. */
async function postToProxy(path: string, rawHex: string): Promise<string> {
  const answer = await fetchJson({
    hosts: HOSTS,
    path,
    method: 'POST',
    headers: { 'Content-Type': 'text/plain' },
    body: rawHex,
    timeoutMs: 15_000,
  });
  const { txid } = fieldsOf(answer);
  if (isTxid(txid)) return txid;
  throw new Error('chain proxy: no txid');
}
