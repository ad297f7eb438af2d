import { fetchJson } from '../core/http.ts';
import { fieldsOf } from '../core/parse.ts';
import { settings } from '../settings.ts';
import { isTxid } from './utxo/answers.ts';

/** The maker's chain proxy. Without one every call fails at once, and the next provider is asked. */
const HOSTS = settings.chainProxyOrigin === '' ? [] : [settings.chainProxyOrigin];

export const readFromProxy = (path: string): Promise<unknown> =>
  fetchJson({ hosts: HOSTS, path, timeoutMs: 12_000, retries: 1, minSpacingMs: 300 });

/** For `offerInTurn`: where there is no proxy, none was silent either. */
export const offersToProxy = (path: string, rawHex: string): readonly (() => Promise<string>)[] =>
  HOSTS.map(() => () => postToProxy(path, rawHex));

/** Hands over a signed transaction, past the line in which reads wait, and gives its id. */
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
