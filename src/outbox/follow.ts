import { isOnline, subscribeConnectivity } from '../core/connectivity.ts';
import { getAppState, subscribeAppState } from '../platform/app-state.ts';
import { getSendAssets } from '../wallet/assets.ts';
import { readAgain } from '../wallet/balances.ts';
import type { Payment } from './entry.ts';
import { SLOT_USED, UNDONE_TEXT } from './exec-result.ts';
import { familyOf, lookFor } from './look.ts';
import { completeIntent, forgetSettled, markParked, settleQuietly } from './outbox.ts';
import { getPayment, getPayments, subscribePayments } from './payment-list.ts';
import { endPayment, openSignatures } from './signatures.ts';

const FIRST_LOOK_MS = 2000;
const LONGEST_GAP_MS = 10 * 60_000;

/**
 * Looks for everything that was signed, ever more rarely, until it is settled. What the user believes
 * sent is broadcast again when the network has lost it; what waits for him is only looked for.
 */
export function followPayments(): () => void {
  const timers = new Map<string, ReturnType<typeof setTimeout>>();

  function lookIn(id: string, gapMs: number): void {
    timers.set(
      id,
      setTimeout(() => void look(id, gapMs), gapMs),
    );
  }

  async function look(id: string, gapMs: number): Promise<void> {
    const payment = getPayment(id);
    if (payment && isFollowed(payment)) await followUp(payment).catch(() => {});
    if (!timers.has(id)) return;
    const now = getPayment(id);
    if (now && isFollowed(now)) lookIn(id, Math.min(FIRST_LOOK_MS + gapMs * 1.5, LONGEST_GAP_MS));
    else timers.delete(id);
  }

  function findNew(): void {
    for (const payment of getPayments()) {
      if (isFollowed(payment) && !timers.has(payment.id)) lookIn(payment.id, FIRST_LOOK_MS);
    }
  }

  function stop(): void {
    for (const timer of timers.values()) clearTimeout(timer);
    timers.clear();
  }

  function lookAtOnce(): void {
    stop();
    forgetSettled();
    for (const payment of getPayments()) if (isFollowed(payment)) lookIn(payment.id, 0);
  }

  lookAtOnce();
  const subscriptions = [
    subscribePayments(findNew),
    subscribeConnectivity(() => isOnline() && lookAtOnce()),
    subscribeAppState(() => getAppState() === 'active' && lookAtOnce()),
    stop,
  ];
  return () => {
    for (const end of subscriptions) end();
  };
}

/** Not those that somebody is working on. */
const isFollowed = (payment: Payment): boolean =>
  ['sent', 'parked', 'dropped'].includes(payment.status) && openSignatures(payment).length > 0;

async function followUp(payment: Payment): Promise<void> {
  const { id, status } = payment;
  const { fate, txid } = await lookFor(payment);
  // The user, or a caller with the same purpose, has gone on with it meanwhile.
  if (getPayment(id) !== payment) return;
  switch (fate) {
    case 'landed':
      endPayment(id, fate, txid);
      settleQuietly(id);
      void readAgain(assetsOf(payment));
      return;
    case 'failed':
    case 'dead':
      endPayment(id, fate, txid);
      if (status === 'dropped') settleQuietly(id);
      else markParked(id, fate === 'dead' ? SLOT_USED : UNDONE_TEXT);
      return;
    case 'waiting':
      if (status === 'parked') completeIntent(id);
      return;
    case 'missing':
      if (status === 'sent') await sendAgain(payment);
  }
}

/** The same bytes: a new signature would cost more than the user has seen. */
async function sendAgain(payment: Payment): Promise<void> {
  const last = openSignatures(payment).at(-1);
  if (!last?.raw) return;
  const answer = await familyOf(payment).broadcast(last, payment.asset.chainId);
  if (answer.kind === 'taken' || !answer.reason || getPayment(payment.id) !== payment) return;
  markParked(payment.id, answer.reason);
}

/** Everything that the payment has changed, the coin that paid its fee included. */
function assetsOf({ asset, ...payment }: Payment): ReadonlySet<string> {
  const coin = getSendAssets().find(
    ({ family, chainId, native }) => native && family === asset.family && chainId === asset.chainId,
  );
  const others = payment.kind === 'intent' ? (payment.reads ?? []) : [];
  return new Set([asset.key, ...(coin ? [coin.key] : []), ...others]);
}
