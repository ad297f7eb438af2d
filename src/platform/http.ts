import { settings } from '../settings.ts';

/** The phone's HTTP client, in the shape of `fetch`: it rejects when no answer came. */
export type HttpClient = (url: string, init?: RequestInit) => Promise<Response>;
export type SocketFactory = (url: string) => WebSocket;

/** Set by the local server on an answer of its own, when the host could not be reached. */
export const FORWARD_FAILED_HEADER = 'x-forward-failed';

let client: HttpClient = (url, init) => fetch(url, init);
let openSocket: SocketFactory = (url) => new WebSocket(url);

export async function httpRequest(url: string, init?: RequestInit): Promise<Response> {
  const { host, pathname, search } = new URL(url);
  if (!settings.forwardedHosts.includes(host)) return client(reachable(url), init);
  const response = await client(`/forward/${host}${pathname}${search}`, init);
  if (response.headers.has(FORWARD_FAILED_HEADER)) throw new TypeError('Failed to fetch');
  return response;
}

export const openWebSocket: SocketFactory = (url) => openSocket(reachable(url));

/**
 * The sandbox answers to "https://" and "wss://" names without TLS, at the page's own port. Strangers write what only
 * begins like an address: it stays as it is, and can't be loaded.
 */
export function reachable(url: string): string {
  const isSandbox = /^(https|wss):\/\/[^/:?#]+\.localhost(?=[/?#]|$)/.test(url);
  if (!isSandbox || !URL.canParse(url)) return url;
  const address = new URL(url.replace(/^(http|ws)s/, '$1'));
  address.port = globalThis.location?.port ?? '';
  return address.href;
}

export function replaceHttpClient(next: HttpClient): void {
  client = next;
}

export function replaceWebSocket(next: SocketFactory): void {
  openSocket = next;
}
