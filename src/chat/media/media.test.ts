import { expect, test } from 'vitest';
import { isSafeJpeg } from './jpeg.ts';
import { voiceDurationLabel } from './media.ts';

test.each([
  [0, '0:00'],
  [1499, '0:01'],
  [1500, '0:02'],
  [17_500, '0:18'],
  [600_000, '10:00'],
  [-5, '0:00'],
])('%s ms read %s', (ms, label) => expect(voiceDurationLabel(ms)).toBe(label));

/** The beginning of a JPEG with a table, and then its size. */
const jpeg = (width: number, height: number, start = 'ffd8', tableBytes = 16) => {
  const table = `ffdb${hex16(tableBytes)}${'00'.repeat(tableBytes - 2)}`;
  const frame = `ffc2001108${hex16(height)}${hex16(width)}03012200021101031101`;
  return Buffer.from(start + table + frame, 'hex').toString('base64');
};
const hex16 = (value: number) => value.toString(16).padStart(4, '0');

test.each([
  ['a photo', jpeg(2560, 1440), true],
  ['a picture that would fill the memory', jpeg(4096, 4097), false],
  ['no height', jpeg(100, 0), false],
  ['another format', jpeg(10, 10, '8950'), false],
  ['a size that never comes', jpeg(10, 10, 'ffd8', 60_000).slice(0, 40_000), false],
  ['nothing', '', false],
])('%s: shown is %s', (_, base64, isSafe) => expect(isSafeJpeg(base64)).toBe(isSafe));
