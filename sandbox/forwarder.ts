import { lookup } from 'node:dns';
import { type RequestOptions, request as requestHttps } from 'node:https';
import { BlockList, isIP } from 'node:net';
import { FORWARD_FAILED_HEADER } from '../src/platform/http.ts';
import { type Exchange, type Handler, sendText } from './server.ts';

const TIMEOUT_MS = 30_000;

/** Addresses of this machine and of private networks, to which nothing is forwarded. */
const closed = new BlockList();
for (const [net, prefix] of [
  ['0.0.0.0', 8],
  ['10.0.0.0', 8],
  ['100.64.0.0', 10],
  ['127.0.0.0', 8],
  ['169.254.0.0', 16],
  ['172.16.0.0', 12],
  ['192.0.0.0', 24],
  ['192.168.0.0', 16],
  ['198.18.0.0', 15],
  ['224.0.0.0', 3],
] as const) {
  closed.addSubnet(net, prefix, 'ipv4');
}

/**
 * Only global unicast addresses are allowed, without NAT64 and without the two IPv6 forms that embed an
 * IPv4 address.
 */
export function isPublicAddress(address: string): boolean {
  if (isIP(address) === 4) return !closed.check(address, 'ipv4');
  return /^[23][0-9a-f]{3}:/i.test(address) && !/^2002:|^2001:0?:/i.test(address);
}

/**
 * Forwards requests to public services that don't send CORS headers. It takes GET and POST to
 * "/forward/<host>/<path>", only for hosts that the settings name, and only from the app's own pages.
 */
export function forwardTo(hosts: readonly string[], appHost: string): Handler {
  return async (exchange) => {
    const { request, response, url } = exchange;
    const [, , host = '', ...path] = url.pathname.split('/');
    if (!comesFromApp(exchange, appHost)) return sendText(response, 403, 'forbidden');
    if (!hosts.includes(host)) return sendText(response, 403, 'host not allowed');
    if (request.method !== 'GET' && request.method !== 'POST') return sendText(response, 405, '');
    await forward(exchange, host, `/${path.join('/')}${url.search}`);
  };
}

/**
 * A same-origin GET has no Origin header, so Sec-Fetch-Site, which only the browser can set, counts as
 * well.
 */
export function comesFromApp({ request, url }: Exchange, appHost: string): boolean {
  const { origin } = request.headers;
  return (
    url.hostname === appHost &&
    request.headers['sec-fetch-site'] === 'same-origin' &&
    (origin === undefined || origin === url.origin)
  );
}

function forward({ request, response, body }: Exchange, host: string, path: string): Promise<void> {
  const headers: Record<string, string> = { accept: '*/*' };
  // Many public hosts refuse requests without a user agent.
  for (const name of ['content-type', 'user-agent'] as const) {
    const value = request.headers[name];
    if (value) headers[name] = value;
  }
  return new Promise((resolve) => {
    const fail = () => {
      if (response.headersSent) response.destroy();
      else response.writeHead(502, { [FORWARD_FAILED_HEADER]: '1' }).end();
      resolve();
    };
    const [hostname, port] = host.split(':');
    const options: RequestOptions = {
      hostname,
      port,
      path,
      method: request.method,
      headers,
      timeout: TIMEOUT_MS,
      lookup: lookupPublic,
    };
    const call = requestHttps(options, (answer) => {
      const kept: Record<string, string> = {};
      for (const name of ['content-type', 'content-encoding', 'retry-after']) {
        const value = answer.headers[name];
        if (typeof value === 'string') kept[name] = value;
      }
      response.writeHead(answer.statusCode ?? 502, kept);
      answer.pipe(response);
      answer.on('end', resolve);
      answer.on('error', fail);
    });
    call.on('timeout', () => call.destroy(new Error('timeout')));
    call.on('error', fail);
    response.on('close', () => call.destroy());
    call.end(body);
  });
}

/** Checks the very address that the connection will use, so that DNS can't give another one afterwards. */
const lookupPublic: RequestOptions['lookup'] = (hostname, options, callback) => {
  lookup(hostname, { ...options, all: true }, (error, addresses) => {
    const open = error ? [] : addresses.filter(({ address }) => isPublicAddress(address));
    const [first] = open;
    if (error || !first) {
      callback(error ?? new Error(`no public address: ${hostname}`), '', 0);
    } else if (options.all) {
      (callback as unknown as (error: null, found: typeof open) => void)(null, open);
    } else {
      callback(null, first.address, first.family);
    }
  });
};
