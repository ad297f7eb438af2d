/*
 * Puts a `phone` object on `window`, through which a test runs the messenger's modules in a page
 * without screens. `start` sets the clock and begins the work that goes on while locked. `unlock`
 * then fetches a session token and begins the rest, until `lock` ends it. The token, the clock's
 * offset and the function that ends the unlocked work are shared module state, so a page has to be
 * started and unlocked before it can send.
 */
import { noteFirstScreen } from '../../src/app/first-screen.ts';
import { runAlways, runWhileOpen } from '../../src/app/run-engines.ts';
import { getPersistence } from '../../src/app/stores.ts';
import { buildGroupMessage } from '../../src/chat/build-envelope.ts';
import { getChatState } from '../../src/chat/chat-store.ts';
import {
  addContact,
  removeContact,
  renameContact,
  sortedContacts,
} from '../../src/chat/contacts.ts';
import { chatEngine } from '../../src/chat/engine/chat-engine.ts';
import { createGroup } from '../../src/chat/groups.ts';
import { sendDm, sendGroupMessage } from '../../src/chat/send.ts';
import { vaultChatCrypto } from '../../src/core/nostr/chat-signer.ts';
import { getEventQueue } from '../../src/core/nostr/event-queue.ts';
import { type DaduWalletCore, walletCore } from '../../src/platform/wallet-core.ts';

const core = walletCore as DaduWalletCore;
const accounts = { ethereum: `0x${'ab'.repeat(20)}` };
let sessionToken = '';
let endOpen = () => {};
let aheadMs = 0;
const { now } = Date;
Date.now = () => now() + aheadMs;
/**
 * The signer gets a function instead of the token, so it uses the token of the latest unlock
 * although it is created before there is one.
 */
const signer = vaultChatCrypto(() => sessionToken);

/** A phone without screens. Its functions are the user's actions in the messenger. */
export const phone = {
  /** Starts the app, still locked, with its stored data. The phone's clock is ahead by this many days. */
  start(days = 0): void {
    // The offset is set first, so that whatever starts below already reads the shifted clock. For
    // -0.5 days it is -43,200,000 ms.
    aheadMs = days * 86_400_000;
    getPersistence();
    noteFirstScreen();
    runAlways();
  },
  async unlock(phrase: string): Promise<string> {
    // A phone that already stores a seed keeps it, and `phrase` then has no effect.
    if (!(await core.hasStoredSeed())) await core.importMnemonic(phrase);
    sessionToken = await core.unlock('Dadu App');
    endOpen = runWhileOpen({ sessionToken, accounts });
    return core.nostrDerivePubkey('');
  },
  async lock(): Promise<void> {
    // The running work is ended while its token is still valid.
    endOpen();
    await core.lock(sessionToken);
    sessionToken = '';
  },
  async send(peer: string, ...texts: readonly string[]): Promise<void> {
    for (const text of texts) {
      // Messages are dated to the second, and no user writes two of them in one second.
      aheadMs += 1000;
      const wrap = await sendDm(signer, peer, text);
      if (wrap) chatEngine.publish(wrap);
    }
  },
  async sendToGroup(members: readonly string[], text: string): Promise<void> {
    const group = createGroup('all', 'All', members, await signer.myPubkey());
    if (!group) return;
    const wraps = await sendGroupMessage(signer, group, buildGroupMessage(group, text));
    for (const wrap of wraps ?? []) chatEngine.publish(wrap);
  },
  textsFrom: (key: string): string[] => (getChatState().convs[key] ?? []).map(({ text }) => text),
  countWaiting: (): number => getEventQueue().size,
  /** Resolves when everything is stored. */
  settle: () =>
    Promise.all(
      ['dadu-nostr-cache', 'dadu-contacts', 'dadu-event-queue'].map(getPersistence().saved),
    ),
  addContact,
  renameContact,
  removeContact,
  contacts: (): (string | null)[] => sortedContacts().map(({ name }) => name),
};

Object.assign(window, { phone });
