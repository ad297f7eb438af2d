import { WebSocket } from 'ws';
import type { SocketFactory } from '../../src/platform/http.ts';
import { createNearby } from '../../src/platform/nearby/air-nearby.ts';

/**
 * Opens sockets of the simulated Bluetooth from a test under Node. The host name says which phone it plays.
 */
export const openAirAs =
  (port: number, host: string): SocketFactory =>
  (address) => {
    const { hostname, pathname, search } = new URL(address);
    const headers = { host: `${hostname}:${port}`, origin: `http://${host}:${port}` };
    const socket = new WebSocket(`ws://127.0.0.1:${port}${pathname}${search}`, { headers });
    // Without a listener, Node would end the test. The socket closes after an error anyway, as in a browser.
    socket.on('error', () => {});
    return socket as unknown as globalThis.WebSocket;
  };

export const nearbyOf = (port: number, host: string) =>
  createNearby((path) => openAirAs(port, host)(`wss://air.net.localhost${path}`));
