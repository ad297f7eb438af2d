/*
 * Checks the framing of payments for a Bluetooth link in both directions. The expected bytes of
 * one small batch are written out, and the limits are tested on both sides. Most refusals start
 * from one valid batch that is damaged in a single place, so that the reason given can be traced
 * to that damage.
 */
import { expect, test } from 'vitest';
import { b64decodeBytes, b64encode, bytesToHex, hexToBytes } from '../../core/bytes.ts';
import {
  buildBatch,
  chunkSizeForMtu,
  reassemble,
  reassembleBatches,
  sessionIdBytes,
} from './batch.ts';

const ID = '0a1b2c3d';
/**
 * 115 characters. The é must travel as the single byte 0xe9, because the receiver turns each byte
 * back into one character.
 */
const TEXT = `DADU1${'é0123456789'.repeat(10)}`;

test('a payment is split into frames', () => {
  // The SHA-256 digest of "abc" is the example of FIPS 180-4.
  const header =
    '01 0a1b2c3d 0001 00000003 ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad';
  const frames = buildBatch(ID, ['abc'], 20).map((frame) => bytesToHex(b64decodeBytes(frame)));
  expect(frames).toEqual([header.replaceAll(' ', ''), '020000616263']);
});

// Six bytes are taken off the MTU, then the limits apply: 23 would leave 17 and is raised to 20,
// while 517 would leave 511 and is cut to 244.
test.each([
  [23, 20],
  [26, 20],
  [247, 241],
  [517, 244],
])('MTU %i carries chunks of %i bytes', (mtu, size) => {
  expect(chunkSizeForMtu(mtu)).toBe(size);
});

test('the largest payment passes through the smallest link', () => {
  const frames = buildBatch(ID, ['x'.repeat(4600)], 20);
  // 4600 bytes in chunks of 20 make 230 data frames, and the header is one more.
  expect(frames).toHaveLength(231);
  expect(reassemble(ID, frames)).toEqual({ ok: true, envelopes: ['x'.repeat(4600)] });
});

test.each([
  [[], 'batch must carry between 1 and 1 payments'],
  [['a', 'b'], 'batch must carry between 1 and 1 payments'],
  [[''], 'bad payload string'],
  [['x'.repeat(4601)], 'bad payload string'],
])('refuses to send %j', (payloads, text) => {
  expect(() => buildBatch(ID, payloads, 20)).toThrow(text);
});

test('a session id has exactly 8 digits, and other characters between them are ignored', () => {
  expect(sessionIdBytes('0a:1b:2C:3d')).toEqual(hexToBytes(ID));
  for (const id of ['0a1b2c3', '0a1b2c3d4']) {
    expect(() => sessionIdBytes(id)).toThrow('sessionId must be 8 hex chars');
  }
});

/**
 * A header and six data frames: five full chunks of 20 bytes and one of 15.
 */
const sound = buildBatch(ID, [TEXT], 20);
const [header = '', first = '', second = '', ...rest] = sound;
/** Replaces bytes of a frame, from this position on. */
function change(frame: string, at: number, ...values: number[]): string {
  const bytes = b64decodeBytes(frame);
  bytes.set(values, at);
  return b64encode(bytes);
}

// The order of the checks decides the reason. The 44-byte header starts with the right kind, so
// only its length is wrong. A repeated first frame has position 0 where 1 is due, hence "dup";
// leaving out the second brings 2 there, hence "gap". The surplus frame gets position 6, the next
// one due, so it fails on the length instead. Byte 9 lies in the chunk, so changing it leaves the
// frame valid and only the hash notices.
test.each<[string, string, readonly string[]]>([
  ['short', 'nothing', []],
  ['short', 'no header', sound.slice(1)],
  ['short', 'a header with a byte too many', [b64encode(new Uint8Array(44).fill(1)), first]],
  ['short', 'a header that is no base64', ['?', first]],
  ['session', 'the header of another session', [change(header, 1, 9), ...sound.slice(1)]],
  ['count', 'no payment', [change(header, 5, 0, 0), ...sound.slice(1)]],
  ['count', 'two payments', [change(header, 5, 0, 2), ...sound.slice(1)]],
  ['long', 'a length of 4601', [change(header, 7, 0, 0, 0x11, 0xf9), ...sound.slice(1)]],
  ['long', 'a length of 0', [change(header, 7, 0, 0, 0, 0), ...sound.slice(1)]],
  ['short', 'a frame without a chunk', [header, b64encode(Uint8Array.of(2, 0, 0))]],
  ['dup', 'a frame twice', [header, first, first, second, ...rest]],
  ['gap', 'a frame left out', [header, first, ...rest]],
  ['long', 'a frame too many', [...sound, change(first, 1, 0, sound.length - 1)]],
  ['long', '401 frames', Array(401).fill(header)],
  ['short', 'the last frame missing', sound.slice(0, -1)],
  ['hash', 'one changed byte', [header, change(first, 9, 0), second, ...rest]],
  ['count', 'a line break in the payment', buildBatch(ID, ['a\nb'], 20)],
])('refuses frames as "%s": %s', (reason, _, frames) => {
  expect(reassemble(ID, frames)).toEqual({ ok: false, reason });
});

test('a stream gives the payments of all its batches, or none if one batch is damaged', () => {
  const other = buildBatch(ID, ['other'], 241);
  expect(reassembleBatches(ID, [...sound, ...other])).toEqual({
    ok: true,
    strings: [TEXT, 'other'],
  });
  // An empty stream is fine, although `reassemble` refuses an empty batch as "short".
  expect(reassembleBatches(ID, [])).toEqual({ ok: true, strings: [] });
  // A data frame with no header before it opens a batch of its own, which then fails and takes the
  // valid one down with it.
  expect(reassembleBatches(ID, [first, ...other])).toEqual({ ok: false, reason: 'short' });
  expect(reassembleBatches(ID, [...sound, ...other.slice(0, 1)])).toMatchObject({ ok: false });
  expect(reassembleBatches(ID, [...sound, '?'])).toEqual({ ok: false, reason: 'short' });
});
