import { type DaduWalletCore, walletCore } from '../../src/platform/wallet-core.ts';
import { settings } from '../../src/settings.ts';
import { openSocial, runSocial } from '../../src/social/engine/run-social.ts';
import { socialEngine } from '../../src/social/engine/social-engine.ts';
import { hydrateSocial, socialToJson } from '../../src/social/saved-social.ts';
import { emptySocialState } from '../../src/social/social-state.ts';
import { getSocialState, replaceSocial } from '../../src/social/social-store.ts';

declare const scheduler: {
  postTask(task: () => void, options: { priority: 'user-blocking'; delay: number }): Promise<void>;
};

const core = walletCore as DaduWalletCore;

/**
 * Opens the wallet after an absence, while many notes wait on the relays. Returns the longest time in ms
 * for which the page couldn't react to the user.
 */
async function receive(phrase: string, count: number): Promise<number> {
  await core.importMnemonic(phrase);
  const token = await core.unlock('Dadu App');
  const owner = (await core.nostrDerivePubkey(token)).toLowerCase().replace(/^0x/, '');
  const cursors = new Map(settings.socialRelays.map((url) => [`square ${url}`, 1]));
  replaceSocial({ ...emptySocialState(owner), cursors });
  runSocial();
  openSocial(token);
  socialEngine.openFeed();
  let longestMs = 0;
  let last = performance.now();
  while (getSocialState().notes.size < count) {
    // This task gets its turn as early as a user's input would.
    await scheduler.postTask(() => {}, { priority: 'user-blocking', delay: 1 });
    const now = performance.now();
    longestMs = Math.max(longestMs, now - last);
    last = now;
  }
  return longestMs;
}

/** Measures how long writing and reading a full store block the page, in ms. */
function save(): { readonly writeMs: number; readonly readMs: number } {
  const start = performance.now();
  const text = socialToJson();
  const written = performance.now();
  hydrateSocial(text);
  return { writeMs: written - start, readMs: performance.now() - written };
}

export const square = { receive, save };
Object.assign(window, { square });
