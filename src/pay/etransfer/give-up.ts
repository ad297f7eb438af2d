import { onNewChance } from '../../core/new-chance.ts';
import { parseJson } from '../../core/parse.ts';
import type { askPay } from '../../core/web-views/ask-pay.tsx';
import { endEtrHold } from '../../wallet/holds.ts';
import {
  type GivenUp,
  getEtransferStore,
  markHeard,
  saveGivenUp,
  subscribeEtransferStore,
} from './etransfer-store.ts';
import { buildEtransferAction } from './requests.ts';
import { takeBack } from './transfer-payment.ts';

const EVERY_MS = 20_000;
const SIGNED_OUT = /sign in|security error|not logged/i;

/**
 * The user doesn't pay a transfer after all: nothing is held for it any more. Rejects while a payment of it may still
 * land. The pay service hears of it by and by.
 */
export const giveUp = (transfer: Pick<GivenUp, 'token' | 'ref'>): Promise<void> =>
  takeBack(transfer.ref, async () => {
    saveGivenUp(transfer);
    endEtrHold(transfer.ref);
  });

/** Tells the pay service what was given up until it has heard it. Ends with the returned function. */
export function reportGivenUp(ask: typeof askPay): () => void {
  let isOver = false;
  let isBusy = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const unheard = () => getEtransferStore().givenUp.filter(({ isHeard }) => !isHeard);

  async function run(): Promise<void> {
    if (isBusy || isOver || unheard().length === 0) return;
    isBusy = true;
    clearTimeout(timer);
    for (const transfer of unheard()) {
      const { ok, text } = await ask(buildEtransferAction('etransfer-cancel', transfer.token));
      // What it refuses it has heard: nobody waits for that transfer any more.
      if (ok || (parseJson(text) !== null && !SIGNED_OUT.test(text))) markHeard(transfer);
    }
    isBusy = false;
    if (!isOver && unheard().length > 0) timer = setTimeout(run, EVERY_MS);
  }

  const ends = [subscribeEtransferStore(() => void run()), onNewChance(() => void run())];
  void run();
  return () => {
    isOver = true;
    clearTimeout(timer);
    for (const end of ends) end();
  };
}
