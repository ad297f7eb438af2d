/*
 * Wraps a thousand messages once and lets the chat page receive them in two runs, each with its
 * own page and sandbox. The first run reports the longest pause on the slowed main thread. The
 * second compares the total time with that of nostr-tools for the same wraps.
 */
import { privateKeyFromSeedWords } from 'nostr-tools/nip06';
import { wrapEvent } from 'nostr-tools/nip59';
import { generateSecretKey, getPublicKey } from 'nostr-tools/pure';
import type { Page } from 'playwright-core';
import type { Sandbox } from '../sandbox/sandbox.ts';
import type { chat } from './chat-page/main.ts';
import { report } from './kit.ts';
import { withPage } from './page.ts';

declare global {
  interface Window {
    readonly chat: typeof chat;
  }
}

const COUNT = 1000;
/**
 * Eleven times the first word and then the last one make twelve words. The page imports this
 * phrase, and the wraps are addressed to the key derived from it, so the two must belong together.
 */
const PHRASE = 'abandon '.repeat(11).concat('about');

const secret = privateKeyFromSeedWords(PHRASE);
const senders = Array.from({ length: 10 }, generateSecretKey);
/**
 * The senders take turns: messages 0, 10 and 20 come from the first one, so each sends 100. The
 * times are one second apart.
 */
const wraps = Array.from({ length: COUNT }, (_, at) => {
  const sender = senders[at % senders.length] as Uint8Array;
  const message = { kind: 14, content: `message ${at}`, created_at: 1_800_000_000 + at };
  return wrapEvent(message, sender, getPublicKey(secret));
});

const receive = (page: Page, sandbox: Sandbox) => {
  // The relays are filled before the page opens the chat. Each one holds every wrap, so the page
  // gets copies but waits for only COUNT stored messages.
  for (const { store } of sandbox.services.chat.relays) for (const wrap of wraps) store.add(wrap);
  return page.evaluate(([phrase, count]) => window.chat.receive(phrase, count), [
    PHRASE,
    COUNT,
  ] as const);
};

await withPage('chat-page', async (page, sandbox) => {
  const { longestPauseMs } = await receive(page, sandbox);
  const name = `longest pause while ${COUNT} waiting messages come, each from four relays`;
  report(name, Math.round(longestPauseMs), 50, 'ms');
});

await withPage('chat-page', async (page, sandbox) => {
  // The app and the reference both decrypt in workers, but the browser can only slow down the main thread.
  // So it runs at full speed here.
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const { ms } = await receive(page, sandbox);
  // Starts after receive has returned, so the reference does not overlap with the timed reception.
  const referenceMs = await page.evaluate(
    ([wraps, secret]) => window.chat.measureReference(wraps, secret),
    [wraps, [...secret]] as const,
  );
  report('until all are filed', Math.round(ms), Math.round(referenceMs), 'ms of the reference');
});
