/** Samples per second. Each sample is a 16-bit integer. */
export const SAMPLE_RATE = 16_000;
/** One frame lasts 20 ms. */
const FRAME_SAMPLES = 320;

/** The functions of amr-wb.wasm. Pointers are addresses in its memory. */
type Library = {
  readonly memory: WebAssembly.Memory;
  malloc(byteCount: number): number;
  E_IF_init(): number;
  E_IF_encode(encoder: number, mode: number, speech: number, frame: number, dtx: number): number;
  D_IF_init(): number;
  D_IF_decode(decoder: number, frame: number, speech: number, isBad: number): void;
};

type VoiceEncoder = {
  /** Takes samples from -1 to 1. */
  add(samples: Float32Array): void;
  /** Returns the whole clip with its duration. */
  finish(): { readonly bytes: Uint8Array<ArrayBuffer>; readonly durationMs: number };
};

/** The header of an AMR-WB file (RFC 4867). */
const HEAD = new TextEncoder().encode('#!AMR-WB\n');
/** The frame size by type, which stands in the frame's first byte. Higher types are empty or unknown. */
const FRAME_BYTES = [18, 24, 33, 37, 41, 47, 51, 59, 61, 6];
/** Types of frames that weren't sent or were lost. */
const EMPTY_TYPES = [14, 15];
const LONGEST_FRAME = 61;

/** 8.85 kbit/s, the mode in which all phones record. */
const USUAL_MODE = 1;
/** 6.6 kbit/s, for clips that would be too large for a message in the usual mode. */
const SMALL_MODE = 0;
const SMALL_FROM_FRAMES = 800;
const SMALL_UP_TO_FRAMES = 1100;

export async function loadCodec(module: WebAssembly.Module): Promise<Library> {
  // The library imports file functions but never calls them.
  const files = { fd_close: refuse, fd_seek: refuse, fd_write: refuse };
  const instance = await WebAssembly.instantiate(module, { wasi_snapshot_preview1: files });
  const library = instance.exports as Library & { _initialize(): void };
  library._initialize();
  return library;
}

const refuse = (): number => -1;

/** Creates an encoder for one clip. The library never frees its memory, so each clip needs a new instance. */
export function createEncoder(library: Library): VoiceEncoder {
  const speech = library.malloc(FRAME_SAMPLES * 2);
  const output = library.malloc(LONGEST_FRAME);
  const usual = { mode: USUAL_MODE, encoder: library.E_IF_init(), frames: [] as Uint8Array[] };
  const small = { mode: SMALL_MODE, encoder: library.E_IF_init(), frames: [] as Uint8Array[] };
  const frame = new Int16Array(FRAME_SAMPLES);
  let length = 0;

  function encodeFrame(): void {
    length = 0;
    // The clip's length isn't known yet, so both modes are encoded until it is too long for the small mode.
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
 * Decodes a clip in pieces of the given number of frames. After the last piece it returns null. Invalid
 * data ends the clip.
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

/** The length of the frame at this position; 0 if there is no complete frame. */
function frameBytesAt(clip: Uint8Array, at: number): number {
  const type = ((clip[at] ?? 0) >> 3) & 15;
  const byteCount = EMPTY_TYPES.includes(type) ? 1 : (FRAME_BYTES[type] ?? 0);
  return at + byteCount <= clip.length ? byteCount : 0;
}
