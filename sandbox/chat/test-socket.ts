import { WebSocket } from 'ws';
import type { SocketFactory } from '../../src/platform/http.ts';

/** Websockets for tests in Node. Every host name leads to the sandbox on this port. */
export const connectLocal =
  (port: number): SocketFactory =>
  (address) => {
    const { hostname } = new URL(address);
    const headers = { host: `${hostname}:${port}` };
    return new WebSocket(`ws://127.0.0.1:${port}`, { headers }) as unknown as globalThis.WebSocket;
  };
