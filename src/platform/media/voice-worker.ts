/*
 * Runs the voice codec for one clip and exchanges base64 with its caller. The library starts to
 * load at once, and recording and playing both wait for that same promise. `record` and `finish`
 * share one encoder, while `open` sets the decoder that `next` advances.
 */
import { b64decodeBytes, b64encode } from '../../core/bytes.ts';
import { serveWork } from './connect-worker.ts';
import { createDecoder, createEncoder, loadCodec } from './voice-codec.ts';

/** Each worker handles a single clip, either for recording or for playing. */
export type VoiceWork = {
  record(samples: Float32Array): Promise<void>;
  finish(): Promise<{ readonly base64: string; readonly durationMs: number }>;
  open(base64: string): Promise<void>;
  /** Decodes this many more frames; null at the end. */
  next(frameCount: number): Promise<Float32Array<ArrayBuffer> | null>;
};

const library = WebAssembly.compileStreaming(
  fetch(new URL('../../assets/voice/amr-wb.wasm', import.meta.url)),
).then(loadCodec);
const encoder = library.then(createEncoder);
/**
 * Until `open` has finished, `next` reports the end of the clip.
 */
let decode: ReturnType<typeof createDecoder> = () => null;

serveWork({
  record: async (samples) => (await encoder).add(samples),
  async finish() {
    const { bytes, durationMs } = (await encoder).finish();
    return { base64: b64encode(bytes), durationMs };
  },
  async open(base64) {
    decode = createDecoder(await library, b64decodeBytes(base64));
  },
  next: async (frameCount) => decode(frameCount),
} satisfies VoiceWork);
