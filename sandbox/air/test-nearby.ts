import { WebSocket } from 'ws';
import type { SocketFactory } from '../../src/platform/http.ts';
import { createNearby } from '../../src/platform/nearby/air-nearby.ts';

/** The way into the sandbox's air for tests under Node, as the phone whose app has this host name. */
export const openAirAs =
  (port: number, host: string): SocketFactory =>
  (address) => {
    const { hostname, pathname, search } = new URL(address);
    const headers = { host: `${hostname}:${port}`, origin: `http://${host}:${port}` };
    const socket = new WebSocket(`ws://127.0.0.1:${port}${pathname}${search}`, { headers });
    // A browser's socket tells of it by closing.
    socket.on('error', () => {});
    return socket as unknown as globalThis.WebSocket;
  };

export const nearbyOf = (port: number, host: string) =>
  createNearby((path) => openAirAs(port, host)(`wss://air.net.localhost${path}`));
