import { b64decodeBytes, b64encode } from '../../core/bytes.ts';
import type { DaduMeshtastic } from '../../platform/meshtastic/meshtastic.ts';
import { createQueue } from '../../platform/one-by-one.ts';

/** The open connection to a node. All functions reject after the connection is lost. */
export type NodeLink = {
  /** Resolves when the node has received the message. */
  sendFrame(message: Uint8Array): Promise<void>;
  /** Returns all messages that the node has sent since the last call. */
  readFrames(): Promise<readonly Uint8Array[]>;
  /** Resolves when there is a message to read, or after this time. */
  waitEdge(ms: number): Promise<void>;
};

export function createNodeLink(radio: DaduMeshtastic): NodeLink {
  const inTurn = createQueue();
  return {
    sendFrame: (message) => inTurn(() => radio.writeToRadio(b64encode(message))),
    readFrames: async () => (await radio.drainFromRadio()).flatMap((text) => decode(text) ?? []),
    waitEdge: (ms) => radio.awaitFromRadio(ms),
  };
}

function decode(text: string): Uint8Array | null {
  try {
    return b64decodeBytes(text);
  } catch {
    return null;
  }
}
