import type { NodeLink } from './node-link.ts';
import { decodeFromRadio, encodeToRadioWantConfig, type NodeChannel } from './radio-messages.ts';

/** The node's answer about itself, or the reason why there is none. */
export type NodeHandshake =
  | {
      /** 0 if the node didn't report its number. */
      readonly myNodeNum: number;
      readonly channels: readonly NodeChannel[];
    }
  | { readonly error: 'bad_nonce' | 'link_lost' | 'timeout' };

/**
 * The longest pause in the node's answer. The whole answer may take much longer: it lists all nodes that
 * this one knows, hundreds in a city.
 */
const SILENCE_MS = 20_000;
const QUIET_MS = 2000;

/**
 * Asks for the node's configuration. The answer ends with the same nonce, which tells it from a late answer
 * to an earlier request.
 */
export async function runHandshake(link: NodeLink, nonce: number): Promise<NodeHandshake> {
  const request = encodeToRadioWantConfig(nonce);
  if (!request) return { error: 'bad_nonce' };
  let deadline = performance.now() + SILENCE_MS;
  const channels: NodeChannel[] = [];
  let myNodeNum: number | undefined;
  let isComplete = false;
  try {
    await link.sendFrame(request);
    while (performance.now() < deadline) {
      const frames = await link.readFrames();
      const items = frames.map(decodeFromRadio);
      // Packets from other nodes are no part of the answer and don't extend the time limit.
      const hasTold = items.some((item) => item && item.kind !== 'packet');
      if (hasTold) deadline = performance.now() + SILENCE_MS;
      for (const item of items) {
        if (item?.kind === 'myNodeNum') myNodeNum ??= item.value;
        if (item?.kind === 'channel') channels.push(item.channel);
        if (item?.kind === 'configComplete') isComplete ||= item.value === nonce;
      }
      if (isComplete) return { myNodeNum: myNodeNum ?? 0, channels };
      if (frames.length === 0) await link.waitEdge(QUIET_MS);
    }
    return { error: 'timeout' };
  } catch {
    return { error: 'link_lost' };
  }
}
