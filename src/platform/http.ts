import { settings } from '../settings.ts';
import { parseUrl } from './parse-url.ts';

/** The phone's HTTP client, with the signature of `fetch`. It rejects if no answer arrives. */
export type HttpClient = (url: string, init?: RequestInit) => Promise<Response>;
export type SocketFactory = (url: string) => WebSocket;

/** The local server sets this header when it couldn't reach the host itself. */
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
 * Maps "https://" and "wss://" addresses of the sandbox to its real port, because the sandbox has no TLS.
 * An invalid address stays as it is and fails to load.
 */
export function reachable(url: string): string {
  const isSandbox = /^(https|wss):\/\/[^/:?#]+\.localhost(?=[/?#]|$)/.test(url);
  const address = isSandbox && parseUrl(url.replace(/^(http|ws)s/, '$1'));
  if (!address) return url;
  address.port = globalThis.location?.port ?? '';
  return address.href;
}

export function replaceHttpClient(next: HttpClient): void {
  client = next;
}

export function replaceWebSocket(next: SocketFactory): void {
  openSocket = next;
}
