import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Locator } from 'playwright-core';
import encodeQR from 'qr';
import decodeQR from 'qr/decode.js';

type FakeCamera = {
  /** For `launchBrowser`. All phones in that browser have this camera. */
  readonly browserArgs: readonly string[];
  /** Sets what the next scanner that opens will see: the text's QR code, or only a wall. */
  show(text: string | null): void;
  remove(): void;
};

const WIDTH = 1280;
const HEIGHT = 720;
/** How much of the picture's height the QR code fills. */
const CODE_SHARE = 0.7;
const [WALL, PAPER, INK] = [140, 235, 25];

/** A fake camera for Chromium that films a QR code. */
export function createFakeCamera(): FakeCamera {
  const folder = mkdtempSync(join(tmpdir(), 'dadu-camera-'));
  const file = join(folder, 'view.y4m');
  const show = (text: string | null) => writeFileSync(file, filmOf(text));
  show(null);
  return {
    browserArgs: [
      '--use-fake-device-for-media-stream',
      `--use-file-for-fake-video-capture=${file}`,
    ],
    show,
    remove: () => rmSync(folder, { recursive: true }),
  };
}

/** Long enough for a QR code to appear on a busy machine. */
const LOOK_MS = 15_000;

/**
 * Reads a QR code from a phone's screen as another phone's camera would. It retries until it recognises
 * one.
 */
export async function readCode(code: Locator): Promise<string> {
  const endMs = Date.now() + LOOK_MS;
  while (true) {
    try {
      return await lookAt(code);
    } catch (error) {
      // The page may still have been moving, so the next attempt can succeed.
      if (Date.now() > endMs) throw error;
    }
  }
}

async function lookAt(code: Locator): Promise<string> {
  const picture = (await code.screenshot()).toString('base64');
  const { width, height, pixels } = await code.page().evaluate(async (base64) => {
    const bytes = Uint8Array.from(atob(base64), (byte) => byte.charCodeAt(0));
    const bitmap = await createImageBitmap(new Blob([bytes]));
    const { width, height } = bitmap;
    const context = new OffscreenCanvas(width, height).getContext('2d');
    context?.drawImage(bitmap, 0, 0);
    const image = context?.getImageData(0, 0, width, height);
    // Playwright transfers the pixels as text in no time, but as a list of numbers in seconds.
    const pixels = await new Promise<string>((resolve) => {
      const reader = new FileReader();
      reader.onload = () => resolve(String(reader.result));
      reader.readAsDataURL(new Blob(image ? [image.data] : []));
    });
    return { width, height, pixels };
  }, picture);
  const data = new Uint8Array(Buffer.from(pixels.split(',')[1] ?? '', 'base64'));
  return decodeQR({ width, height, data });
}

/** One black and white frame in the raw video format that Chromium plays in a loop. */
function filmOf(text: string | null): Buffer {
  const light = Buffer.alloc(WIDTH * HEIGHT, WALL);
  if (text !== null) drawCode(light, encodeQR(text, 'raw', { ecc: 'medium', border: 4 }));
  const colours = Buffer.alloc((WIDTH * HEIGHT) / 2, 128);
  const header = `YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420jpeg\nFRAME\n`;
  return Buffer.concat([Buffer.from(header), light, colours]);
}

function drawCode(light: Buffer, modules: readonly boolean[][]): void {
  const side = Math.round(HEIGHT * CODE_SHARE);
  const [left, top] = [(WIDTH - side) / 2, (HEIGHT - side) / 2];
  for (let y = 0; y < side; y += 1) {
    const row = modules[Math.floor((y / side) * modules.length)];
    for (let x = 0; x < side; x += 1) {
      const isDark = row?.[Math.floor((x / side) * modules.length)];
      light[(top + y) * WIDTH + left + x] = isDark ? INK : PAPER;
    }
  }
}
