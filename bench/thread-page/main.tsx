/*
 * Fills the chat store with 50 conversations, draws the chat screen over it, and offers functions
 * that time what a user would see. The store is filled before the first render, so this work isn't
 * part of any measured time. `open` and `receive` share `time`, which runs an action and then
 * waits until a frame has been drawn.
 */
import { createRoot } from 'react-dom/client';
import { buildTransferEnvelope } from '../../src/chat/build-envelope.ts';
import { appendOutgoing, setChatOwner } from '../../src/chat/chat-store.ts';
import { appendIncoming } from '../../src/chat/incoming.ts';
import { ChatScreen } from '../../src/chat/screens/ChatScreen.tsx';
import { testKey, testWrap } from '../../src/chat/test-messages.ts';
import { settings } from '../../src/settings.ts';
import { ThemeProvider } from '../../src/ui/theme.tsx';

const CONVERSATIONS = 50;
const MESSAGES = 200;
const WORDS = 'Shall we meet at the lake on Sunday, when the rain is over and the boat is dry? ';
const CARD = buildTransferEnvelope({
  url: `${settings.payOrigin}/transfer/st_1`,
  code: 'ABCD2345',
  assetKey: 'usdc_base',
  memo: 'For the boat',
});
/**
 * The field `x` alone has 6 × 4000 = 24,000 characters, so photos make up most of the stored text.
 */
const PHOTO = `{"dadu":1,"t":"image","a":"jpeg","w":640,"h":480,"x":"${'photo/'.repeat(4000)}"}`;

const now = Math.floor(Date.now() / 1000);
/**
 * `friend` is also the peer of the first conversation below, so `receive` adds to a thread that is
 * already full.
 */
const [me, friend] = [testKey(1), testKey(100)];

/** A full messenger: every twentieth message is a photo, and every fourth one holds money. */
setChatOwner(me);
for (let peer = 0; peer < CONVERSATIONS; peer += 1) {
  const key = testKey(100 + peer);
  // This message is older than the 199 incoming ones and brings the conversation to 200.
  appendOutgoing(key, `first ${peer}`, 'Hello', now - 10_000);
  const wraps = Array.from({ length: MESSAGES - 1 }, (_, at) => {
    // The length varies from 5 characters to the whole sentence of 80, and the number at the end
    // keeps texts distinct. For `at` = 2 it is 5 + 74 = 79 characters, followed by "2".
    const words = WORDS.slice(0, 5 + ((at * 37) % 150)) + at;
    const text = at % 20 === 0 ? PHOTO : at % 4 === 1 ? CARD : words;
    return testWrap(key, text, { at: now - 9000 + at });
  });
  appendIncoming(wraps);
}
createRoot(document.getElementById('root') as HTMLElement).render(
  <ThemeProvider>
    <ChatScreen sessionToken="" onPush={() => {}} />
  </ThemeProvider>,
);

/**
 * An animation frame callback runs before the browser paints. The timeout set inside it fires
 * afterwards, so layout and painting are normally counted too.
 */
const nextFrame = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

async function time(work: () => void): Promise<number> {
  const start = performance.now();
  work();
  await nextFrame();
  return performance.now() - start;
}

export const thread = {
  /** Measures the time until the newest messages are on the screen, in ms. */
  open: () =>
    time(() => document.querySelector<HTMLElement>('[aria-label*="Open conversation"]')?.click()),
  receive: (text: string) => time(() => void appendIncoming([testWrap(friend, text)])),
  countMessages: () => document.querySelectorAll('[aria-label*=": "]').length,
};
Object.assign(window, { thread });
