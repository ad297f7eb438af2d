/*
 * Implements the node transport over WebSockets, with a separate socket for each request, scan and
 * connection. `connect` first checks that Bluetooth is ready, then ties its socket to the link:
 * aborting the signal closes the socket, and a closed socket ends the link.
 */
import { pause } from '../../core/pace.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { askAir } from '../nearby/air-nearby.ts';
import type { NodeScanEntry } from './meshtastic.ts';
import type { Nodes } from './node-session.ts';

/** Simulated nodes in the sandbox. */
export const createSandboxNodes = (open: (path: string) => WebSocket): Nodes => ({
  isSupported: async () => (await askAir(open, '/state')).supported === true,

  async scan(ms) {
    const nodes: NodeScanEntry[] = [];
    const socket = open('/scan');
    socket.onmessage = ({ data }) => {
      const node = parseNode(parseJson(String(data)));
      if (node) nodes.push(node);
    };
    await pause(ms);
    socket.close();
    return nodes;
  },

  async connect(id, { signal, receive, lose }) {
    // Rejects if the phone's Bluetooth isn't ready.
    await askAir(open, '/ready');
    // The link may have ended during the request. A listener added after the abort would not be
    // called, and the socket would stay open.
    signal.throwIfAborted();
    const socket = open(`/connect?to=${encodeURIComponent(id)}`);
    signal.addEventListener('abort', () => socket.close());
    // If the socket closes before the first message, the promise below stays pending; `lose` is
    // what makes the session's `connectNode` reject.
    socket.onclose = () => lose('link_lost');
    // The first message confirms the connection.
    await new Promise<void>((resolve) => {
      socket.onmessage = () => resolve();
    });
    socket.onmessage = ({ data }) => receive(String(data));
    return async (message) => socket.send(message);
  },
});

function parseNode(input: unknown): NodeScanEntry | null {
  if (!isRecord(input)) return null;
  const { id, name, rssi } = input;
  if (typeof id !== 'string' || typeof rssi !== 'number') return null;
  return { id, rssi, ...(typeof name === 'string' && { name }) };
}
