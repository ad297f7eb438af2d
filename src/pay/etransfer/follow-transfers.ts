import { onNewChance } from '../../core/new-chance.ts';
import type { askPay } from '../../core/web-views/ask-pay.tsx';
import { getAppState } from '../../platform/app-state.ts';
import { isForUser, type PayUser } from '../account/pay-user.ts';
import { findIntent, getEtransferStore, noteForeign } from './etransfer-store.ts';
import { readRows } from './read-rows.ts';
import { getHeardClaims, subscribeHeardClaims } from './release/heard-claims.ts';
import { buildEtransferList } from './requests.ts';
import { isListShown } from './use-shown.ts';

type Options = { readonly user: PayUser; readonly ask: typeof askPay };

/** By then the app has paid a new claim, or has reported why it can't. */
const SOON_MS = 15_000;
const EVERY_MS = 60_000;

/**
 * Reads the states of the user's transfers while claims wait for their payment, so that he learns what is
 * missing, and after a transfer's expiry, so that its end is known. The returned function stops it.
 */
export function followTransfers({ user, ask }: Options): () => void {
  let isOver = false;
  let isBusy = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let heard = '';

  async function look(): Promise<void> {
    clearTimeout(timer);
    const isAway = getAppState() !== 'active' || user.get() === null || isListShown();
    if (!isOver && !isBusy && !isAway) {
      isBusy = true;
      // After a failure the next look tries again.
      await ask(buildEtransferList())
        .then(({ text }) => readRows(text, ask))
        .catch(() => null);
      isBusy = false;
    }
    if (!isOver && getHeardClaims().length > 0) lookIn(EVERY_MS);
  }

  function lookIn(pauseMs: number): void {
    clearTimeout(timer);
    timer = setTimeout(look, pauseMs);
  }

  function noteClaims(): void {
    const claims = getHeardClaims();
    const store = getEtransferStore();
    noteForeign(claims.filter((claim) => !findIntent(store, claim)).map(({ ref }) => ref));
    const names = claims.map(({ ref, destination }) => `${ref} ${destination}`).join();
    if (names === heard) return;
    heard = names;
    lookIn(SOON_MS);
  }

  function learnEnds(): void {
    if (hasUnknownEnd()) void look();
  }

  const ends = [
    subscribeHeardClaims(noteClaims),
    user.subscribe(learnEnds),
    onNewChance(learnEnds),
  ];
  learnEnds();
  return () => {
    isOver = true;
    clearTimeout(timer);
    for (const end of ends) end();
  };
}

/** Whether one of the user's transfers has expired, and it isn't known yet whether it was claimed before. */
const hasUnknownEnd = (): boolean =>
  getEtransferStore().intents.some(
    ({ expiresAt, account }) => expiresAt && expiresAt < Date.now() && isForUser(account),
  );
