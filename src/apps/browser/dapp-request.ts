import { isRecord, parseJson } from '../../core/parse.ts';
import { isAppPage } from '../../core/web-views/hosts.ts';

/** A request of a page to the wallet. */
export type DappRequest = {
  readonly src: 'dadu';
  readonly rpc: true;
  /** Chosen by the page, and returned unchanged with the answer. */
  readonly id: unknown;
  readonly method: string;
  readonly params: readonly unknown[];
  /** The nonce of the page's web view. */
  readonly n: string;
};

export type DappReply = { readonly result: unknown } | { readonly error: string };

/**
 * Reads a message of a page: a touch, a request, or null if the page may not send it. The sender's address
 * comes from the web view, never from the message itself.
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
