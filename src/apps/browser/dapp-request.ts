import { isRecord, parseJson } from '../../core/parse.ts';
import { isAppPage } from '../../core/web-views/hosts.ts';

/** What a page asks of the wallet. */
export type DappRequest = {
  readonly src: 'dadu';
  readonly rpc: true;
  /** The page's own, given back as it came. */
  readonly id: unknown;
  readonly method: string;
  readonly params: readonly unknown[];
  /** The nonce of the web view that the page stands in. */
  readonly n: string;
};

export type DappReply = { readonly result: unknown } | { readonly error: string };

/**
 * A page's message: a touch, a request, or null for what nobody may say. Where it comes from is the web
 * view's word, never its own.
 */
export function readPageMessage(
  text: string,
  url: string,
  nonce: string,
): 'poke' | DappRequest | null {
  const message = parseJson(text);
  if (!isRecord(message) || !isAppPage(url)) return null;
  if (message.daduPoke === true) return 'poke';
  const { src, rpc, id, method, params, n } = message;
  if (src !== 'dadu' || !rpc || n !== nonce) return null;
  const list = Array.isArray(params) ? params : [];
  return { src, rpc: true, id, method: String(method), params: list, n: nonce };
}
