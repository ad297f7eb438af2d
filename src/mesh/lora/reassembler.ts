import { type LoraFrame, loraDigest, parseLoraFrame } from './frames.ts';

export const LORA_STREAM_TTL_MS = 600_000;
/** How many incomplete texts are kept. */
const LORA_MAX_STREAMS = 8;

type Stream = {
  readonly count: number;
  readonly sha: string;
  readonly parts: Map<number, string>;
  readonly createdAt: number;
};

export type LoraReassembler = {
  /** Adds a frame. Returns the whole text if this was the last missing frame. */
  push(payload: string): string | null;
};

/** Joins frames that arrive by radio in any order. */
export function createLoraReassembler(): LoraReassembler {
  /** The incomplete texts by stream id, the oldest first. */
  const streams = new Map<string, Stream>();

  function dropOld(): void {
    for (const [sid, { createdAt }] of streams) {
      if (Date.now() - createdAt > LORA_STREAM_TTL_MS) streams.delete(sid);
    }
    for (const sid of [...streams.keys()].slice(0, -LORA_MAX_STREAMS)) streams.delete(sid);
  }

  function add({ sid, count, seq, sha, chunk }: LoraFrame): string | null {
    const stream = streams.get(sid) ?? { count, sha, parts: new Map(), createdAt: Date.now() };
    streams.set(sid, stream);
    const { parts } = stream;
    const isOther = stream.count !== count || stream.sha !== sha;
    if (!isOther && !parts.has(seq)) parts.set(seq, chunk);
    if (!isOther && parts.size < count) return null;
    streams.delete(sid);
    if (isOther) return null;
    const text = Array.from({ length: count }, (_, place) => parts.get(place)).join('');
    return loraDigest(text) === sha ? text : null;
  }

  return {
    push(payload) {
      dropOld();
      const frame = parseLoraFrame(payload);
      return frame && add(frame);
    },
  };
}
