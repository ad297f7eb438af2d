import type { IncomingMessage } from 'node:http';
import type { Exchange } from '../server.ts';

/** The fields of a posted form; null if the request is no form, or comes from a page of another origin. */
export function readForm({ request, body }: Exchange, origin: string): URLSearchParams | null {
  const type = request.headers['content-type']?.split(';')[0];
  const isForm = request.method === 'POST' && type === 'application/x-www-form-urlencoded';
  return isForm && request.headers.origin === origin ? new URLSearchParams(body) : null;
}

export function readCookie(request: IncomingMessage, name: string): string {
  const cookies = (request.headers.cookie ?? '').split(/;\s*/);
  return cookies.find((cookie) => cookie.startsWith(`${name}=`))?.slice(name.length + 1) ?? '';
}

/**
 * A session's cookie. Without `maxAgeSec` it lasts until the browser closes. The sites are shown in frames
 * of the app, and each phone is a page of another domain, so partitioned cookies keep the phones apart.
 */
export function toCookie(name: string, value: string, maxAgeSec?: number): string {
  const age = maxAgeSec === undefined ? '' : ` Max-Age=${maxAgeSec};`;
  return `${name}=${value}; Path=/;${age} HttpOnly; Secure; SameSite=None; Partitioned`;
}
