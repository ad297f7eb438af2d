import type { NodeLink } from './node-link.ts';
import { decodeFromRadio, encodeToRadioWantConfig, type NodeChannel } from './radio-messages.ts';

/** What a node tells about itself, or why it didn't. */
export type NodeHandshake =
  | {
      /** 0 when it told none. */
      readonly myNodeNum: number;
      readonly channels: readonly NodeChannel[];
    }
  | { readonly error: 'bad_nonce' | 'link_lost' | 'timeout' };

/** Since its last word about itself: a node also tells of all others that it knows, hundreds in a city. */
const SILENCE_MS = 20_000;
const QUIET_MS = 2000;

/** Asks for the node's configuration. Its end carries the nonce again: an older answer may still be coming. */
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
      // What the node hears from others it passes on only before and after that.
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
