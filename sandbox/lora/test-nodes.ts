/*
 * Sets up simulated nodes on one shared ether and gives each an app-side session, joined by direct
 * calls instead of sockets. Messages cross between the two as base64 text and become bytes again
 * for the node.
 */
import { b64decodeBytes, b64encode, hexToBytes } from '../../src/core/bytes.ts';
import { createNodeSession } from '../../src/platform/meshtastic/node-session.ts';
import { settings } from '../../src/settings.ts';
import { createEther } from './ether.ts';
import { createRadioNode } from './radio-node.ts';

/** Nodes with one connected phone each, for tests without a server. */
export function createTestNodes(count: number) {
  const ether = createEther();
  const own = { name: 'REVIV', psk: hexToBytes(settings.loraChannelKey) };
  const phones = Array.from({ length: count }, (_, at) => {
    const node = createRadioNode(0xf0000001 + at, `Node ${at}`, ether, own);
    const radio = createNodeSession({
      isSupported: async () => true,
      // Each session finds just its own node, so phone and node always stay paired.
      scan: async () => [{ id: node.name }],
      async connect(_id, { signal, receive }) {
        const phone = node.connect((bytes) => receive(b64encode(bytes)));
        // Without this, the node would stay taken after the session ends.
        signal.addEventListener('abort', phone.leave);
        return async (message) => phone.write(b64decodeBytes(message));
      },
    });
    return { node, radio };
  });
  return { phones, weather: ether.weather };
}
