import { pause } from '../../core/pace.ts';
import { type NearbyCode, NearbyError } from '../nearby/nearby-error.ts';
import type { DaduMeshtastic, NodeScanEntry } from './meshtastic.ts';

/** The transport to the nodes: the browser's Bluetooth, or the sandbox. */
export type Nodes = {
  isSupported(): Promise<boolean>;
  scan(ms: number): Promise<readonly NodeScanEntry[]>;
  /** Resolves with a function that writes to the node. Aborting the link's signal ends the connection. */
  connect(id: string, link: NodeLinkEvents): Promise<Write>;
};
type NodeLinkEvents = {
  readonly signal: AbortSignal;
  /** Called with each message from the node. */
  readonly receive: (message: string) => void;
  /** Called when the connection to the node is lost. */
  readonly lose: (code: NearbyCode) => void;
};
type Write = (message: string) => Promise<void>;

/** A long limit, because the system may ask the user for the node's PIN. */
const CONNECT_MS = 60_000;
/**
 * A node drops a text that arrives within two seconds of the previous one, but still reports it as
 * accepted.
 */
const PACKET_GAP_MS = 2500;

/** Manages a single connection. When it ends, all waiting calls reject at once. */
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
  // Prevents an unhandled rejection if no call is waiting.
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
