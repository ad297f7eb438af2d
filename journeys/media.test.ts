/*
 * Tests voice messages and photos between phones, from the microphone to the other phone's
 * loudspeaker and screen. Sound is checked by content: a generated WAV file feeds the browser's
 * simulated microphone, an injected script records what the other phone plays, and `heardTones`
 * turns that back into positions in the melody. Photos are checked by pixel width, which tells a
 * preview from the full picture. Other injected scripts delay the microphone permission or cut a
 * connection at a chosen moment.
 */
import { randomBytes } from 'node:crypto';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Locator } from 'playwright-core';
import { afterAll, expect } from 'vitest';
import {
  button,
  joinChat,
  message,
  photosOf,
  press,
  sendPhoto,
  startChat,
  write,
} from './chat-steps.ts';
import { createWorld, journey, launchBrowser, type Phone } from './kit.ts';

/**
 * Holds the generated sound and picture files of these tests until the last one has ended.
 */
const folder = mkdtempSync(join(tmpdir(), 'dadu-media-'));
afterAll(() => rmSync(folder, { recursive: true }));

const RATE = 16_000;
/** The tones that the simulated microphone repeats, in Hz. Each one lasts a quarter of a second. */
const MELODY = [400, 900, 600, 1300];

/** Starts a browser whose microphone hears the melody. */
async function launchWithMicrophone(): Promise<Browser> {
  // The file must be complete before the launch, because the browser gets its path as a start
  // argument.
  const file = join(folder, 'melody.wav');
  writeFileSync(file, melodyFile());
  return launchBrowser([
    '--use-fake-device-for-media-stream',
    `--use-file-for-fake-audio-capture=${file}`,
  ]);
}

/**
 * Builds one second of 16-bit mono sound as a WAV file: a header of 44 bytes, then 16,000 samples
 * in 32,000 bytes.
 */
function melodyFile(): Buffer {
  const samples = Int16Array.from({ length: RATE }, (_, at) => {
    // Each tone fills 4000 samples. Sample 5000, for example, gives floor(20,000 / 16,000) = 1, so
    // 900 Hz.
    const pitch = MELODY[Math.floor((4 * at) / RATE)] ?? 0;
    return 12_000 * Math.sin((2 * Math.PI * pitch * at) / RATE);
  });
  const head = Buffer.alloc(44);
  head.write('RIFF');
  // The size leaves out the first eight bytes of the file: 44 + 32,000 - 8 = 32,036.
  head.writeUInt32LE(36 + samples.byteLength, 4);
  head.write('WAVEfmt ', 8);
  // The format: PCM with whole numbers, one channel, 16 bits.
  const format = [16, 1 | (1 << 16), RATE, 2 * RATE, 2 | (16 << 16)];
  // Some of these numbers pack two 16-bit fields, with the lower half first in the file: 1 | (1 <<
  // 16) becomes format 1 and then one channel. The five numbers fill bytes 16 to 35, right up to
  // the `data` mark.
  for (const [at, value] of format.entries()) head.writeUInt32LE(value, 16 + 4 * at);
  head.write('data', 36);
  head.writeUInt32LE(samples.byteLength, 40);
  // Takes the raw memory of the samples. `Buffer.from(samples)` would shorten each sample to a
  // single byte.
  return Buffer.concat([head, Buffer.from(samples.buffer)]);
}

/** Records the sound that the phone plays. */
const LISTEN = `{
  window.heard = [];
  const { copyToChannel } = AudioBuffer.prototype;
  AudioBuffer.prototype.copyToChannel = function (sound, channel) {
    window.heard.push(...sound);
    return copyToChannel.call(this, sound, channel);
  };
}`;

/** The tones in the recorded sound, each as its position in the melody. */
async function heardTones({ page }: Phone): Promise<string> {
  const sound = await page.evaluate<number[]>('window.heard');
  const tones: number[] = [];
  // A window has 800 samples, or 50 ms at this rate. Each pitch fits into it with whole periods
  // (20, 45, 30 and 65), so one tone adds almost nothing to the strength of another.
  const step = RATE / 20;
  for (let from = 0; from + step <= sound.length; from += step) {
    const strengths = MELODY.map((pitch) => strengthOf(pitch, sound.slice(from, from + step)));
    const strongest = Math.max(...strengths);
    const tone = strengths.indexOf(strongest);
    // Silence stays below the limit and is skipped, while an undamped tone of the melody reaches
    // about 146. Neighbouring windows with the same tone count once, so five windows of 400 Hz add
    // a single 0.
    if (strongest > 5 && tone !== tones.at(-1)) tones.push(tone);
  }
  return tones.join('');
}

/**
 * Measures how much of one pitch is in the sound, as a single term of a Fourier transform. Cosine
 * and sine together make the result independent of the phase, so a window may start anywhere in a
 * wave.
 */
function strengthOf(pitch: number, sound: readonly number[]): number {
  let [real, imaginary] = [0, 0];
  for (const [at, sample] of sound.entries()) {
    real += sample * Math.cos((2 * Math.PI * pitch * at) / RATE);
    imaginary += sample * Math.sin((2 * Math.PI * pitch * at) / RATE);
  }
  return Math.hypot(real, imaginary);
}

/** Delays the second request for the microphone, as if the user took his time to allow it. */
const SLOW_PERMISSION = `{
  window.microphones = [];
  let asked = 0;
  const { getUserMedia } = MediaDevices.prototype;
  MediaDevices.prototype.getUserMedia = async function (wish) {
    asked += 1;
    if (asked === 2) await new Promise((resolve) => (window.permit = resolve));
    const stream = await getUserMedia.call(this, wish);
    window.microphones.push(...stream.getTracks());
    return stream;
  };
}`;

/**
 * The recording time after two seconds or more, with the limit for a message. A busy phone may skip some
 * seconds.
 */
const BY_MESSAGE = /^0:(0[2-9]|1\d) \/ 0:18$/;
/**
 * Reads the seconds from a text such as "0:05 / 0:18", which gives 5. Minutes are ignored, so it
 * suits times below one minute.
 */
const secondsIn = (text: string | null) => Number(text?.slice(2, 4));

journey('leaving the chat ends a recording; a lost microphone does not spoil it', async () => {
  const browser = await launchWithMicrophone();
  const world = await createWorld(browser);
  try {
    const ann = await world.openPhone({
      permissions: ['microphone'],
      initScript: SLOW_PERMISSION,
    });
    const ownKey = await joinChat(ann);
    // Ann writes to herself, so this journey needs no second phone.
    await startChat(ann, ownKey);
    await press(ann, 'Record a voice message');
    // `permit` appears only once the second request is pending. Leaving the chat before that would
    // not test a late permission.
    await expect.poll(() => ann.page.evaluate('"permit" in window')).toBe(true);
    await press(ann, 'Back to conversations');
    await ann.page.evaluate('window.permit()');
    const states = () => ann.page.evaluate('microphones.map((one) => one.readyState).join()');
    // Each of the two requests gave one track. The second arrived after the user had left the
    // chat, and it must be stopped as well.
    await expect.poll(states).toBe('ended,ended');

    await startChat(ann, ownKey);
    await press(ann, 'Record a voice message');
    const clock = ann.page.getByText(BY_MESSAGE);
    await clock.waitFor();
    // The event tells the app that the microphone is gone, although the simulated track itself
    // goes on.
    await ann.page.evaluate('microphones.at(-1).dispatchEvent(new Event("ended"))');
    await ann.page.getByText(/^The microphone is gone/).waitFor();
    const spokenSec = secondsIn(await clock.textContent());
    // If the recording still counted, these two seconds would show in its length. With a clock at
    // 0:03, the message may have 0:03 or 0:04, but not 0:05.
    await ann.page.waitForTimeout(2000);
    await press(ann, 'Stop and send');
    const length = await ann.page.getByText(/^0:\d\d$/).textContent();
    expect([spokenSec, spokenSec + 1]).toContain(secondsIn(length));
  } finally {
    // These journeys that need a special microphone start their own browser, so they must close it
    // themselves, also after a failure.
    await world.close();
    await browser.close();
  }
});

/** Both users write to each other, because their phones connect only after that. */
async function meet(ann: Phone, bob: Phone): Promise<void> {
  // The entries of the array are awaited in turn, so Ann has joined before Bob starts.
  const [annKey, bobKey] = [await joinChat(ann), await joinChat(bob)];
  await startChat(ann, bobKey);
  await startChat(bob, annKey);
  await write(bob, 'Hi');
  await message(ann, 'npub', 'Hi').waitFor();
  // Bob leaves the chat so that what Ann sends next is listed as unread, which the callers look
  // for.
  await press(bob, 'Back to conversations');
}

/** Records at least three seconds. `limit` is the longest time that the app must offer. */
async function speak(phone: Phone, limit: string): Promise<void> {
  await press(phone, 'Record a voice message');
  // Accepts 3 to 19 seconds, in case a busy phone skips the display of a second. Three seconds
  // contain the melody of one second at least twice in full.
  await phone.page.getByText(new RegExp(`^0:(0[3-9]|1\\d) / ${limit}$`)).waitFor();
  await press(phone, 'Stop and send');
}

journey('a voice message can be played on the other phone', async () => {
  const browser = await launchWithMicrophone();
  const world = await createWorld(browser);
  try {
    const ann = await world.openPhone({ permissions: ['microphone'] });
    const bob = await world.openPhone({ which: 2, initScript: LISTEN });
    await meet(ann, bob);
    // The phones have met, so the app must offer ten minutes here instead of the 18 seconds of a
    // recording sent by message.
    await speak(ann, '10:00');
    await button(ann, /^You: Voice message/).waitFor();
    await press(bob, /1 unread, Voice message/);
    await press(bob, /: Voice message/);
    // The recording may begin in the middle of the melody and give "230123", for instance, so the
    // test looks for one complete run anywhere.
    await expect.poll(() => heardTones(bob)).toContain('0123');
  } finally {
    await world.close();
    await browser.close();
  }
});

/** The width of a photo in pixels, which tells the small preview from the full photo. */
const widthOf = (photo: Locator): Promise<number> =>
  photo.locator('img').evaluate((img: HTMLImageElement) => img.naturalWidth);

journey(
  'a photo has a preview at once, and appears in full after the friend has answered',
  async ({ world }) => {
    const [ann, bob] = [
      await world.openPhone(),
      await world.openPhone({ which: 2, theme: 'dark' }),
    ];
    const [annKey, bobKey] = [await joinChat(ann), await joinChat(bob)];
    await startChat(ann, bobKey);
    await startChat(bob, annKey);
    await sendPhoto(ann);
    // Bob hasn't written yet, so he may have only the small preview. His answer below starts the
    // transfer of the full photo.
    await expect.poll(() => widthOf(photosOf(bob, 'npub'))).toBeLessThan(800);
    await button(ann, 'Full photo follows once they answer').waitFor();
    await write(bob, 'Nice');
    await expect
      .poll(() => widthOf(photosOf(bob, 'npub')), { timeout: 60_000 })
      .toBeGreaterThan(800);
    await ann.page.getByText('Sent peer-to-peer').waitFor();

    // Both send at the same moment, so the transfers in the two directions must not disturb each
    // other.
    await Promise.all([sendPhoto(ann), sendPhoto(bob)]);
    for (const phone of [ann, bob]) {
      const last = () => widthOf(photosOf(phone, 'npub').last());
      await expect.poll(last, { timeout: 60_000 }).toBeGreaterThan(800);
    }
  },
);

/** Closes the first connection after 250 chunks of a file. */
const CUT = `{
  let left = localStorage.wasCut ? 0 : 250;
  const { send } = RTCDataChannel.prototype;
  RTCDataChannel.prototype.send = function (text) {
    if (text.includes('"chunk"') && --left === 0) {
      localStorage.wasCut = true;
      this.close();
    }
    return send.call(this, text);
  };
}`;

journey(
  'a large photo whose transfer was interrupted arrives once, after a restart',
  async ({ world }) => {
    // The script runs again when the page loads after the restart. `wasCut` then makes `left`
    // start at 0, and the first chunk takes it to -1, so it never reaches 0 again and the second
    // transfer isn't cut.
    const ann = await world.openPhone({ initScript: CUT });
    const bob = await world.openPhone({ which: 2 });
    await meet(ann, bob);
    const file = join(folder, 'noise.bmp');
    // This is 3 * 2560 * 2560, or almost 20 MB, of pixels, so the transfer is still running when
    // the connection is cut.
    writeFileSync(file, noisePicture(2560));
    await sendPhoto(ann, file);
    await button(ann, 'Sending…').waitFor();
    await button(ann, 'Full photo follows when they are online').waitFor({ timeout: 60_000 });
    await press(bob, /1 unread, Photo/);
    await expect.poll(() => widthOf(photosOf(bob, 'npub'))).toBeLessThan(2000);

    await ann.restart();
    await press(ann, 'Unlock');
    await expect.poll(() => widthOf(photosOf(bob, 'npub')), { timeout: 60_000 }).toBe(2560);
    // The full photo must replace the preview in the same message instead of adding a second one.
    expect(await photosOf(bob, 'npub').count()).toBe(1);
  },
  180_000,
);

/** A picture of random pixels, which no image format can compress well. */
function noisePicture(side: number): Buffer {
  // The 54 bytes are a file header of 14 and a picture header of 40, so the pixels begin at 54.
  const head = Buffer.alloc(54);
  head.write('BM');
  head.writeUInt32LE(54, 10);
  head.writeUInt32LE(40, 14);
  head.writeInt32LE(side, 18);
  head.writeInt32LE(side, 22);
  // Packs two 16-bit fields: one colour plane and 24 bits for each pixel.
  head.writeUInt32LE(1 | (24 << 16), 26);
  // BMP rows must fill a multiple of four bytes. There is no padding here, so `side` must be
  // divisible by 4: 2560 gives rows of 7680 bytes.
  return Buffer.concat([head, randomBytes(3 * side * side)]);
}

journey(
  'voice messages and photos that are sent offline wait in the message queue',
  async () => {
    const browser = await launchWithMicrophone();
    const world = await createWorld(browser);
    try {
      const ann = await world.openPhone({ permissions: ['microphone'] });
      const bob = await world.openPhone({ which: 2, initScript: LISTEN });
      // `&&` serves to join both in order and to pass on the second key, which is Bob's.
      await startChat(ann, (await joinChat(ann)) && (await joinChat(bob)));
      await ann.setOnline(false);
      await sendPhoto(ann);
      await press(ann, 'Record a voice message');
      await ann.page.getByText(BY_MESSAGE).waitFor();
      await press(ann, 'Stop and send');
      await button(ann, /^You: Voice message.*Not sent yet/).waitFor();
      await ann.setOnline(true);
      // Both messages were queued offline. The list shows the later one, so the voice message must
      // arrive with its order kept.
      await press(bob, /2 unread, Voice message/);
      await expect.poll(() => widthOf(photosOf(bob, 'npub'))).toBeLessThan(800);
      await press(bob, /: Voice message/);
      await expect.poll(() => heardTones(bob)).toContain('0123');
    } finally {
      await world.close();
      await browser.close();
    }
  },
  180_000,
);
