/*
 * Runs the voice codec with the real WebAssembly library. Generated tones are encoded by `record`,
 * and the tests check the decoded pitches, the clip sizes and how the decoder treats damaged
 * clips. Each recording gets its own codec instance.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { createDecoder, createEncoder, loadCodec, SAMPLE_RATE } from './voice-codec.ts';

const file = new URL('../../assets/voice/amr-wb.wasm', import.meta.url);
const codec = new WebAssembly.Module(readFileSync(file));

/** The pitches of a test tone that changes every 200 ms. */
const PITCHES = [300, 700, 450, 1200];
/**
 * At 0.45 s, for example, the index is floor(2.25) = 2, so the pitch is 450.
 */
const pitchAt = (sec: number) => PITCHES[Math.floor(sec * 5) % PITCHES.length] ?? 0;
const tones = (seconds: number) =>
  Float32Array.from({ length: seconds * SAMPLE_RATE }, (_, at) => {
    const sec = at / SAMPLE_RATE;
    return 0.3 * Math.sin(2 * Math.PI * pitchAt(sec) * sec);
  });

async function record(seconds: number) {
  const encoder = createEncoder(await loadCodec(codec));
  const sound = tones(seconds);
  // The pieces of a microphone don't end at frame borders.
  for (let at = 0; at < sound.length; at += 1000) encoder.add(sound.subarray(at, at + 1000));
  return encoder.finish();
}

/** The strength of a pitch in a tenth of a second of sound, starting at `fromSec`. */
function strengthOf(pitch: number, sound: Float32Array, fromSec: number): number {
  // Correlates with both cosine and sine, so the result doesn't depend on the phase, which the
  // codec may shift.
  let [real, imaginary] = [0, 0];
  for (let at = fromSec * SAMPLE_RATE; at < (fromSec + 0.1) * SAMPLE_RATE; at += 1) {
    const angle = (2 * Math.PI * pitch * at) / SAMPLE_RATE;
    real += (sound[at] ?? 0) * Math.cos(angle);
    imaginary += (sound[at] ?? 0) * Math.sin(angle);
  }
  return Math.hypot(real, imaginary);
}

// The two lengths cover both modes: 1 s is 50 frames in the usual mode, 17.5 s is 875 frames in
// the small one.
test.each([1, 17.5])(
  'a recording of %s seconds has the same sound after encoding and decoding',
  async (seconds) => {
    const { bytes, durationMs } = await record(seconds);
    expect(durationMs).toBe(seconds * 1000);
    // 2000 frames are 40 s, so a single call returns the whole clip.
    const sound = createDecoder(await loadCodec(codec), bytes)(2000);
    expect(sound).toHaveLength(seconds * SAMPLE_RATE);
    // The first four windows lie in the middle of a 200 ms tone, away from the changes of pitch.
    for (const sec of [0.05, 0.25, 0.45, 0.65, seconds - 0.15]) {
      const strengths = PITCHES.map((pitch) => strengthOf(pitch, sound ?? new Float32Array(), sec));
      expect(PITCHES[strengths.indexOf(Math.max(...strengths))], `${sec} s`).toBe(pitchAt(sec));
    }
  },
);

test('clips have the expected size, so that the longest one fits into a message to a full group', async () => {
  const sizes = await Promise.all(
    [16, 18, 23].map(async (sec) => (await record(sec)).bytes.length),
  );
  // 16 s are 800 frames, still in the usual mode with 24 bytes each. 18 s are 900 frames in the
  // small mode with 18 bytes, and 23 s are 1150, too many for the small mode. The header adds 9
  // bytes.
  expect(sizes).toEqual([800 * 24 + 9, 900 * 18 + 9, 1150 * 24 + 9]);
});

test('a damaged clip can be played up to the damage', async () => {
  const { bytes } = await record(1);
  const library = await loadCodec(codec);
  const framesOf = (clip: Uint8Array) => (createDecoder(library, clip)(100)?.length ?? 0) / 320;
  // Cuts the clip 5 bytes into the eleventh frame, which is then incomplete.
  expect(framesOf(bytes.subarray(0, 9 + 24 * 10 + 5))).toBe(10);
  // Gives the 21st frame type 12, which has no known size, so decoding ends before it.
  expect(framesOf(bytes.with(9 + 24 * 20, 0xff & (12 << 3)))).toBe(20);
  expect(framesOf(bytes.subarray(0, 9))).toBe(0);
  expect(() => framesOf(bytes.subarray(1))).toThrow('not a clip');
});
