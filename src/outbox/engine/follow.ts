import { onNewChance } from '../../core/new-chance.ts';
import { pause } from '../../core/pace.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { getSendAssets } from '../../wallet/assets.ts';
import { readAgain } from '../../wallet/balances.ts';
import { isCounted } from '../../wallet/last-good.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { endUnwanted } from './end-unwanted.ts';
import { chainKey, goesOutByItself, isOutdatedCall } from './entry.ts';
import { isStillWelcome, wordsOf } from './exec-result.ts';
import { familyOf, lookFor, type Sight } from './look.ts';
import { namePayment } from './name-payment.ts';
import {
  completeIntent,
  forgetSettled,
  markParked,
  markUnanswered,
  settleQuietly,
} from './outbox.ts';
import { type Answer, delayOf, type Payment } from './payment.ts';
import { getPayment, getPayments, subscribePayments } from './payment-list.ts';
import { endPayment, openSignatures } from './signatures.ts';
import { withSigningLock } from './signing-lock.ts';
import { checkStillWanted } from './still-wanted.ts';
import { FORGOTTEN, lossText, outdatedText } from './trouble-texts.ts';

const FIRST_LOOK_MS = 2000;
const LONGEST_GAP_MS = 10 * 60_000;
/** When balances are read again after a payment. After the last time no node should be behind. */
const NEWS_AFTER_MS = [0, 5000, 20_000, 120_000];

/**
 * Looks up every signed payment, less and less often, until it is settled. A payment is broadcast again if
 * the network has lost it or never answered. A payment that waits for the user is only looked up.
 */
export function followPayments(): () => void {
  const timers = new Map<string, ReturnType<typeof setTimeout>>();
  const lastLooks = new Map<string, Promise<boolean>>();

  /** Runs the lookups of one chain one after the other, because a payment may depend on the one before it. */
  function inTurn(chain: string, look: () => false | Promise<boolean>): Promise<boolean> {
    const before = lastLooks.get(chain) ?? Promise.resolve();
    const result = before.then(look).catch(() => false);
    lastLooks.set(chain, result);
    return result;
  }

  /** Looks a payment up after this time, and then again and again. Replaces the payment's earlier timer. */
  function lookIn(gapMs: number, { id, asset }: Payment): void {
    const isPlanned = () => timers.get(id) === timer;
    const timer = setTimeout(async () => {
      const isSentAgain = await inTurn(chainKey(asset), () => isPlanned() && followUp(id));
      if (!isPlanned()) return;
      timers.delete(id);
      const payment = getPayment(id);
      if (!payment || !isFollowed(payment)) {
        lookAtDelayed(asset);
        return;
      }
      const longerMs = Math.min(FIRST_LOOK_MS + 1.5 * gapMs, LONGEST_GAP_MS);
      lookIn(isSentAgain ? FIRST_LOOK_MS : longerMs, payment);
    }, gapMs);
    clearTimeout(timers.get(id));
    timers.set(id, timer);
  }

  /** Payments that were delayed by an earlier one may be free by now. */
  function lookAtDelayed(asset: SendAsset): void {
    const isFreed = (other: Payment) =>
      delayOf(other.status) && isFollowed(other) && chainKey(other.asset) === chainKey(asset);
    for (const payment of getPayments().filter(isFreed)) lookIn(FIRST_LOOK_MS, payment);
  }

  /**
   * Looks up all payments of a new payment's chain, because it may depend on older ones that the network
   * has lost.
   */
  function followNew(): void {
    const followed = getPayments().filter(isFollowed);
    const isNew = ({ id }: Payment) => !timers.has(id);
    const chains = new Set(followed.filter(isNew).map(({ asset }) => chainKey(asset)));
    for (const payment of followed) {
      if (chains.has(chainKey(payment.asset))) lookIn(FIRST_LOOK_MS, payment);
    }
  }

  function stop(): void {
    for (const timer of timers.values()) clearTimeout(timer);
    timers.clear();
  }

  function lookAtOnce(): void {
    stop();
    forgetSettled();
    for (const payment of getPayments().filter(isFollowed)) lookIn(0, payment);
  }

  lookAtOnce();
  const endings = [subscribePayments(followNew), onNewChance(lookAtOnce), stop];
  return () => {
    for (const end of endings) end();
  };
}

/** True for signed payments whose end is open, unless they are queued or being sent. */
const isFollowed = (payment: Payment): boolean =>
  (isWithNetwork(payment) || ['parked', 'dropped'].includes(payment.status)) &&
  openSignatures(payment).length > 0;

const isWithNetwork = ({ status }: Payment): boolean => status === 'sent' || !!delayOf(status);

/**
 * Looks a payment up and stores its state. Returns true if it was broadcast again and is waiting to be
 * mined.
 */
export async function followUp(id: string): Promise<boolean> {
  const payment = getPayment(id);
  if (!payment || !isFollowed(payment)) return false;
  if (payment.isUnanswered && isOutdatedCall(payment)) {
    // Checked before the network is asked, because otherwise an offline user would read that the call will
    // be sent.
    markParked(id, outdatedText(payment));
    return false;
  }
  const sight = await lookFor(payment);
  // The user, or a caller with the same purpose, has changed the payment meanwhile.
  if (getPayment(id) !== payment) return false;
  const isMissing = sight.fate === 'missing';
  const isLost =
    isMissing && ((isWithNetwork(payment) && !isOutdatedCall(payment)) || goesOutByItself(payment));
  if (isLost) await sendAgain(payment);
  else record(payment, sight);
  return isLost && getPayment(id)?.status === 'sent';
}

function record(payment: Payment, { fate, txid }: Sight): void {
  const { id, status } = payment;
  const expiresAt = payment.kind === 'hard' ? payment.expiresAt : undefined;
  /** Replaces the earlier reason, which no longer applies. */
  const park = (reason: string) => {
    if (status !== 'dropped') markParked(id, reason);
  };
  if (fate === 'landed' || fate === 'waiting') tellOfLuck(payment);
  switch (fate) {
    case 'landed':
      endPayment(id, fate, txid);
      settleQuietly(id);
      void readUntilCounted(payment);
      break;
    case 'failed':
    case 'dead':
    case 'expired':
      endPayment(id, fate, txid);
      if (fate === 'failed') void readUntilCounted(payment);
      if (status === 'dropped') settleQuietly(id);
      else markParked(id, lossText(fate, expiresAt));
      break;
    case 'forgotten':
      // A discarded payment counts as lost. Only the user decides whether to pay again.
      if (status === 'dropped') {
        endPayment(id, 'dead', txid);
        settleQuietly(id);
      } else park(FORGOTTEN);
      break;
    case 'missing':
      if (isOutdatedCall(payment)) park(outdatedText(payment));
      break;
    case 'waiting':
    case 'stuck':
    case 'behind':
      if (status !== 'dropped') completeIntent(id, fate === 'waiting' ? undefined : fate);
  }
}

/** Tells the user that a parked payment went through. Otherwise he might pay again. */
function tellOfLuck(payment: Payment): void {
  if (payment.status !== 'parked') return;
  toast(t('The network has it after all: {payment}', { payment: namePayment(payment) }), 'ok');
}

/** Sends the same bytes, because a new signature would cost more than the user has approved. */
async function sendAgain(payment: Payment): Promise<void> {
  const { id, asset } = payment;
  const last = openSignatures(payment).at(-1);
  if (!last?.raw) return;
  const isUntouched = () => getPayment(id) === payment;
  const answer = await withSigningLock(async (): Promise<Answer | null> => {
    // A caller with the same purpose may have signed another transaction instead.
    if (!isUntouched()) return null;
    try {
      if (payment.kind === 'intent') await checkStillWanted(payment.purpose);
    } catch (error) {
      endUnwanted(id, wordsOf(error));
      return null;
    }
    // The user may have discarded the payment meanwhile.
    return isUntouched() ? familyOf(payment).broadcast(last, asset.chainId) : null;
  }, chainKey(asset));
  if (!answer || answer.kind === 'used') return;
  if (answer.kind === 'taken') {
    if (!isUntouched()) return;
    completeIntent(id, answer.delay);
    tellOfLuck(payment);
    return;
  }
  if (!answer.reason) return;
  const isMissing = (await lookFor(payment)).fate === 'missing';
  const mark = isStillWelcome(answer) ? markUnanswered : markParked;
  if (isMissing && isUntouched()) mark(id, answer.reason);
}

/** Reads the balances again until they include the payment, because nodes may be behind. */
async function readUntilCounted(payment: Payment): Promise<void> {
  const assetKeys = assetsOf(payment);
  for (const pauseMs of NEWS_AFTER_MS) {
    await pause(pauseMs);
    await readAgain(assetKeys);
    if ([...assetKeys].every((key) => isCounted(key, payment.id))) return;
  }
}

/** All assets that the payment has changed, including the coin that paid the fee. */
function assetsOf({ asset, ...payment }: Payment): ReadonlySet<string> {
  const coin = getSendAssets().find(
    ({ family, chainId, native }) => native && family === asset.family && chainId === asset.chainId,
  );
  const others = payment.kind === 'intent' ? (payment.reads ?? []) : [];
  return new Set([asset.key, ...(coin ? [coin.key] : []), ...others]);
}
