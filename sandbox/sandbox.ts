import { APP_HOST_LIVE, APP_HOSTS_SANDBOX, LIVE, sandboxSettings } from '../src/settings.ts';
import { serveApp } from './app-site.ts';
import { forwardTo } from './forwarder.ts';
import { withNodes } from './lightning/ask-node.ts';
import { type Handler, type Service, type SocketHandler, sendText, startServer } from './server.ts';
import { createServices, type Services } from './services.ts';

type Options = {
  /** 0 picks a free port. */
  readonly port?: number;
  /** Serves the app's own host names. By default it is the built app. */
  readonly app?: Handler;
};

export type Sandbox = {
  readonly port: number;
  readonly services: Services;
  close(): Promise<void>;
};

const DIST = process.env.DADU_DIST ?? 'dist';

/** Starts the app together with a sandbox: chains, public services and the maker's sites. */
export async function startSandbox({
  port = 0,
  app = serveApp(DIST),
}: Options = {}): Promise<Sandbox> {
  let handlers: Readonly<Record<string, Handler>> = {};
  let sockets: Readonly<Record<string, SocketHandler>> = {};
  const server = await startServer(
    port,
    (hostname) =>
      handlers[hostname] ?? redirectTo(`http://${APP_HOSTS_SANDBOX[0]}:${server.port}/`),
    (hostname) => sockets[hostname],
  );
  const services = createServices(sandboxSettings(server.port));
  const all = Object.values<Service>(services);
  handlers = Object.assign(
    {},
    ...all.map((service) => service.handlers),
    ...APP_HOSTS_SANDBOX.map((host) => ({ [host]: withNodes(app, host) })),
  );
  sockets = Object.assign({}, ...all.map((service) => service.sockets));
  return { port: server.port, services, close: server.close };
}

/** Starts the app for the public networks, with the forwarder for services without CORS headers. */
export async function startLive({ port = 0, app = serveApp(DIST) }: Options = {}) {
  const forward = forwardTo(LIVE.forwardedHosts, APP_HOST_LIVE);
  const site = withNodes(app, APP_HOST_LIVE);
  const server = await startServer(port, (hostname) => {
    if (hostname !== APP_HOST_LIVE) return redirectTo(`http://${APP_HOST_LIVE}:${server.port}/`);
    return (exchange) =>
      exchange.url.pathname.startsWith('/forward/') ? forward(exchange) : site(exchange);
  });
  return { port: server.port, close: server.close };
}

const redirectTo =
  (address: string): Handler =>
  ({ request, response }) => {
    if (request.method !== 'GET') return sendText(response, 404, 'no such host');
    response.writeHead(302, { location: address }).end();
  };
