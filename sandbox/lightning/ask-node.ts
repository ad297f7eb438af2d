import { X509Certificate } from 'node:crypto';
import { type IncomingMessage, request as requestHttp } from 'node:http';
import { type RequestOptions, request as requestHttps } from 'node:https';
import { text } from 'node:stream/consumers';
import { LND_PATH, type LndFailure, type LndRequest } from '../../src/platform/lnd/lnd-http.ts';
import { comesFromApp } from '../forwarder.ts';
import { type Exchange, type Handler, sendJson, sendText } from '../server.ts';

/** All that the app asks of a node; in front of it may stand the path of a proxy. */
const PATHS =
  /\/v1\/(getinfo|balance\/channels|invoices|invoice\/[0-9a-f]{64}|channels\/transactions|payreq\/[^/]+)$|\/v2\/(invoices\/lookup\/[0-9a-f]{64}|router\/(send|track\/[\w=-]+))$/;
/** Its answer goes on until the payment ends; its first line tells how it is now. */
const STREAM = /\/v2\/router\/track\//;
const LONGEST_TIMEOUT_MS = 10 * 60_000;

/**
 * Asks the user's Lightning node for the app, whose own pages alone may come with that. The node may stand in the
 * user's home: unlike the forwarder, this reaches private addresses, but only the paths that nodes have.
 */
export const withNodes =
  (app: Handler, appHost: string): Handler =>
  async (exchange) => {
    const { request, response, url, body } = exchange;
    if (url.pathname !== LND_PATH) return app(exchange);
    if (request.method !== 'POST' || !comesFromApp(exchange, appHost)) {
      return sendText(response, 403, 'forbidden');
    }
    const order = JSON.parse(body) as LndRequest;
    const target = URL.canParse(order.url) ? new URL(order.url) : null;
    if (!target || !/^https?:$/.test(target.protocol)) {
      return sendJson(response, { failure: 'unreachable' });
    }
    if (!PATHS.test(target.pathname)) return sendText(response, 403, 'path not allowed');
    sendJson(response, await askNode(target, order, response));
  };

type Answer = { readonly status: number; readonly body: string } | { readonly failure: LndFailure };

async function askNode(
  target: URL,
  { method, headers, body, certificate, timeoutMs }: LndRequest,
  page: Exchange['response'],
): Promise<Answer> {
  const isSecure = target.protocol === 'https:';
  // Without TLS nobody proves anything, and the macaroon would lie open on the way.
  if (!isSecure && certificate !== null) return { failure: 'other certificate' };
  let wasSent = false;
  try {
    const options: RequestOptions = {
      method: method === 'POST' ? 'POST' : 'GET',
      headers: pick(headers, ['Content-Type', 'Grpc-Metadata-macaroon']),
      signal: AbortSignal.timeout(Math.min(timeoutMs, LONGEST_TIMEOUT_MS)),
      // A connection of its own: on a reused one nobody would look at the certificate.
      agent: false,
      ...(certificate !== null && pinTo(certificate)),
    };
    const call = (isSecure ? requestHttps : requestHttp)(target, options);
    page.on('close', () => call.destroy());
    call.once('socket', (socket) =>
      socket.once(isSecure ? 'secureConnect' : 'connect', () => {
        wasSent = true;
      }),
    );
    const answer = await new Promise<IncomingMessage>((resolve, reject) => {
      call
        .once('response', resolve)
        .once('error', reject)
        .end(body ?? undefined);
    });
    const read = STREAM.test(target.pathname) ? readLine : text;
    return { status: answer.statusCode ?? 0, body: await read(answer) };
  } catch (error) {
    if (wasSent) return { failure: 'silent' };
    if (!isAboutCertificate(error)) return { failure: 'unreachable' };
    return { failure: certificate === null ? 'unknown certificate' : 'other certificate' };
  }
}

/** Leaving the loop ends the connection. */
async function readLine(answer: IncomingMessage): Promise<string> {
  let read = '';
  for await (const part of answer.setEncoding('utf8')) {
    read += part;
    if (read.includes('\n')) break;
  }
  return read.split('\n')[0] ?? '';
}

const OTHER_CERTIFICATE = Object.assign(new Error('another certificate'), { code: 'OTHER_CERT' });

/** Before a single header leaves, the node has proved that it owns this certificate. */
function pinTo(certificate: string): RequestOptions {
  const { raw } = new X509Certificate(certificate);
  return {
    ca: certificate,
    checkServerIdentity: (_, shown) => (raw.equals(shown.raw) ? undefined : OTHER_CERTIFICATE),
  };
}

const isAboutCertificate = (error: unknown): boolean =>
  /CERT|SIGNATURE|PEM/.test((error as NodeJS.ErrnoException).code ?? '');

const pick = (headers: Readonly<Record<string, string>>, names: readonly string[]) =>
  Object.fromEntries(names.flatMap((name) => (headers[name] ? [[name, headers[name]]] : [])));
