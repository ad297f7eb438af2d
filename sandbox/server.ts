import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { type WebSocket, WebSocketServer } from 'ws';

export type Exchange = {
  readonly request: IncomingMessage;
  readonly response: ServerResponse;
  readonly url: URL;
  readonly body: string;
  /** The unparsed body. */
  readonly bytes: Buffer;
};
export type Handler = (exchange: Exchange) => void | Promise<void>;
export type SocketHandler = (socket: WebSocket, request: IncomingMessage) => void;

/** A service of the sandbox: its request handlers by host name, and its websocket handlers. */
export type Service = {
  readonly handlers: Readonly<Record<string, Handler>>;
  readonly sockets?: Readonly<Record<string, SocketHandler>>;
};

const BODY_LIMIT = 16 * 1024 * 1024;
const SOCKET_MESSAGE_LIMIT = 1024 * 1024;

/**
 * One port on the loopback address serves all host names. Port 0 picks a free port. If the port is taken, the
 * promise rejects with EADDRINUSE.
 */
export async function startServer(
  port: number,
  handlerOf: (hostname: string) => Handler,
  socketOf: (hostname: string) => SocketHandler | undefined = () => undefined,
) {
  const server = createServer(async (request, response) => {
    try {
      // `new URL(path, base)` would take a path that begins with "//" for another host.
      const url = new URL(`http://${request.headers.host ?? 'localhost'}${request.url ?? '/'}`);
      const bytes = await readBody(request);
      await handlerOf(url.hostname)({
        request,
        response,
        url,
        body: bytes.toString('utf8'),
        bytes,
      });
    } catch (error) {
      if (!response.headersSent) sendText(response, 500, `sandbox: ${(error as Error).message}`);
      else response.destroy();
    }
  });
  server.keepAliveTimeout = 60_000;
  const sockets = new WebSocketServer({ noServer: true, maxPayload: SOCKET_MESSAGE_LIMIT });
  server.on('upgrade', (request, connection, head) => {
    const host = `http://${request.headers.host}`;
    const handler = URL.canParse(host) && socketOf(new URL(host).hostname);
    if (!handler) return void connection.destroy();
    sockets.handleUpgrade(request, connection, head, (socket) => {
      // A message above the size limit raises an error, which would end the whole sandbox if nobody listened.
      socket.on('error', () => socket.terminate());
      handler(socket, request);
    });
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, '127.0.0.1', resolve);
  });
  return {
    server,
    port: (server.address() as AddressInfo).port,
    async close(): Promise<void> {
      for (const socket of sockets.clients) socket.terminate();
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}

/** Adds CORS headers, so that pages of every origin can read the answer. */
export function withCors(handler: Handler): Handler {
  return (exchange) => {
    const { request, response } = exchange;
    response.setHeader('access-control-allow-origin', '*');
    response.setHeader('access-control-expose-headers', 'retry-after');
    if (request.method !== 'OPTIONS') return handler(exchange);
    response.setHeader('access-control-allow-methods', 'GET, POST');
    response.setHeader('access-control-allow-headers', '*');
    response.setHeader('access-control-max-age', '600');
    response.writeHead(204).end();
  };
}

export function sendText(
  response: ServerResponse,
  status: number,
  text: string,
  contentType = 'text/plain; charset=utf-8',
): void {
  response.writeHead(status, { 'content-type': contentType }).end(text);
}

export const sendJson = (response: ServerResponse, value: unknown, status = 200): void =>
  sendText(response, status, JSON.stringify(value), 'application/json');

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > BODY_LIMIT) throw new Error('body too large');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}
