import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { afterAll, expect } from 'vitest';
import { button, joinChat, press, startChat, write } from './chat-steps.ts';
import { createWorld, journey, launchBrowser, type Phone } from './kit.ts';

const folder = mkdtempSync(join(tmpdir(), 'dadu-media-'));
afterAll(() => rmSync(folder, { recursive: true }));

const RATE = 16_000;
/** What the microphone hears again and again: each tone for a quarter of a second. */
const MELODY = [400, 900, 600, 1300];

/** A browser whose microphone plays the melody. */
async function launchWithMicrophone(): Promise<Browser> {
  const file = join(folder, 'melody.wav');
  writeFileSync(file, melodyFile());
  return launchBrowser([
    '--use-fake-device-for-media-stream',
    `--use-file-for-fake-audio-capture=${file}`,
  ]);
}

function melodyFile(): Buffer {
  const samples = Int16Array.from({ length: RATE }, (_, at) => {
    const pitch = MELODY[Math.floor((4 * at) / RATE)] ?? 0;
    return 12_000 * Math.sin((2 * Math.PI * pitch * at) / RATE);
  });
  const head = Buffer.alloc(44);
  head.write('RIFF');
  head.writeUInt32LE(36 + samples.byteLength, 4);
  head.write('WAVEfmt ', 8);
  // Whole numbers, one channel, 16 bits.
  const format = [16, 1 | (1 << 16), RATE, 2 * RATE, 2 | (16 << 16)];
  for (const [at, value] of format.entries()) head.writeUInt32LE(value, 16 + 4 * at);
  head.write('data', 36);
  head.writeUInt32LE(samples.byteLength, 40);
  return Buffer.concat([head, Buffer.from(samples.buffer)]);
}

/** Keeps what the phone's speaker plays. */
const LISTEN = `{
  window.heard = [];
  const { copyToChannel } = AudioBuffer.prototype;
  AudioBuffer.prototype.copyToChannel = function (sound, channel) {
    window.heard.push(...sound);
    return copyToChannel.call(this, sound, channel);
  };
}`;

/** The tones that were heard, one after the other, as places in the melody. */
async function heardTones({ page }: Phone): Promise<string> {
  const sound = await page.evaluate<number[]>('window.heard');
  const tones: number[] = [];
  const step = RATE / 20;
  for (let from = 0; from + step <= sound.length; from += step) {
    const strengths = MELODY.map((pitch) => strengthOf(pitch, sound.slice(from, from + step)));
    const strongest = Math.max(...strengths);
    const tone = strengths.indexOf(strongest);
    if (strongest > 5 && tone !== tones.at(-1)) tones.push(tone);
  }
  return tones.join('');
}

function strengthOf(pitch: number, sound: readonly number[]): number {
  let [real, imaginary] = [0, 0];
  for (const [at, sample] of sound.entries()) {
    real += sample * Math.cos((2 * Math.PI * pitch * at) / RATE);
    imaginary += sample * Math.sin((2 * Math.PI * pitch * at) / RATE);
  }
  return Math.hypot(real, imaginary);
}

journey('a voice message is heard on the other phone', async () => {
  const browser = await launchWithMicrophone();
  const world = await createWorld(browser);
  try {
    const ann = await world.openPhone({ permissions: ['microphone'] });
    const bob = await world.openPhone({ which: 2, initScript: LISTEN });
    await startChat(ann, (await joinChat(ann)) && (await joinChat(bob)));
    await press(ann, 'Record a voice message');
    await ann.page.getByText('0:03 /').waitFor();
    await press(ann, 'Stop and send');
    await button(ann, /^You: Voice message/).waitFor();
    await press(bob, /1 unread, Voice message/);
    await press(bob, /: Voice message/);
    await expect.poll(() => heardTones(bob)).toContain('01230123');
  } finally {
    await world.close();
    await browser.close();
  }
});

journey('a photo is seen on the other phone', async ({ world }) => {
  const [ann, bob] = [await world.openPhone(), await world.openPhone({ which: 2, theme: 'dark' })];
  await startChat(ann, (await joinChat(ann)) && (await joinChat(bob)));
  const choosing = ann.page.waitForEvent('filechooser');
  await press(ann, 'Send a photo');
  await (await choosing).setFiles('src/assets/images/deepfield.webp');
  await ann.page.getByRole('img', { name: /^You: Photo/ }).waitFor();
  await press(bob, /1 unread, Photo/);
  const photo = bob.page.getByRole('img', { name: /: Photo/ }).locator('img');
  await expect
    .poll(() => photo.evaluate((img: HTMLImageElement) => img.naturalWidth))
    .toBeGreaterThan(200);
  // The composer takes texts as before.
  await write(ann, 'Nice');
});
