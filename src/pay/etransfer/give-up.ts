import { onNewChance } from '../../core/new-chance.ts';
import { parseJson } from '../../core/parse.ts';
import type { askPay } from '../../core/web-views/ask-pay.tsx';
import { subscribePayments } from '../../outbox/engine/payment-list.ts';
import { endEtrHold, isHeld } from '../../wallet/holds.ts';
import { isForUser } from '../account/pay-user.ts';
import { knownBackup } from '../account/registry-backup-known.ts';
import { parseEtransferList } from './answers.ts';
import {
  type DirectTransfer,
  forgetDirect,
  getEtransferStore,
  saveDirect,
  subscribeEtransferStore,
} from './etransfer-store.ts';
import { stageOf } from './release/payment-stage.ts';
import { findPaid, isBusy, takeBack } from './release/transfer-payment.ts';
import {
  buildEtransferAction,
  buildEtransferList,
  buildEtransferReleaseReport,
} from './requests.ts';
import { recallOrders } from './send/create-direct.ts';

const FIRST_PAUSE_MS = 20_000;
const LONGEST_PAUSE_MS = 10 * 60_000;
const ORDERS_PAUSE_MS = 60_000;

/**
 * Called when the user doesn't pay a transfer. Its money is no longer held, and the pay service is told
 * later. It rejects while a payment may still be mined.
 */
export const giveUp = (transfer: Pick<DirectTransfer, 'token' | 'ref'>): Promise<void> =>
  takeBack(transfer.ref, async () => {
    saveDirect(transfer, 'declined');
    endEtrHold(transfer.ref);
  });

/**
 * References of direct transfers whose payment may still be mined, or waits for the user to send it again.
 */
const undecided = new Set<string>();
const isUndecided = (ref: string): boolean =>
  ['queued', 'open', 'sent', 'discarded'].includes(stageOf(ref));

/**
 * Records whether a direct transfer was paid or given up. If its payment may still be mined, or waits for
 * the user, `reportGivenUp` decides it later.
 */
export async function settleDirect(transfer: Pick<DirectTransfer, 'token' | 'ref'>): Promise<void> {
  const { ref } = transfer;
  undecided.delete(ref);
  const hash = await findPaid(ref);
  if (isUndecided(ref)) undecided.add(ref);
  else if (hash) saveDirect(transfer, 'paid');
  else await giveUp(transfer).catch(() => undecided.add(ref));
}

/** Whether no money is held for a transfer although the pay service still waits for its payment. */
export const holdsNothing = (ref: string): boolean =>
  undecided.has(ref) && ['discarded', 'written-off'].includes(stageOf(ref));

/**
 * Reports paid and given-up transfers to the pay service until it has accepted the report. That includes
 * transfers that were undecided when the app was closed. The returned function stops it.
 */
export function reportGivenUp(ask: typeof askPay): () => void {
  let isOver = false;
  let isReporting = false;
  let pauseMs = FIRST_PAUSE_MS;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let ordersTimer: ReturnType<typeof setTimeout> | undefined;
  const listAt = (...stages: DirectTransfer['stage'][]) =>
    getEtransferStore().unpaid.filter(({ stage }) => stages.includes(stage));
  /** Only transfers of the current account, because the pay service finds no others. */
  const listUnreported = () =>
    listAt('declined', 'paid').filter(({ account }) => isForUser(account));

  async function run(): Promise<void> {
    if (isReporting || isOver || listUnreported().length === 0) return;
    isReporting = true;
    clearTimeout(timer);
    for (const transfer of listUnreported()) {
      const { ok } = await ask(await reportOf(transfer));
      if (!ok && !(await isOverFor(transfer))) continue;
      if (transfer.stage === 'paid') forgetDirect(transfer.ref);
      else saveDirect(transfer, 'heard');
    }
    isReporting = false;
    if (isOver || listUnreported().length === 0) return;
    timer = setTimeout(run, pauseMs);
    pauseMs = Math.min(2 * pauseMs, LONGEST_PAUSE_MS);
  }

  async function reportOf({ token, ref, stage }: DirectTransfer): Promise<string> {
    if (stage === 'declined') return buildEtransferAction('etransfer-cancel', token);
    return buildEtransferReleaseReport(token, (await findPaid(ref)) ?? '');
  }

  /**
   * Called after a refused report: whether the service no longer waits for this transfer. If it does, the
   * report is repeated.
   */
  async function isOverFor({ token }: DirectTransfer): Promise<boolean> {
    const { ok, text } = await ask(buildEtransferList());
    const row = parseEtransferList(parseJson(text)).find((other) => other.claim_token === token);
    return ok && !(row && isHeld(row));
  }

  /**
   * Checks undecided transfers again. A discarded payment can't be mined any more once another transaction
   * has used its nonce.
   */
  function followUndecided(): void {
    for (const transfer of listAt('asked').filter(({ ref }) => undecided.has(ref))) {
      if (holdsNothing(transfer.ref)) endEtrHold(transfer.ref);
      if (!isUndecided(transfer.ref)) void settleDirect(transfer);
    }
  }

  /** Finds transfers whose creation was never answered. They hold money although the user won't pay them. */
  async function followOrders(): Promise<void> {
    clearTimeout(ordersTimer);
    ordersTimer = undefined;
    await recallOrders(ask, (transfer) => {
      saveDirect(transfer, 'asked');
      void settleDirect(transfer);
    });
    followOrdersLater();
  }

  function followOrdersLater(): void {
    if (isOver || getEtransferStore().orders.length === 0) return;
    ordersTimer ??= setTimeout(followOrders, ORDERS_PAUSE_MS);
  }

  function runAnew(): void {
    pauseMs = FIRST_PAUSE_MS;
    void run();
    followOrdersLater();
  }

  const ends = [
    subscribeEtransferStore(runAnew),
    subscribePayments(followUndecided),
    knownBackup.subscribe(runAnew),
    onNewChance(runAnew),
  ];
  // The app was closed before the outcome of these transfers was known.
  for (const transfer of listAt('asked')) if (!isBusy(transfer.ref)) void settleDirect(transfer);
  runAnew();
  void followOrders();
  return () => {
    isOver = true;
    clearTimeout(timer);
    clearTimeout(ordersTimer);
    for (const end of ends) end();
  };
}
