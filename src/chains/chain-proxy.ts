import { fetchJson } from '../core/http.ts';
import { fieldsOf } from '../core/parse.ts';
import { settings } from '../settings.ts';
import { isTxid } from './utxo/answers.ts';

/** The maker's chain proxy. Without one, every call fails at once, and the next provider is asked. */
const HOSTS = settings.chainProxyOrigin === '' ? [] : [settings.chainProxyOrigin];

export const readFromProxy = (path: string): Promise<unknown> =>
  fetchJson({ hosts: HOSTS, path, timeoutMs: 12_000, retries: 1, minSpacingMs: 300 });

/**
 * The proxy's offer for `offerInTurn`. It is empty without a proxy, so that this doesn't count as a silent
 * provider.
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
