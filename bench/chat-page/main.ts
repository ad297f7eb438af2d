import type { NostrEvent } from 'nostr-tools/pure';
import { noteFirstScreen } from '../../src/app/first-screen.ts';
import { getPersistence } from '../../src/app/stores.ts';
import { getChatState } from '../../src/chat/chat-store.ts';
import { openChat, runChat } from '../../src/chat/engine/run-chat.ts';
import { type DaduWalletCore, walletCore } from '../../src/platform/wallet-core.ts';

const core = walletCore as DaduWalletCore;

const countMessages = () =>
  Object.values(getChatState().convs).reduce((count, list) => count + list.length, 0);

/**
 * Opens the wallet while messages wait on the relays. Measures the time until all are stored, and the
 * longest pause.
 */
async function receive(phrase: string, count: number) {
  await core.importMnemonic(phrase);
  getPersistence();
  noteFirstScreen();
  runChat();
  const token = await core.unlock('Dadu App');
  let longestPauseMs = 0;
  let last = performance.now();
  const start = last;
  openChat(token);
  await new Promise<void>((resolve) => {
    const timer = setInterval(() => {
      const now = performance.now();
      longestPauseMs = Math.max(longestPauseMs, now - last);
      last = now;
      if (countMessages() < count) return;
      clearInterval(timer);
      resolve();
    }, 1);
  });
  return { ms: performance.now() - start, longestPauseMs };
}

/** Measures how long nostr-tools needs for the same gift wraps. It runs in a worker, like the app's vault. */
function measureReference(
  wraps: readonly NostrEvent[],
  secret: readonly number[],
): Promise<number> {
  const worker = new Worker(new URL('./reference.ts', import.meta.url), { type: 'module' });
  return new Promise((resolve) => {
    worker.addEventListener('message', ({ data }) => resolve(data));
    worker.postMessage({ wraps, secret });
  });
}

export const chat = { receive, measureReference };
Object.assign(window, { chat });
