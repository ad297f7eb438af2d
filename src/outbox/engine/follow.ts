import { onNewChance } from '../../core/new-chance.ts';
import { pause } from '../../core/pace.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { getSendAssets } from '../../wallet/assets.ts';
import { readAgain } from '../../wallet/balances.ts';
import { isCounted } from '../../wallet/last-good.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';
import { endUnwanted } from './end-unwanted.ts';
import { chainKey, goesOutByItself, isOutdatedCall } from './entry.ts';
import { isStillWelcome, wordsOf } from './exec-result.ts';
import { familyOf, isLongAgo, lookAgain, lookFor, type Sight } from './look.ts';
import { namePayment } from './name-payment.ts';
import {
  completeIntent,
  forgetSettled,
  markParked,
  markUnanswered,
  retryIntent,
  settleQuietly,
} from './outbox.ts';
import { type Answer, delayOf, type Fate, type Payment } from './payment.ts';
import { changePayment, getPayment, getPayments, subscribePayments } from './payment-list.ts';
import {
  confirmEnd,
  endPayment,
  isEndOpen,
  openSignatures,
  reopen,
  signaturesOf,
} from './signatures.ts';
import { withSigningLock } from './signing-lock.ts';
import { checkStillWanted } from './still-wanted.ts';
import { FORGOTTEN, lossText, OTHER_WAITS, outdatedText, quoteNode } from './trouble-texts.ts';

const FIRST_LOOK_MS = 2000;
const LONGEST_GAP_MS = 10 * 60_000;
/** When balances are read again after a payment. After the last time no node should be behind. */
const NEWS_AFTER_MS = [0, 5000, 20_000, 120_000];

/** How long after its end a payment is looked up once more. */
const CHECK_LANDED_MS = 2 * 60_000;
const CHECK_DEAD_MS = 5 * 60_000;
/** On these chains a block may still be given up for another one after many minutes. */
const SLOW_CHAINS: readonly Family[] = ['bitcoin', 'litecoin', 'dogecoin', 'bitcoincash'];
const CHECK_SLOW_MS = 60 * 60_000;

/**
 * Looks up every signed payment, less and less often, until it is settled, and once more some time later. A
 * payment is broadcast again if the network has lost it or never answered. A payment that waits for the user
 * is only looked up.
 */
export function followPayments(): () => void {
  const timers = new Map<string, ReturnType<typeof setTimeout>>();
  /** For each timer: the payment's newest transaction; empty if the payment has ended. */
  const lookedFor = new Map<string, string>();
  const lastLooks = new Map<string, Promise<boolean>>();
  /** The newest transactions of the payments that were retried because they were freed. */
  const retried = new Set<string>();

  /** Runs the lookups of one chain one after the other, because a payment may depend on the one before it. */
  function inTurn(chain: string, look: () => false | Promise<boolean>): Promise<boolean> {
    const before = lastLooks.get(chain) ?? Promise.resolve();
    const result = before.then(look).catch(() => false);
    lastLooks.set(chain, result);
    return result;
  }

  /** Looks a payment up after this time, and then again and again. Replaces the payment's earlier timer. */
  function lookIn(gapMs: number, planned: Payment): void {
    const { id, asset } = planned;
    const isPlanned = () => timers.get(id) === timer;
    const look = () => (getPayment(id)?.end ? checkEnd(id) : followUp(id));
    const timer = setTimeout(
      async () => {
        const isSentAgain = await inTurn(chainKey(asset), () => isPlanned() && look());
        if (!isPlanned()) return;
        timers.delete(id);
        const payment = getPayment(id);
        if (!payment || !isFollowed(payment)) lookAtDelayed(asset);
        if (!payment || !isWatched(payment)) return;
        const longerMs = Math.min(FIRST_LOOK_MS + 1.5 * gapMs, LONGEST_GAP_MS);
        lookIn(isSentAgain ? FIRST_LOOK_MS : longerMs, payment);
      },
      Math.max(gapMs, msToCheck(planned)),
    );
    clearTimeout(timers.get(id));
    timers.set(id, timer);
    lookedFor.set(id, newestOf(planned));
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
    retryFreed();
    const watched = getPayments().filter(isWatched);
    for (const payment of watched) if (payment.end && !timers.has(payment.id)) lookIn(0, payment);
    const followed = watched.filter(isFollowed);
    // A payment that was signed again has a timer that may take minutes.
    const isNew = (payment: Payment) =>
      !timers.has(payment.id) || lookedFor.get(payment.id) !== newestOf(payment);
    const chains = new Set(followed.filter(isNew).map(({ asset }) => chainKey(asset)));
    for (const payment of followed) {
      if (chains.has(chainKey(payment.asset))) lookIn(FIRST_LOOK_MS, payment);
    }
  }

  /** Without an earlier payment that was given up, the next one is signed again, once. */
  function retryFreed(): void {
    for (const payment of getPayments().filter(isFreed)) {
      const txid = newestOf(payment);
      if (retried.has(txid)) continue;
      retried.add(txid);
      retryIntent(payment.id);
    }
  }

  function stop(): void {
    for (const timer of timers.values()) clearTimeout(timer);
    timers.clear();
  }

  function lookAtOnce(): void {
    stop();
    forgetSettled();
    retryFreed();
    for (const payment of getPayments().filter(isWatched)) lookIn(0, payment);
  }

  lookAtOnce();
  const endings = [subscribePayments(followNew), onNewChance(lookAtOnce), stop];
  return () => {
    for (const end of endings) end();
  };
}

const newestOf = (payment: Payment): string => openSignatures(payment).at(-1)?.txid ?? '';

/** True for signed payments whose end is open, unless they are queued or being sent. */
const isFollowed = (payment: Payment): boolean =>
  (isWithNetwork(payment) || ['parked', 'dropped'].includes(payment.status)) &&
  openSignatures(payment).length > 0;

const isWatched = (payment: Payment): boolean => isFollowed(payment) || isEndOpen(payment);

/** How long until an ended payment is due for its last lookup; 0 for an open one. */
function msToCheck({ family, end, endedAt = 0 }: Payment): number {
  if (!end) return 0;
  const landedMs = SLOW_CHAINS.includes(family) ? CHECK_SLOW_MS : CHECK_LANDED_MS;
  const afterMs = end === 'landed' ? landedMs : CHECK_DEAD_MS;
  // If the clock was set back, the end lies in the future.
  return Math.min(Math.max(endedAt + afterMs - Date.now(), 0), afterMs);
}

/**
 * Whether a payment was to spend the change of an earlier one that the user has given up. The new signature
 * spends the outputs of the earlier payment instead.
 */
function isFreed(payment: Payment): boolean {
  const { kind, status, lastError, family } = payment;
  if (kind !== 'intent' || status !== 'parked' || lastError !== OTHER_WAITS) return false;
  if (!SLOW_CHAINS.includes(family) || openSignatures(payment).length === 0) return false;
  const slots = openSignatures(payment).flatMap((signed) => signed.slots);
  const isParent = (other: Payment) =>
    other.status !== 'dropped' &&
    openSignatures(other).some(({ txid }) => slots.some((slot) => slot.startsWith(txid)));
  return !getPayments().some(isParent);
}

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

/** The results of the last lookup that contradict the end of a payment. */
const NEWS: Readonly<Record<'landed' | 'lost', readonly Fate[]>> = {
  // If no node has the payment, its block was given up. Other answers only mean that a node is behind.
  landed: ['missing', 'waiting', 'stuck', 'behind', 'failed'],
  lost: ['landed', 'waiting', 'stuck', 'behind', 'failed'],
};

/**
 * Looks a payment up once more after its end. If its block was given up, the payment is followed and sent
 * again. If it seemed dead but has landed, the user reads so.
 */
async function checkEnd(id: string): Promise<false> {
  const payment = getPayment(id);
  // The timer may have been set before the payment ended.
  if (!payment || !isEndOpen(payment) || msToCheck(payment) > 1000) return false;
  const { end, endedAt = 0, family } = payment;
  const isOld = isLongAgo(endedAt);
  // Nodes may have forgotten the payment by now.
  const sight =
    isOld && end === 'landed' && !SLOW_CHAINS.includes(family)
      ? null
      : await lookAgain(payment).catch((error: unknown) => {
          if (isOld) return null;
          throw error;
        });
  if (getPayment(id) !== payment || sight?.leftMs) return false;
  if (!sight || !NEWS[end === 'landed' ? 'landed' : 'lost'].includes(sight.fate)) {
    confirmEnd(id);
    return false;
  }
  if (end === 'landed' && sight.fate === 'missing' && !isOutdatedCall(payment)) {
    const [last] = signaturesOf(payment);
    const send = () => last && familyOf(payment).broadcast(last, payment.asset.chainId);
    const answer = await withSigningLock(send, chainKey(payment.asset));
    // The payment is still in its block, and only the node that was asked before is behind.
    if (answer?.kind === 'used' || getPayment(id) !== payment) return false;
  }
  const status = end === 'landed' ? 'sent' : 'parked';
  const open = { ...reopen(payment), status } as Payment;
  changePayment(id, () => open);
  record(open, sight);
  return false;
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
        changePayment(id, (forgotten) => ({ ...forgotten, lastError: FORGOTTEN }));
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
  if (isMissing && isUntouched()) mark(id, quoteNode(answer.reason));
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
