/*
 * Checks that a text survives being split into frames and joined again, and that bad input is
 * refused on both sides. Most tests build real frames and push them into a fresh reassembler,
 * which returns null until a text is whole. Fake timers let the expiry test move the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { buildLoraFrames, loraSid, parseLoraFrame } from './frames.ts';
import { createLoraReassembler, LORA_STREAM_TTL_MS } from './reassembler.ts';

const SID = '00112233445566ff';
const sidOf = (at: number) => at.toString(16).padStart(16, '0');
/** The text contains "|", the frames' separator, and a non-ASCII character that JSON doesn't escape. */
const textOf = (length: number) => 'TMSH1{"v":1,|é'.padEnd(length, 'x|');

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

// A frame carries 105 characters: 106 need a second frame, 1400 / 105 = 13.3 rounds up to 14, and
// 2100 fill exactly the 20 that are allowed.
test.each([
  [1, 1],
  [106, 2],
  [1400, 14],
  [2100, 20],
])('a text of %s characters arrives in %s frames, the last one first', (length, count) => {
  // `padEnd` never shortens, so the slice is needed for the length of 1.
  const text = textOf(length).slice(0, length);
  const frames = buildLoraFrames(text, SID);
  expect(frames).toHaveLength(count);
  // The longest header is 3 + 17 + 3 + 3 + 65 = 91 characters, and 91 + 105 = 196.
  expect(Math.max(...frames.map((frame) => frame.length))).toBeLessThanOrEqual(196);
  // The frame that is pushed first comes twice. A duplicate must not complete a text, except when
  // it is the whole text: then each copy delivers it.
  const repeated = frames.toReversed().flatMap((frame, at) => (at > 0 ? [frame] : [frame, frame]));
  const whole = count === 1 ? [text, text] : [...Array(count).fill(null), text];
  expect(repeated.map(createLoraReassembler().push)).toEqual(whole);
});

// 2101 characters would need 21 frames.
test.each([
  ['', SID, 'empty message'],
  [textOf(2101), SID, 'message too large for LoRa'],
  ['x', SID.toUpperCase(), 'sid must be 16 hex chars'],
  ['x', SID.slice(1), 'sid must be 16 hex chars'],
])('refuses to send %.10s as %s', (text, sid, fault) => {
  expect(() => buildLoraFrames(text, sid)).toThrow(fault);
});

/**
 * The form is right but the digest fits none of the texts, which parsing alone doesn't notice.
 */
const SHA = 'ab'.repeat(32);
test.each([
  `T1|${SID}|21|0|${SHA}|x`,
  `T1|${SID}|0|0|${SHA}|x`,
  `T1|${SID}|2|2|${SHA}|x`,
  `T1|${SID}|2|0|${SHA}|`,
  `T1|${SID}|2|0|${SHA.slice(1)}|x`,
  `T1|${SID.toUpperCase()}|2|0|${SHA}|x`,
  `T2|${SID}|2|0|${SHA}|x`,
  'Hello from the hill',
])('the malformed frame %s is ignored', (payload) => {
  expect(parseLoraFrame(payload)).toBeNull();
});

test('numbers may have leading zeros, and a chunk may contain any characters', () => {
  const frame = { sid: SID, count: 2, seq: 1, sha: SHA, chunk: 'a|b\nc' };
  expect(parseLoraFrame(`T1|${SID}|002|01|${SHA}|a|b\nc`)).toEqual(frame);
});

// The remainder of 2 ** 32 stays positive. A bitwise operation would turn 2 ** 31 negative and put
// a minus sign into the id.
test('a stream id begins with the time, also if its highest bit is set', () => {
  expect(loraSid(1_700_000_000_000)).toMatch(/^cfe56800[0-9a-f]{8}$/);
  expect(loraSid(2 ** 31)).toMatch(/^80000000[0-9a-f]{8}$/);
});

test('frames that contradict each other are dropped together', () => {
  const { push } = createLoraReassembler();
  const [first = '', second = ''] = buildLoraFrames(textOf(106), SID);
  push(first);
  expect(push(second.replace(/\|[0-9a-f]{64}\|/, `|${SHA}|`))).toBeNull();
  // The first frame went too, so this one begins the stream anew and the next push completes it.
  expect(push(second)).toBeNull();
  expect(push(first)).toBe(textOf(106));
  // The digest is valid, but for another text.
  push(first.replace('TMSH1', 'TMSH2'));
  // Both frames are present now, but the joined text fails its digest and is dropped.
  expect(push(second)).toBeNull();
  push(first);
  expect(push(second)).toBe(textOf(106));
});

test('an incomplete text is dropped after ten minutes, or when eight newer ones are incomplete', () => {
  const { push } = createLoraReassembler();
  const streams = Array.from({ length: 10 }, (_, at) => buildLoraFrames(textOf(106), sidOf(at)));
  const begin = (at: number) => push(streams[at]?.[0] ?? '');
  const end = (at: number) => push(streams[at]?.[1] ?? '');
  begin(0);
  vi.advanceTimersByTime(LORA_STREAM_TTL_MS);
  expect(end(0)).toBe(textOf(106));
  begin(0);
  vi.advanceTimersByTime(LORA_STREAM_TTL_MS + 1);
  expect(end(0)).toBeNull();

  for (let at = 1; at < 10; at += 1) begin(at);
  // Ten streams are incomplete: the rest of stream 0 and nine others. The next frame drops the oldest two.
  expect(end(9)).toBe(textOf(106));
  // Streams 2 to 8 are still waiting. This frame makes stream 1 the eighth, so stream 2 is kept.
  expect(end(1)).toBeNull();
  expect(end(2)).toBe(textOf(106));
});
