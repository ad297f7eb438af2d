import { createStore } from '../../core/store.ts';
import { getAppState } from '../../platform/app-state.ts';
import { emptyClipboardIn, writeClipboard } from '../../platform/clipboard.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import type { LockDevice, LockSettings } from './lock-settings.ts';

export type PhraseKind = 'wallet' | 'monero';

/** The words on the screen; null while hidden. */
type State = { readonly [Kind in PhraseKind]: readonly string[] | null };

export type Phrases = ReturnType<typeof createPhrases>;

const SHOWN_FOR_MS = 60_000;
const COPIED_FOR_MS = 45_000;
const HIDDEN: State = { wallet: null, monero: null };

/** Shows recovery phrases for a short time, and never while the app is out of sight. */
export function createPhrases({ core, lock }: LockDevice, settings: LockSettings) {
  const state = createStore(HIDDEN);
  let timer: ReturnType<typeof setTimeout> | undefined;

  function show(next: Partial<State>): void {
    clearTimeout(timer);
    const before = state.get();
    state.set({ ...before, ...next });
    // The screen's library keeps what it drew last until it draws again: it shall find nothing in it.
    for (const kind of ['wallet', 'monero'] as const) {
      if (next[kind] !== undefined) (before[kind] as string[] | null)?.fill('');
    }
    if (state.get().wallet || state.get().monero) timer = setTimeout(hideAll, SHOWN_FOR_MS);
  }
  const hideAll = () => show(HIDDEN);

  return {
    get: state.get,
    subscribe: state.subscribe,
    hideAll,
    hide: (kind: PhraseKind) => show({ [kind]: null }),

    reveal: (kind: PhraseKind, token: SessionToken) =>
      settings.run(async () => {
        const phrase = await (kind === 'wallet'
          ? lock.revealMnemonic(token)
          : core.moneroMnemonic(token));
        if (phrase && getAppState() === 'active') show({ [kind]: phrase.split(' ') });
      }),
  };
}

/** The clipboard is emptied after a while, whatever becomes of the screen. Rejects when there is none. */
export async function copyPhrase(words: readonly string[]): Promise<void> {
  await writeClipboard(words.join(' '));
  emptyClipboardIn(COPIED_FOR_MS);
}
