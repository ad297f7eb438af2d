import { settings } from '../../settings.ts';
import { openWebSocket } from '../http.ts';
import { requestBluetooth } from '../nearby/nearby.ts';
import { createNodeSession } from './node-session.ts';
import { createSandboxNodes } from './sandbox-nodes.ts';
import { createWebNodes } from './web-nodes.ts';

/**
 * The Bluetooth link to a Meshtastic node, which is a separate LoRa radio. Messages are Protocol Buffers in
 * base64. Failed calls reject, usually with a `NearbyError`.
 */
export type DaduMeshtastic = {
  getState(): Promise<LoraLinkState>;
  /** The nodes found within this time. In a browser the user selects one of them instead. */
  scanForNodes(ms: number): Promise<readonly NodeScanEntry[]>;
  connectNode(id: string): Promise<void>;
  /** Resolves when the node has the message. Packets are delayed until the node can accept the next one. */
  writeToRadio(message: string): Promise<void>;
  /** All messages from the node since the last call. */
  drainFromRadio(): Promise<readonly string[]>;
  /** Resolves when the node has sent something, or after this time. */
  awaitFromRadio(ms: number): Promise<void>;
  endSession(): Promise<void>;
};

export type LoraLinkState = { readonly supported: boolean };

export type NodeScanEntry = {
  readonly id: string;
  readonly name?: string;
  /** The signal strength in dBm. Browsers don't provide it. */
  readonly rssi?: number;
};

/** Null if the phone can't connect to nodes. */
export const meshtastic: DaduMeshtastic | null = createMeshtastic();

/** Whether the app should offer the radio. If the check fails, it is offered. */
export async function loraSupported(): Promise<boolean> {
  if (!meshtastic) return false;
  const state = await meshtastic.getState().catch(() => ({ supported: true }));
  return state.supported;
}

/** The browser's own dialog asks for the permission. */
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
