/*
 * Tests the new phone's side of pairing while the test itself acts as the old phone. startPairing
 * reads the offer from the screen and builds the reply with the app's own pairing code. The reply
 * then reaches the phone through a fake camera or as a picture file, and in both cases the phone
 * must show the code that belongs to the reply.
 */
import encodeQR from 'qr';
import { expect } from 'vitest';
import { testPerson } from '../src/core/nostr/test-wallet-core.ts';
import { buildPairResponse, parsePairOffer } from '../src/core/pairing.ts';
import { createFakeCamera, readCode } from './camera-kit.ts';
import { createWorld, journey, launchBrowser, type Phone } from './kit.ts';

/**
 * Eleven times the same word and then "about" make a phrase of twelve words with a valid checksum.
 */
const PHRASE = `${'abandon '.repeat(11)}about`;

/** Keeps the camera's stream, so that the test can check whether the camera is off. */
const KEEP_STREAM = `{
  const media = navigator.mediaDevices;
  const open = media.getUserMedia.bind(media);
  media.getUserMedia = async (wishes) => (window.stream = await open(wishes));
}`;

/** Reads the pairing offer on the new phone, and returns the old phone's answer to it. */
async function startPairing({ page }: Phone): Promise<{ payload: string; code: string }> {
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.getByRole('button', { name: 'Skip login' }).click();
  await page.getByRole('button', { name: 'Pair with your other device' }).click();
  const code = page.getByRole('img', { name: 'Pair with your other device' });
  // The offer has to come from the screen, because the reply is built for the eph value that this
  // phone has just made.
  const offer = parsePairOffer(await readCode(code));
  return buildPairResponse(await testPerson(), PHRASE, offer?.eph ?? '');
}

journey('a new phone gets its wallet from the old one with the camera', async () => {
  const camera = createFakeCamera();
  const browser = await launchBrowser(camera.browserArgs);
  const world = await createWorld(browser);
  try {
    const phone = await world.openPhone({ permissions: ['camera'], initScript: KEEP_STREAM });
    const { payload, code } = await startPairing(phone);
    // The reply is shown before the scanner opens, so that the camera has it in view from the
    // start.
    camera.show(payload);
    await phone.page.getByRole('button', { name: 'Scan the reply code' }).click();
    await phone.page.getByText(code).waitFor();
    // A stream stops being active once all its tracks have ended. The expression is a string
    // because stream is a global of the page, not of this test.
    expect(await phone.page.evaluate('stream.active')).toBe(false);
    await phone.page.getByRole('button', { name: 'Continue' }).click();
    await phone.page.getByRole('tab', { name: 'Wallet' }).waitFor();
  } finally {
    await world.close();
    await browser.close();
    camera.remove();
  }
});

journey('a phone without a camera reads the code from a picture file', async ({ world }) => {
  const phone = await world.openPhone();
  const { payload, code } = await startPairing(phone);
  await phone.page.getByRole('button', { name: 'Scan the reply code' }).click();
  await phone.page.getByText('No camera was found.').waitFor();
  // Waiting for the file chooser starts together with the click. If it started afterwards, the
  // event could already be over.
  const [chooser] = await Promise.all([
    phone.page.waitForEvent('filechooser'),
    phone.page.getByRole('button', { name: 'Choose a picture of the code' }).click(),
  ]);
  // The picture is made in memory and enlarged six times, so no file has to be written to disk.
  const picture = Buffer.from(encodeQR(payload, 'gif', { scale: 6 }));
  await chooser.setFiles({ name: 'code.gif', mimeType: 'image/gif', buffer: picture });
  await phone.page.getByText(code).waitFor();
});
