import { pause } from '../../core/pace.ts';
import { type NearbyCode, NearbyError } from '../nearby/nearby-error.ts';
import type { DaduMeshtastic, NodeScanEntry } from './meshtastic.ts';

/** How a phone reaches nodes. */
export type Nodes = {
  isSupported(): Promise<boolean>;
  scan(ms: number): Promise<readonly NodeScanEntry[]>;
  /** Resolves with the way to write, once the node listens. The link's signal ends the connection. */
  connect(id: string, link: NodeLinkEvents): Promise<Write>;
};
export type NodeLinkEvents = {
  readonly signal: AbortSignal;
  /** The node has sent this message. */
  readonly receive: (message: string) => void;
  /** The node is out of reach. */
  readonly lose: (code: NearbyCode) => void;
};
type Write = (message: string) => Promise<void>;

/** The system may ask the user for the node's PIN meanwhile. */
const CONNECT_MS = 60_000;
/** A node drops a text that comes within two seconds of the last one, and reports it as taken. */
const PACKET_GAP_MS = 2500;

/** One connection at a time. What still waits for it when it ends is rejected at once. */
export function createNodeSession(nodes: Nodes): DaduMeshtastic {
  let link = createLink();
  link.lose('link_lost');
  let write: Write;
  let nextPacketAt = 0;

  return {
    async getState() {
      return { supported: await nodes.isSupported() };
    },
    scanForNodes: nodes.scan,

    async connectNode(id) {
      link.lose('link_lost');
      const next = createLink();
      link = next;
      const limit = setTimeout(() => next.lose('timeout'), CONNECT_MS);
      try {
        write = await Promise.race([nodes.connect(id, next), next.ending]);
      } catch (error) {
        next.lose('link_lost');
        throw error;
      } finally {
        clearTimeout(limit);
      }
    },

    async writeToRadio(message) {
      const { ending, signal } = link;
      const waitMs = nextPacketAt - performance.now();
      if (waitMs > 0) await Promise.race([pause(waitMs), ending]);
      signal.throwIfAborted();
      await Promise.race([write(message), ending]);
      nextPacketAt = performance.now() + PACKET_GAP_MS;
    },
    async drainFromRadio() {
      const { received, signal } = link;
      signal.throwIfAborted();
      return received.splice(0);
    },
    async awaitFromRadio(ms) {
      await Promise.race([link.nextMessage(), pause(ms), link.ending]);
    },

    async endSession() {
      link.lose('link_lost');
    },
  };
}

function createLink() {
  const received: string[] = [];
  const controller = new AbortController();
  const { signal } = controller;
  let wake = () => {};
  const ending = new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason));
  });
  // Nobody may be waiting for it.
  ending.catch(() => {});
  return {
    received,
    signal,
    ending,
    receive(message: string): void {
      received.push(message);
      wake();
    },
    lose: (code: NearbyCode) => controller.abort(new NearbyError(code)),
    nextMessage: () =>
      new Promise<void>((resolve) => {
        wake = resolve;
        if (received.length > 0) resolve();
      }),
  };
}
