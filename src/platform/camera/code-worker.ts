/*
 * Answers each posted picture with one message: the text of its QR code, or null if decoding
 * fails.
 */
import decodeQR from 'qr/decode.js';

/** Larger pictures are scaled down: they take longer without more codes being found. */
const LONGEST_SIDE = 1920;

const canvas = new OffscreenCanvas(1, 1);
const context = canvas.getContext('2d', { willReadFrequently: true });

self.onmessage = ({ data }: MessageEvent<ImageBitmap>) => self.postMessage(readCode(data));

function readCode(picture: ImageBitmap): string | null {
  if (!context) return null;
  // A picture of 3840 by 2160 gives 0.5 and is read at 1920 by 1080. The 1 keeps smaller pictures
  // at their size.
  const scale = Math.min(1, LONGEST_SIDE / Math.max(picture.width, picture.height));
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  try {
    return decodeQR(context.getImageData(0, 0, canvas.width, canvas.height));
  } catch {
    return null;
  }
}
