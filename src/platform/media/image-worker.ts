/*
 * Turns a picture file into a JPEG within a byte limit and a side limit. Each round of the loop
 * draws the picture afresh at one size and encodes it at the lowest quality. If even that is too
 * large, the side shrinks and the next round starts; otherwise `pack` looks for the best quality
 * that fits on the same canvas.
 */
import { b64encode } from '../../core/bytes.ts';
import { serveWork } from './connect-worker.ts';
import type { PickedImage } from './image.ts';

export type ImageWork = {
  /** Rejects if the file isn't a picture. */
  shrink(file: Blob, maxBytes: number, maxSide: number): Promise<PickedImage>;
};

/**
 * JPEG qualities. The first one whose file is small enough is used; below the last one, a smaller picture
 * looks better.
 */
const QUALITIES = [0.88, 0.75, 0.6, 0.45];
/**
 * Must equal the last entry of QUALITIES: `shrink` tests the fit with it, and `pack` relies on
 * reaching it.
 */
const LOWEST = 0.45;
const SMALLEST_SIDE = 16;

serveWork({
  async shrink(file, maxBytes, maxSide) {
    const picture = await createImageBitmap(file);
    // Never enlarges: 800 by 600 with a limit of 1000 stays at 800.
    let side = Math.min(maxSide, Math.max(picture.width, picture.height));
    for (;;) {
      const canvas = draw(picture, side);
      const smallest = await canvas.convertToBlob({ type: 'image/jpeg', quality: LOWEST });
      if (smallest.size <= maxBytes) return pack(canvas, maxBytes);
      if (side <= SMALLEST_SIDE) throw new Error('image: does not fit');
      // File size grows roughly with the area, hence the root: 400 kB against a limit of 100 kB
      // turns a side of 1000 into 500. The cap of 0.95 keeps the loop moving when the file is
      // barely too large.
      const ratio = Math.sqrt(maxBytes / smallest.size);
      side = Math.max(SMALLEST_SIDE, Math.floor(side * Math.min(0.95, ratio)));
    }
  },
} satisfies ImageWork);

function draw(picture: ImageBitmap, longestSide: number): OffscreenCanvas {
  const scale = longestSide / Math.max(picture.width, picture.height);
  // A narrow picture could round to zero: 4000 by 1 at a side of 1000 gives a height of 0.25.
  const width = Math.max(1, Math.round(picture.width * scale));
  const height = Math.max(1, Math.round(picture.height * scale));
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('image: no canvas');
  // JPEG has no transparency: without a background, transparent parts would become black.
  context.fillStyle = '#fff';
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, width, height);
  return canvas;
}

async function pack(canvas: OffscreenCanvas, maxBytes: number): Promise<PickedImage> {
  for (const quality of QUALITIES) {
    const blob = await canvas.convertToBlob({ type: 'image/jpeg', quality });
    if (blob.size > maxBytes) continue;
    const bytes = new Uint8Array(await blob.arrayBuffer());
    const { width, height } = canvas;
    return { base64: b64encode(bytes), bytes: bytes.length, width, height };
  }
  throw new Error('image: does not fit');
}
