import { privateKeyFromSeedWords } from 'nostr-tools/nip06';
import { wrapEvent } from 'nostr-tools/nip59';
import { generateSecretKey, getPublicKey } from 'nostr-tools/pure';
import type { chat } from './chat-page/main.ts';
import { report } from './kit.ts';
import { withPage } from './page.ts';

declare global {
  interface Window {
    readonly chat: typeof chat;
  }
}

const COUNT = 1000;
const PHRASE = 'abandon '.repeat(11).concat('about');

const secret = privateKeyFromSeedWords(PHRASE);
const senders = Array.from({ length: 10 }, generateSecretKey);
const wraps = Array.from({ length: COUNT }, (_, at) => {
  const sender = senders[at % senders.length] as Uint8Array;
  const message = { kind: 14, content: `message ${at}`, created_at: 1_800_000_000 + at };
  return wrapEvent(message, sender, getPublicKey(secret));
});

await withPage('chat-page', async (page, sandbox) => {
  for (const { store } of sandbox.services.chat.relays) for (const wrap of wraps) store.add(wrap);
  await page.waitForFunction(() => 'chat' in window);
  const { ms, longestPauseMs } = await page.evaluate(
    ([phrase, count]) => window.chat.receive(phrase, count),
    [PHRASE, COUNT] as const,
  );
  const referenceMs = await page.evaluate(
    ([wraps, secret]) => window.chat.measureReference(wraps, secret),
    [wraps, [...secret]] as const,
  );
  report(
    `${COUNT} waiting messages, each from four relays`,
    Math.round(ms),
    Math.round(referenceMs),
    'ms',
  );
  report('longest pause of the page meanwhile', Math.round(longestPauseMs), 50, 'ms');
});
