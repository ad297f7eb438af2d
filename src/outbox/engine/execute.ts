import { pause } from '../../core/pace.ts';
import { en } from '../../core/text.ts';
import type { Family } from '../../wallet/send-asset.ts';
import { PAYMENT_FAMILIES } from '../families/families.ts';
import { deliver } from './deliver.ts';
import { type Intent, type IntentEntry, isLoss, type OutboxEntry } from './entry.ts';
import { type ExecContext, type ExecResult, fail, failWith } from './exec-result.ts';
import { familyOf, isLongAgo, SECOND_LOOK_MS } from './look.ts';
import { delayOf, type Fate, isDead, type PaymentFamily, type Signed } from './payment.ts';
import { getPayment } from './payment-list.ts';
import { PaymentRefusal } from './refusal.ts';
import { hasRival } from './signatures.ts';
import {
  ABOVE_GAP,
  EXPIRED,
  FORGOTTEN,
  LOCKED,
  lossText,
  OTHER_WAITS,
  UNANSWERED_TEXT,
  UNDONE_TEXT,
  WALLET_REMOVED,
} from './trouble-texts.ts';

/** A signed transaction, of this phone or of one that handed it over. */
export type SignedTransaction = {
  readonly family: Family;
  /** Set for EVM. */
  readonly chainId?: number;
  readonly raw: string;
  readonly txid: string;
  readonly expiresAt?: number | undefined;
  /** Of those that are handed over, what the signer says. */
  readonly signedAt?: number | undefined;
  /** Known for the own ones. */
  readonly fromAddress?: string;
};

/** Makes one try to deliver an entry. Never rejects: the result says what may happen to the entry. */
export function executeOutboxEntry(entry: OutboxEntry, context: ExecContext): Promise<ExecResult> {
  if (entry.kind === 'intent') return executeIntent(entry, context);
  // While it was parked, a later payment may have taken its nonce or its outputs.
  if (hasRival(entry)) return Promise.resolve(fail('permanent', OTHER_WAITS));
  const { family, asset, raw, txid, expiresAt, queuedAt: signedAt, fromAddress } = entry;
  const { chainId } = asset;
  const packet = { family, chainId, raw, txid, expiresAt, signedAt, fromAddress };
  return broadcastSignedPacket(packet, async () => familyOf(entry).checkHandOff?.(entry));
}

export async function executeIntent(
  entry: IntentEntry,
  { walletCore, ...context }: ExecContext,
): Promise<ExecResult> {
  if (!walletCore || !context.sessionToken) return fail('transient', LOCKED);
  try {
    const sign = entry.isCall ? repeatCall : familyOf(entry).sign;
    const job = { find: () => findQueued(entry.id), sign };
    const delivery = await deliver(job, entry, { ...context, walletCore });
    switch (delivery.kind) {
      case 'sent':
        return { ok: true, txid: delivery.txid, delay: delivery.delay };
      case 'failed':
        return fail('permanent', UNDONE_TEXT);
      case 'unanswered':
        return fail(delivery.goesOut ? 'unanswered' : 'broadcast', delivery.reason);
    }
  } catch (error) {
    return failWith(error);
  }
}

/** `check` is asked before a transaction goes out that the network doesn't have yet. */
export async function broadcastSignedPacket(
  packet: SignedTransaction,
  check: () => Promise<void> = async () => {},
): Promise<ExecResult> {
  const { family, chainId = 0, raw, txid, expiresAt = Number.POSITIVE_INFINITY } = packet;
  const row = PAYMENT_FAMILIES[family];
  if (!row) return fail('permanent', en('This coin has no hard-send route in this app.'));
  const signed: Signed = { txid, raw, slots: [] };
  const look = () => row.look(signed, chainId, packet.fromAddress);

  // The same bytes land once, however often they are sent: when nobody can tell, they go out again.
  const isExpired = expiresAt < Date.now();
  let before: Fate = 'missing';
  try {
    before = await lookTwice(look);
  } catch (error) {
    // It would take the place of a payment that the network has.
    const isHeld = error instanceof PaymentRefusal && error.kind === 'later';
    // Another phone may have delivered it in time.
    if (isHeld || isExpired) return failWith(error);
  }
  if (before !== 'missing') return resultOf(before, packet);
  // By the chain's own clock it may still land: of an own payment only the chain says that it can't.
  if (isExpired && packet.fromAddress === undefined) return fail('permanent', EXPIRED);
  try {
    await check();
  } catch (error) {
    return failWith(error);
  }
  const answer = await row.broadcast(signed, chainId);
  if (answer.kind === 'taken') return { ok: true, txid, delay: answer.delay };
  try {
    const after = await lookTwice(look);
    if (after !== 'missing') return resultOf(after, packet);
  } catch (error) {
    // Most likely this very payment has used its nonce, and nodes no longer tell so.
    if (answer.kind === 'used') {
      const isForgotten = isLongAgo(packet.signedAt ?? Date.now());
      return isForgotten ? fail('permanent', FORGOTTEN) : fail('transient', UNANSWERED_TEXT);
    }
    return answer.reason ? fail('transient', answer.reason) : failWith(error);
  }
  // Nothing has used its nonce: some chains say the same of one that comes too early.
  const reason = answer.kind === 'used' ? ABOVE_GAP : answer.reason;
  return fail('transient', reason ?? UNANSWERED_TEXT);
}

function findQueued(id: string): Intent {
  const payment = getPayment(id);
  if (payment?.kind === 'intent' && payment.status !== 'dropped') return payment;
  throw new PaymentRefusal('invalid', WALLET_REMOVED);
}

/** Of a contract call only the bytes are known: what was signed may go out again, nothing else. */
const repeatCall: PaymentFamily['sign'] = async (_, { earlier }) => {
  const last = earlier.at(-1);
  if (last) return last;
  throw new PaymentRefusal('invalid', en('This can only be sent again from where it was started.'));
};

/** One look can't tell that a transaction is dead. */
async function lookTwice(look: () => Promise<Fate>): Promise<Fate> {
  const fate = await look();
  if (!isDead(fate)) return fate;
  await pause(SECOND_LOOK_MS);
  return look();
}

function resultOf(
  fate: Exclude<Fate, 'missing'>,
  { txid, signedAt = Date.now(), expiresAt = Number.POSITIVE_INFINITY }: SignedTransaction,
): ExecResult {
  if (!isLoss(fate)) return { ok: true, txid, delay: delayOf(fate) };
  // Another phone may have delivered it so long ago that nodes have forgotten it.
  const isForgotten = isDead(fate) && isLongAgo(signedAt, Math.min(Date.now(), expiresAt));
  return fail('permanent', isForgotten ? FORGOTTEN : lossText(fate, expiresAt));
}
