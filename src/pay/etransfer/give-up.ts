import { onNewChance } from '../../core/new-chance.ts';
import { parseJson } from '../../core/parse.ts';
import type { askPay } from '../../core/web-views/ask-pay.tsx';
import { endEtrHold, isHeld } from '../../wallet/holds.ts';
import { parseEtransferList } from './answers.ts';
import {
  forgetUnpaid,
  getEtransferStore,
  saveUnpaid,
  subscribeEtransferStore,
  type Unpaid,
} from './etransfer-store.ts';
import { buildEtransferAction, buildEtransferList } from './requests.ts';
import { findPaid, isBusy as isInHand, takeBack } from './transfer-payment.ts';

const FIRST_PAUSE_MS = 20_000;
const LONGEST_PAUSE_MS = 10 * 60_000;

/**
 * The user doesn't pay a transfer after all: nothing is held for it any more. Rejects while a payment of it may still
 * land. The pay service hears of it by and by.
 */
export const giveUp = (transfer: Pick<Unpaid, 'token' | 'ref'>): Promise<void> =>
  takeBack(transfer.ref, async () => {
    saveUnpaid(transfer, 'declined');
    endEtrHold(transfer.ref);
  });

/** The app has ended before it knew what became of the transfer. */
const settle = (transfer: Unpaid): Promise<void> =>
  giveUp(transfer).catch(async () => {
    if (await findPaid(transfer.ref)) forgetUnpaid(transfer.ref);
  });

/**
 * Tells the pay service what was given up until it has heard it, also what the user left undecided when the app ended.
 * Ends with the returned function.
 */
export function reportGivenUp(ask: typeof askPay): () => void {
  let isOver = false;
  let isBusy = false;
  let pauseMs = FIRST_PAUSE_MS;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const at = (stage: Unpaid['stage']) =>
    getEtransferStore().unpaid.filter((transfer) => transfer.stage === stage);

  async function run(): Promise<void> {
    if (isBusy || isOver || at('declined').length === 0) return;
    isBusy = true;
    clearTimeout(timer);
    for (const transfer of at('declined')) {
      const { ok } = await ask(buildEtransferAction('etransfer-cancel', transfer.token));
      if (ok || (await isOverFor(transfer))) saveUnpaid(transfer, 'heard');
    }
    isBusy = false;
    if (isOver || at('declined').length === 0) return;
    timer = setTimeout(run, pauseMs);
    pauseMs = Math.min(2 * pauseMs, LONGEST_PAUSE_MS);
  }

  /** It may refuse what is over by now, or what it can't do at the moment. */
  async function isOverFor({ token }: Unpaid): Promise<boolean> {
    const { ok, text } = await ask(buildEtransferList());
    const row = parseEtransferList(parseJson(text)).find((other) => other.claim_token === token);
    return ok && !(row && isHeld(row));
  }

  function runAnew(): void {
    pauseMs = FIRST_PAUSE_MS;
    void run();
  }

  const ends = [subscribeEtransferStore(runAnew), onNewChance(runAnew)];
  for (const transfer of at('asked')) if (!isInHand(transfer.ref)) void settle(transfer);
  runAnew();
  return () => {
    isOver = true;
    clearTimeout(timer);
    for (const end of ends) end();
  };
}
