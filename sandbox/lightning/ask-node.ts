import { X509Certificate } from 'node:crypto';
import { type IncomingMessage, request as requestHttp } from 'node:http';
import { type RequestOptions, request as requestHttps } from 'node:https';
import { text } from 'node:stream/consumers';
import { LND_PATH, type LndFailure, type LndRequest } from '../../src/platform/lnd/lnd-http.ts';
import { comesFromApp } from '../forwarder.ts';
import { type Exchange, type Handler, sendJson, sendText } from '../server.ts';

/** The paths that the app uses. A proxy's path may precede them. */
const PATHS =
  /\/v1\/(getinfo|balance\/channels|invoices|invoice\/[0-9a-f]{64}|channels\/transactions|payreq\/[^/]+)$|\/v2\/(invoices\/lookup\/[0-9a-f]{64}|router\/(send|track\/[\w=-]+))$/;
/**
 * The answer for this path is a stream that lasts until the payment ends. Its first line has the current
 * state.
 */
const STREAM = /\/v2\/router\/track\//;
const LONGEST_TIMEOUT_MS = 10 * 60_000;

/**
 * Forwards the app's requests to the user's Lightning node. Only the app's own pages may use it. Unlike the
 * general forwarder it reaches private addresses, because the node may be in the user's home, but only the
 * paths of LND.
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
  // Without TLS there is no certificate to check, and the macaroon would be sent unencrypted.
  if (!isSecure && certificate !== null) return { failure: 'other certificate' };
  let wasSent = false;
  try {
    const options: RequestOptions = {
      method: method === 'POST' ? 'POST' : 'GET',
      headers: pick(headers, ['Content-Type', 'Grpc-Metadata-macaroon']),
      signal: AbortSignal.timeout(Math.min(timeoutMs, LONGEST_TIMEOUT_MS)),
      // Always a new connection, because the certificate isn't checked again on a reused one.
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

/** Reads the first line. Leaving the loop closes the connection. */
async function readLine(answer: IncomingMessage): Promise<string> {
  let read = '';
  for await (const part of answer.setEncoding('utf8')) {
    read += part;
    if (read.includes('\n')) break;
  }
  return read.split('\n')[0] ?? '';
}

const OTHER_CERTIFICATE = Object.assign(new Error('another certificate'), { code: 'OTHER_CERT' });

/** Accepts only this certificate. It is checked before any header is sent. */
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
