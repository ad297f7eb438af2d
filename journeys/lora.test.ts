/*
 * Tests the delivery of payments and messages by LoRa radio on two levels. The journey drives two
 * complete phones through the LoRa sheet, each paired with a simulated node, and checks what
 * arrives at the chain and in the chat. The second test leaves out the screens and runs the node
 * session in a small page over the browser's Bluetooth, which `emulateNode` connects to a sandbox
 * node.
 */
import { expect, onTestFinished, test } from 'vitest';
import type { RadioNode } from '../sandbox/lora/radio-node.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import { reachAir } from './air-kit.ts';
import { readCode } from './camera-kit.ts';
import { button, field, joinChat, openTab, startChat } from './chat-steps.ts';
import { FAST_CLOCK, runFaster } from './fast-clock.ts';
import { journey, launchBrowser, type Phone } from './kit.ts';
import { emulateNode } from './lora-page/emulated-node.ts';
import type { lora } from './lora-page/main.ts';
import { expectPayments, goOffline, paymentsOn, press, SLOW, signOffline } from './offline-kit.ts';
import { buildPage } from './page-kit.ts';

declare global {
  interface Window {
    readonly lora: typeof lora;
  }
}

async function openSheet(phone: Phone): Promise<void> {
  await openTab(phone, 'Wallet');
  await press(phone, 'Receive');
  await press(phone, 'Deliver a payment');
  await press(phone, 'LoRa via a Meshtastic node');
  await press(phone, 'Find a node');
}

const choose = (phone: Phone, node: string) =>
  phone.page.getByRole('button', { name: `Pair with Meshtastic ${node}` }).click(SLOW);

/** LoRa radio is slow, so the packets, the phones and the nodes run this many times faster than real time. */
const HASTE = 8;

/** The node lacks the channel. Its own app adds it from the QR code. */
async function openOnNewNode(phone: Phone, hill: RadioNode): Promise<void> {
  await openSheet(phone);
  await choose(phone, 'Hill');
  // The QR code on the phone's screen is decoded and given to the node as a link, so the test
  // covers the code that a user would really scan.
  hill.importLink(await readCode(phone.page.getByRole('img', { name: 'Reviv channel QR' })));
  await press(phone, 'I added it - check again');
  await choose(phone, 'Hill');
  await phone.page.getByText('LoRa open').waitFor(SLOW);
}

/** The node has a channel of the same name with another key, so the user chooses another node. */
async function openOnOtherNode(phone: Phone): Promise<void> {
  await openSheet(phone);
  await choose(phone, 'Harbour');
  await phone.page.getByText('Foreign REVIV channel').waitFor(SLOW);
  await press(phone, 'Scan again');
  await choose(phone, 'Church');
  await phone.page.getByText('LoRa open').waitFor(SLOW);
}

journey(
  'a payment and a message from a phone without a network arrive by LoRa radio',
  async ({ world }) => {
    const phones = [
      await world.openPhone({ initScript: FAST_CLOCK }),
      await world.openPhone({ initScript: FAST_CLOCK, which: 2 }),
    ] as const;
    const [payer, carrier] = phones;
    const { nodes, weather } = world.sandbox.services.lora;
    Object.assign(weather, { lost: 0, haste: HASTE });
    // Hill starts without a REVIV channel, which leads the payer to the QR code. Harbour has one
    // by that name, which the carrier's phone reports as foreign.
    nodes.hill.setChannels([{ psk: Uint8Array.of(1) }]);
    nodes.harbour.setChannels([
      { psk: Uint8Array.of(1) },
      { name: 'REVIV', psk: new Uint8Array(32) },
    ]);
    // Both phones join while they still have a network. Only the carrier's key is needed, as the
    // payer writes to it.
    const [, peer] = [await joinChat(payer), await joinChat(carrier)];
    await reachAir(payer);
    await openTab(payer, 'Wallet');
    await goOffline(payer);
    await signOffline(payer, '0.25');
    await openTab(payer, 'Chat');
    await startChat(payer, peer);
    await field(payer, 'Message').fill('Nobody has a network here');
    await press(payer, 'Send');

    // The clocks are sped up only now, so the steps above run at normal speed.
    await Promise.all(phones.map((phone) => runFaster(phone, HASTE)));
    await Promise.all([openOnOtherNode(carrier), openOnNewNode(payer, nodes.hill)]);

    // The user closes the sheet too early, so the payment and the message stay on this phone.
    await payer.page.waitForTimeout(5000 / HASTE);
    await press(payer, 'Close LoRa');
    await payer.page.getByText('LoRa closed.').waitFor();
    await press(payer, 'Done');
    // The node must be free again before the payer can pair with it a second time below.
    await expect.poll(() => nodes.hill.isTaken).toBe(false);
    // Gives a payment that was sent in spite of the early close time to show up. Without this
    // wait, the empty list would prove little.
    await payer.page.waitForTimeout(5000 / HASTE);
    expect(paymentsOn(world)).toEqual([]);

    await openSheet(payer);
    await choose(payer, 'Hill');
    await payer.page.getByText('Payments handed to the node: 1').waitFor(SLOW);
    await carrier.page.getByText('Payments received: 1').waitFor(SLOW);
    await expectPayments(world, 250);
    // The message takes twenty packets.
    await carrier.page.getByText('Encrypted messages received: 1').waitFor({ timeout: 150_000 });
    await press(carrier, 'Close LoRa');
    await press(carrier, 'Done');
    await openTab(carrier, 'Chat');
    await button(carrier, /1 unread, Nobody has a network here/).waitFor(SLOW);
  },
  400_000,
);

test('the app reaches a node over the browser’s own Bluetooth', async () => {
  const built = await buildPage('lora-page');
  const sandbox = await startSandbox({ app: built.app });
  const browser = await launchBrowser(['--enable-features=WebBluetooth']);
  // Registered before the emulation starts, so the browser, the sandbox and the built files are
  // also cleaned up when a later step fails.
  onTestFinished(async () => {
    await browser.close();
    await sandbox.close();
    built.remove();
  });
  // The node has to exist before the page asks for devices, because the prompt below is answered
  // with the first device in its list.
  const { disconnect } = await emulateNode(browser, sandbox.services.lora.nodes.hill);
  const page = await browser.newPage();
  const dialog = await page.context().newCDPSession(page);
  await dialog.send('DeviceAccess.enable');
  // A second answer to the prompt would crash the browser.
  dialog.once('DeviceAccess.deviceRequestPrompted', ({ id, devices }) =>
    dialog.send('DeviceAccess.selectPrompt', { id, deviceId: devices[0]?.id ?? '' }),
  );
  await page.goto(`http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`);
  await page.getByRole('button', { name: 'Pair' }).click();
  await page.getByText('ok').waitFor();

  // Other people's nodes send all the time, so some of their packets arrive in this time.
  await page.waitForTimeout(4000);
  const heard = await page.evaluate(async () => {
    // The emulated node has no notifications of its own, so the page dispatches the event itself
    // before it waits for packets.
    window.lora.notify();
    await window.lora.radio.awaitFromRadio(10_000);
    return window.lora.radio.drainFromRadio();
  });
  expect(heard).not.toEqual([]);
  // Not awaited here, because this loop ends only with an error, and the error comes from the
  // disconnection below. Its reads also empty the node's queue, which `disconnect` waits for.
  const lost = page.evaluate(async () => {
    const { awaitFromRadio, drainFromRadio } = window.lora.radio;
    try {
      for (;;) await awaitFromRadio(10_000).then(drainFromRadio);
    } catch (error) {
      return String(error);
    }
  });
  await disconnect();
  expect(await lost).toContain('link_lost');
});
