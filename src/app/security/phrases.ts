import { createStore } from '../../core/store.ts';
import { getAppState } from '../../platform/app-state.ts';
import { emptyClipboardIn, writeClipboard } from '../../platform/clipboard.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import type { LockDevice, LockSettings } from './lock-settings.ts';

type PhraseKind = 'wallet' | 'monero';

/** The words of each phrase. Null while it is hidden. */
type State = { readonly [Kind in PhraseKind]: readonly string[] | null };

const SHOWN_FOR_MS = 60_000;
const COPIED_FOR_MS = 45_000;
const HIDDEN: State = { wallet: null, monero: null };

/** Shows recovery phrases for a minute, and only while the app is in the foreground. */
export function createPhrases({ core, lock }: LockDevice, settings: LockSettings) {
  const state = createStore(HIDDEN);
  let timer: ReturnType<typeof setTimeout> | undefined;

  function show(next: Partial<State>): void {
    clearTimeout(timer);
    const before = state.get();
    state.set({ ...before, ...next });
    // React keeps the last rendered words until the next rendering, so they are overwritten.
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

/** Copies the phrase, and clears the clipboard later, even if the screen is closed by then. */
export async function copyPhrase(words: readonly string[]): Promise<void> {
  await writeClipboard(words.join(' '));
  emptyClipboardIn(COPIED_FOR_MS);
}
