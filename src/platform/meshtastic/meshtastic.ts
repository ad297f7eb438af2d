import { settings } from '../../settings.ts';
import { openWebSocket } from '../http.ts';
import { requestBluetooth } from '../nearby/nearby.ts';
import { createNodeSession } from './node-session.ts';
import { createSandboxNodes } from './sandbox-nodes.ts';
import { createWebNodes } from './web-nodes.ts';

/**
 * The Bluetooth link to a Meshtastic node, a LoRa radio of its own. Messages are Protocol Buffers in base64.
 * Whatever fails rejects, mostly with a `NearbyError`.
 */
export type DaduMeshtastic = {
  getState(): Promise<LoraLinkState>;
  /** The nodes that were found in this time. A browser lets the user choose one of them instead. */
  scanForNodes(ms: number): Promise<readonly NodeScanEntry[]>;
  connectNode(id: string): Promise<void>;
  /** Resolves when the node has the message. Packets are held back until the node takes another one. */
  writeToRadio(message: string): Promise<void>;
  /** What the node has sent since the last call. */
  drainFromRadio(): Promise<readonly string[]>;
  /** Resolves when the node has sent something, or after this time. */
  awaitFromRadio(ms: number): Promise<void>;
  endSession(): Promise<void>;
};

export type LoraLinkState = { readonly supported: boolean };

export type NodeScanEntry = {
  readonly id: string;
  readonly name?: string;
  /** In dBm; a browser doesn't tell. */
  readonly rssi?: number;
};

/** Null where the phone can't reach any node. */
export const meshtastic: DaduMeshtastic | null = createMeshtastic();

/** Whether the way to a node is offered; a phone whose answer fails may still have one. */
export async function loraSupported(): Promise<boolean> {
  if (!meshtastic) return false;
  const state = await meshtastic.getState().catch(() => ({ supported: true }));
  return state.supported;
}

/** The browser's own dialog asks the user by itself. */
export const requestNodePerms = async (): Promise<boolean> =>
  settings.loraNodes === '' || requestBluetooth(['scan', 'connect']);

function createMeshtastic(): DaduMeshtastic | null {
  if (settings.loraNodes) {
    return createNodeSession(
      createSandboxNodes((path) => openWebSocket(settings.loraNodes + path)),
    );
  }
  const { bluetooth } = navigator;
  return bluetooth ? createNodeSession(createWebNodes(bluetooth)) : null;
}
