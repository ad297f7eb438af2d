import { codeOf } from '../../outbox/nearby/err-key.ts';
import {
  type DaduMeshtastic,
  meshtastic,
  type NodeScanEntry,
} from '../../platform/meshtastic/meshtastic.ts';
import { findRevivChannel } from './channel.ts';
import { runHandshake } from './handshake.ts';
import { createNodeLink, type NodeLink } from './node-link.ts';

/** A connected node that has the app's channel. */
export type PairedNode = {
  readonly link: NodeLink;
  readonly channelIndex: number;
  readonly myNodeNum: number;
};

export type NodePairing =
  | ({ readonly status: 'ok' } & PairedNode)
  /** The node has no channel of this name, or one with another key. */
  | { readonly status: 'absent' | 'psk_mismatch' }
  | { readonly status: 'error'; readonly code: string };

export const scanForNodes = async (ms: number): Promise<readonly NodeScanEntry[]> =>
  meshtastic?.scanForNodes(ms) ?? [];

/** Connects to a node. The connection stays open only if the node can be used. */
export async function pairWithNode(
  id: string,
  nonce: number,
  radio: DaduMeshtastic | null = meshtastic,
): Promise<NodePairing> {
  if (!radio) return { status: 'error', code: 'not_supported' };
  try {
    await radio.connectNode(id);
  } catch (error) {
    return { status: 'error', code: codeOf(error) };
  }
  const link = createNodeLink(radio);
  const handshake = await runHandshake(link, nonce);
  if ('error' in handshake) {
    await endNodeSession(radio);
    return { status: 'error', code: handshake.error };
  }
  const channel = findRevivChannel(handshake.channels);
  if (channel.status === 'ok') {
    const { myNodeNum } = handshake;
    return { status: 'ok', link, channelIndex: channel.index, myNodeNum };
  }
  await endNodeSession(radio);
  return { status: channel.status };
}

export async function endNodeSession(radio: DaduMeshtastic | null = meshtastic): Promise<void> {
  await radio?.endSession().catch(() => {});
}
