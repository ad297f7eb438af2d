import type { IncomingMessage } from 'node:http';
import type { Exchange } from '../server.ts';

/** The fields of a posted form; null unless the request is one, sent by a page of this origin. */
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
 * A session's cookie, by default until the browser closes. The sites stand in frames of the app, and each
 * phone is a page of another domain: partitioned, the one browser keeps the cookies of each phone apart.
 */
export function toCookie(name: string, value: string, maxAgeSec?: number): string {
  const age = maxAgeSec === undefined ? '' : ` Max-Age=${maxAgeSec};`;
  return `${name}=${value}; Path=/;${age} HttpOnly; Secure; SameSite=None; Partitioned`;
}
