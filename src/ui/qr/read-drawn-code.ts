/*
 * Paints the bars of a drawn QR code into an RGBA picture and has that picture decoded. A test can
 * thus check what a scanner would read, not just the markup.
 */
import decodeQR from 'qr/decode.js';

/**
 * The width of one module of the code in the picture.
 */
const PIXELS = 4;
/**
 * The white margin around the code, in modules.
 */
const BORDER = 4;

/** For tests: decodes a QR code from the bars that `QrCode` has drawn. */
export function readDrawnCode(plate: HTMLElement): string {
  const svg = plate.querySelector('svg');
  const side = Number(svg?.getAttribute('viewBox')?.split(' ')[2]);
  // For a code of 25 modules this is (25 + 8) * 4 = 132 pixels.
  const width = (side + 2 * BORDER) * PIXELS;
  const data = new Uint8Array(width * width * 4).fill(255);
  const bars = svg
    ?.querySelector('path')
    ?.getAttribute('d')
    ?.matchAll(/M([\d.]+) (\d+)h([\d.]+)/g);
  for (const [, x, row, length] of bars ?? []) {
    // A bar may begin and end within a module, so it is widened to whole ones: "M2.1 3h6.8"
    // reaches from 2.1 to 8.9 and fills the modules 2 to 8 of row 3.
    const left = Math.floor(Number(x));
    const right = Math.ceil(Number(x) + Number(length));
    for (let y = (Number(row) + BORDER) * PIXELS; y < (Number(row) + BORDER + 1) * PIXELS; y += 1) {
      const start = y * width + (left + BORDER) * PIXELS;
      data.fill(0, start * 4, (start + (right - left) * PIXELS) * 4);
    }
  }
  return decodeQR({ width, height: width, data });
}
