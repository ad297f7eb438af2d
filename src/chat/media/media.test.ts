import { expect, test } from 'vitest';
import { isSafeJpegText } from './jpeg.ts';
import { voiceDurationLabel } from './media.ts';

test.each([
  [0, '0:00'],
  [1499, '0:01'],
  [1500, '0:02'],
  [17_500, '0:18'],
  [600_000, '10:00'],
  [-5, '0:00'],
])('%s ms are shown as %s', (ms, label) => expect(voiceDurationLabel(ms)).toBe(label));

/** A JPEG header: a table, and then a frame with this size. */
const jpeg = (width: number, height: number, start = 'ffd8', tableBytes = 16, scans = 1) => {
  const table = `ffdb${hex16(tableBytes)}${'00'.repeat(tableBytes - 2)}`;
  const frame = `ffc2001108${hex16(height)}${hex16(width)}03012200021101031101`;
  return Buffer.from(start + table + frame + 'ffda0008010100013f00'.repeat(scans), 'hex').toString(
    'base64',
  );
};
/**
 * A huge picture with a second, small frame. A parser that misreads the first marker as a length would find
 * only the small one.
 */
const hidden = (mark: string, lookedForAt: number) => {
  const file = Buffer.alloc(70_000);
  file.write(`ffd8${mark}ffc0001108ffffffff03012200021101031101`, 'hex');
  file.write('ffc0001108000a000a03012200021101031101', lookedForAt, 'hex');
  return file.toString('base64');
};
const hex16 = (value: number) => value.toString(16).padStart(4, '0');

test.each([
  ['a photo', jpeg(2560, 1440), true],
  ['a picture that would fill the memory', jpeg(4096, 4097), false],
  ['a picture without height', jpeg(100, 0), false],
  ['a picture in another format', jpeg(10, 10, '8950'), false],
  ['a file that ends before the size', jpeg(10, 10, 'ffd8', 60_000).slice(0, 40_000), false],
  ['a size after fill bytes', hidden('ff', 4 + 0xc000), false],
  ['a size after a marker without a length', hidden('ffd0', 4 + 0xffc0), false],
  ['a progressive picture with twelve scans', jpeg(10, 10, 'ffd8', 16, 12), true],
  ['a progressive picture with thousands of scans', jpeg(10, 10, 'ffd8', 16, 5000), false],
  ['an empty file', '', false],
  ['invalid base64', '/9j/%%%%', false],
  // The size is valid, but the browser can't decode it and shows an error instead.
  ['a picture that ends within a byte', '/9j/wgARCAAUABQDAAAAAAAAA', true],
])('a picture is shown only if it can be decoded safely: %s', (_, base64, isSafe) =>
  expect(isSafeJpegText(base64)).toBe(isSafe),
);
