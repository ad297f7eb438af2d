/** Samples in a second, in whole numbers of 16 bits. */
export const SAMPLE_RATE = 16_000;
/** A frame is 20 ms long. */
export const FRAME_SAMPLES = 320;

/** What amr-wb.wasm offers; addresses are those of its memory. */
type Library = {
  readonly memory: WebAssembly.Memory;
  malloc(byteCount: number): number;
  E_IF_init(): number;
  E_IF_encode(encoder: number, mode: number, speech: number, frame: number, dtx: number): number;
  D_IF_init(): number;
  D_IF_decode(decoder: number, frame: number, speech: number, isBad: number): void;
};

export type VoiceEncoder = {
  /** Samples from -1 to 1. */
  add(samples: Float32Array): void;
  /** The whole clip, and how long it is. */
  finish(): { readonly bytes: Uint8Array<ArrayBuffer>; readonly durationMs: number };
};

/** What every clip begins with (RFC 4867). */
const HEAD = new TextEncoder().encode('#!AMR-WB\n');
/** By the type that a frame's first byte names. The types after these hold nothing or are unknown. */
const FRAME_BYTES = [18, 24, 33, 37, 41, 47, 51, 59, 61, 6];
/** No frame was sent, or it was lost. */
const EMPTY_TYPES = [14, 15];
const LONGEST_FRAME = 61;

/** 8.85 kbit/s, as all phones record. */
const USUAL_MODE = 1;
/** 6.6 kbit/s. A clip of this length is too large for a message otherwise, and fits with it. */
const SMALL_MODE = 0;
const SMALL_FROM_FRAMES = 800;
const SMALL_UP_TO_FRAMES = 1100;

export async function loadCodec(module: WebAssembly.Module): Promise<Library> {
  // The library can write to files and never does.
  const files = { fd_close: refuse, fd_seek: refuse, fd_write: refuse };
  const instance = await WebAssembly.instantiate(module, { wasi_snapshot_preview1: files });
  const library = instance.exports as Library & { _initialize(): void };
  library._initialize();
  return library;
}

const refuse = (): number => -1;

/** One for each clip; what it takes of the library's memory is never given back. */
export function createEncoder(library: Library): VoiceEncoder {
  const speech = library.malloc(FRAME_SAMPLES * 2);
  const output = library.malloc(LONGEST_FRAME);
  const usual = { mode: USUAL_MODE, encoder: library.E_IF_init(), frames: [] as Uint8Array[] };
  const small = { mode: SMALL_MODE, encoder: library.E_IF_init(), frames: [] as Uint8Array[] };
  const frame = new Int16Array(FRAME_SAMPLES);
  let length = 0;

  function encodeFrame(): void {
    length = 0;
    // How long the clip will be isn't known yet.
    const clips = usual.frames.length < SMALL_UP_TO_FRAMES ? [usual, small] : [usual];
    for (const { mode, encoder, frames } of clips) {
      new Int16Array(library.memory.buffer, speech, FRAME_SAMPLES).set(frame);
      const byteCount = library.E_IF_encode(encoder, mode, speech, output, 0);
      frames.push(new Uint8Array(library.memory.buffer, output, byteCount).slice());
    }
  }

  return {
    add(samples) {
      for (const sample of samples) {
        frame[length++] = Math.max(-1, Math.min(1, sample)) * 32_767;
        if (length === FRAME_SAMPLES) encodeFrame();
      }
    },
    finish() {
      if (length > 0) {
        frame.fill(0, length);
        encodeFrame();
      }
      const count = usual.frames.length;
      const isSmall = count > SMALL_FROM_FRAMES && count <= SMALL_UP_TO_FRAMES;
      const { frames } = isSmall ? small : usual;
      return { bytes: joinClip(frames), durationMs: count * 20 };
    },
  };
}

/**
 * Gives a clip's sound piece by piece, so many frames at a time, and null at its end. Whatever is no
 * frame ends it.
 */
export function createDecoder(
  library: Library,
  clip: Uint8Array,
): (frameCount: number) => Float32Array<ArrayBuffer> | null {
  if (HEAD.some((byte, at) => clip[at] !== byte)) throw new Error('voice: not a clip');
  const speech = library.malloc(FRAME_SAMPLES * 2);
  const input = library.malloc(LONGEST_FRAME);
  const decoder = library.D_IF_init();
  let at = HEAD.length;

  return (frameCount) => {
    const sound = new Float32Array(frameCount * FRAME_SAMPLES);
    let length = 0;
    while (length < sound.length) {
      const byteCount = frameBytesAt(clip, at);
      if (!byteCount) break;
      const memory = new Uint8Array(library.memory.buffer, input, LONGEST_FRAME);
      memory.set(clip.subarray(at, at + byteCount));
      at += byteCount;
      library.D_IF_decode(decoder, input, speech, 0);
      const samples = new Int16Array(library.memory.buffer, speech, FRAME_SAMPLES);
      for (const sample of samples) sound[length++] = sample / 32_768;
    }
    return length > 0 ? sound.slice(0, length) : null;
  };
}

function joinClip(frames: readonly Uint8Array[]): Uint8Array<ArrayBuffer> {
  const parts = [HEAD, ...frames];
  const clip = new Uint8Array(parts.reduce((sum, part) => sum + part.length, 0));
  let at = 0;
  for (const part of parts) {
    clip.set(part, at);
    at += part.length;
  }
  return clip;
}

/** 0 when no whole frame begins here. */
function frameBytesAt(clip: Uint8Array, at: number): number {
  const type = ((clip[at] ?? 0) >> 3) & 15;
  const byteCount = EMPTY_TYPES.includes(type) ? 1 : (FRAME_BYTES[type] ?? 0);
  return at + byteCount <= clip.length ? byteCount : 0;
}
