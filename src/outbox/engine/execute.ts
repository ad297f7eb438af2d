import { pause } from '../../core/pace.ts';
import { en } from '../../core/text.ts';
import type { Family } from '../../wallet/send-asset.ts';
import { paymentsOf } from '../families/families.ts';
import { deliver } from './deliver.ts';
import { type Intent, type IntentEntry, isLoss, type OutboxEntry } from './entry.ts';
import { type ExecContext, type ExecResult, fail, failWith } from './exec-result.ts';
import { familyOf, isLongAgo, SECOND_LOOK_MS, weighFate } from './look.ts';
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
  quoteNode,
  UNANSWERED_TEXT,
  UNDONE_TEXT,
  WALLET_REMOVED,
} from './trouble-texts.ts';

/** A transaction that this phone has signed, or got from another phone. */
export type SignedTransaction = {
  readonly family: Family;
  /** Set for EVM. */
  readonly chainId?: number;
  readonly raw: string;
  readonly txid: string;
  readonly expiresAt?: number | undefined;
  /** For a transaction from another phone this is the signer's claim. */
  readonly signedAt?: number | undefined;
  /** Known only for own transactions. */
  readonly fromAddress?: string;
};

/** Tries once to deliver an entry. Never rejects: the result tells how to go on with the entry. */
export function executeOutboxEntry(entry: OutboxEntry, context: ExecContext): Promise<ExecResult> {
  if (entry.kind === 'intent') return executeIntent(entry, context);
  // While the entry was parked, a later payment may have taken its nonce or its outputs.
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

/** Broadcasts a signed transaction unless the network already has it. `check` runs before the broadcast. */
export async function broadcastSignedPacket(
  packet: SignedTransaction,
  check: () => Promise<void> = async () => {},
): Promise<ExecResult> {
  const { family, chainId = 0, raw, txid, expiresAt = Number.POSITIVE_INFINITY } = packet;
  const row = paymentsOf(family);
  if (!row) return fail('permanent', en('This coin has no hard-send route in this app.'));
  const signed: Signed = { txid, raw, slots: [] };
  const look = async () => weighFate(txid, await row.look(signed, chainId, packet.fromAddress));

  // The same bytes can land only once, so they are sent again if no node can tell their state.
  const isExpired = expiresAt < Date.now();
  let before: Fate = 'missing';
  try {
    before = await lookTwice(look);
  } catch (error) {
    // The transaction would replace a payment that the network has.
    const isHeld = error instanceof PaymentRefusal && error.kind === 'later';
    // Another phone may have delivered it before it expired.
    if (isHeld || isExpired) return failWith(error);
  }
  if (before !== 'missing') return resultOf(before, packet);
  // An own payment is sent all the same, because by the chain's clock it may still be valid.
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
    // Most likely this payment itself has used the nonce, and nodes have forgotten it.
    if (answer.kind === 'used') {
      const isForgotten = isLongAgo(packet.signedAt ?? Date.now());
      return isForgotten ? fail('permanent', FORGOTTEN) : fail('transient', UNANSWERED_TEXT);
    }
    return answer.reason ? fail('transient', quoteNode(answer.reason)) : failWith(error);
  }
  // The nonce is free after all: some chains call it used if the transaction is above a nonce gap.
  const reason = answer.kind === 'used' ? ABOVE_GAP : answer.reason;
  return fail('transient', quoteNode(reason ?? UNANSWERED_TEXT));
}

function findQueued(id: string): Intent {
  const payment = getPayment(id);
  if (payment?.kind === 'intent' && payment.status !== 'dropped') return payment;
  throw new PaymentRefusal('invalid', WALLET_REMOVED);
}

/** Only the bytes of a contract call are stored, so it can be sent again but not signed again. */
const repeatCall: PaymentFamily['sign'] = async (_, { earlier }) => {
  const last = earlier.at(-1);
  if (last) return last;
  throw new PaymentRefusal('invalid', en('This can only be sent again from where it was started.'));
};

/** Looks a second time if that can soon confirm that a transaction is dead. */
async function lookTwice(look: () => Promise<ReturnType<typeof weighFate>>): Promise<Fate> {
  const { fate, leftMs = 0 } = await look();
  if (leftMs === 0 || leftMs > SECOND_LOOK_MS) return fate;
  await pause(leftMs);
  return (await look()).fate;
}

function resultOf(
  fate: Exclude<Fate, 'missing'>,
  { txid, signedAt = Date.now(), expiresAt = Number.POSITIVE_INFINITY }: SignedTransaction,
): ExecResult {
  if (fate === 'doubtful') return fail('unreached', UNANSWERED_TEXT);
  if (!isLoss(fate)) return { ok: true, txid, delay: delayOf(fate) };
  // Another phone may have delivered it so long ago that nodes have forgotten it.
  const isForgotten = isDead(fate) && isLongAgo(signedAt, Math.min(Date.now(), expiresAt));
  return fail('permanent', isForgotten ? FORGOTTEN : lossText(fate, expiresAt));
}
