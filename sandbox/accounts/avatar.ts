/*
 * Turns a key into a small square PNG without an image library. The key's hash picks the colours,
 * the pixels become raw rows, and these are compressed and wrapped in checksummed chunks, so the
 * same key and theme give the same picture.
 */
import { createHash } from 'node:crypto';
import { deflateSync } from 'node:zlib';

const SIZE = 96;

/** Draws a person's picture as PNG: a gradient between two colours that are derived from the key. */
export function drawAvatar(key: string, theme: 'light' | 'dark'): Buffer {
  const hash = createHash('sha256').update(key).digest();
  const light = theme === 'light' ? 1 : 0.8;
  // Hash bytes 0 to 2 set the start colour (110 to 249) and bytes 3 to 5 the end colour (50 to
  // 219), so a result always fits in a byte.
  const blend = (channel: number, part: number) => {
    const from = 110 + (hash.readUInt8(channel) % 140);
    const to = 50 + (hash.readUInt8(channel + 3) % 170);
    return Math.round((from + (to - from) * part) * light);
  };
  const rows = Array.from({ length: SIZE }, (_, y) => [
    0,
    ...Array.from({ length: SIZE }, (_, x) =>
      [0, 1, 2].map((channel) => blend(channel, (x + y) / (2 * SIZE))),
    ).flat(),
  ]);
  return encodePng(Buffer.from(rows.flat()));
}

/** RGB with 8 bits per channel. Each row begins with its filter type, which is 0 (none). */
function encodePng(rows: Buffer): Buffer {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(SIZE, 0);
  header.writeUInt32BE(SIZE, 4);
  header.set([8, 2, 0, 0, 0], 8);
  const signature = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);
  const parts = [chunk('IHDR', header), chunk('IDAT', deflateSync(rows)), chunk('IEND')];
  return Buffer.concat([signature, ...parts]);
}

function chunk(type: string, data = Buffer.alloc(0)): Buffer {
  const content = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  // The size counts only the data, while the checksum also covers the type.
  const size = Buffer.alloc(4);
  size.writeUInt32BE(data.length);
  const sum = Buffer.alloc(4);
  sum.writeUInt32BE(crc32(content));
  return Buffer.concat([size, content, sum]);
}

function crc32(bytes: Uint8Array): number {
  let crc = 0xffffffff;
  for (const byte of bytes) {
    crc ^= byte;
    for (let bit = 0; bit < 8; bit++) crc = crc & 1 ? (crc >>> 1) ^ 0xedb88320 : crc >>> 1;
  }
  // The shift makes the number unsigned, because writeUInt32BE throws on a negative one.
  return (crc ^ 0xffffffff) >>> 0;
}
