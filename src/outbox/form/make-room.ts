import { getNativeBalanceRaw } from '../../chains/evm/rpc.ts';
import { formatAmount } from '../../core/format/amount.ts';
import { en } from '../../core/text.ts';
import { groupInt } from '../../i18n/currency.ts';
import { t } from '../../i18n/translate.ts';
import { nativeKey } from '../../wallet/send-asset.ts';
import type { OutboxEntry } from '../engine/entry.ts';
import { paidBy } from '../engine/leaving-of.ts';
import { payNow } from '../engine/pay-now.ts';
import type { Payment } from '../engine/payment.ts';
import { PaymentRefusal } from '../engine/refusal.ts';
import { isHolding, openSignatures } from '../engine/signatures.ts';
import type { SigningTurn } from '../engine/signing-lock.ts';
import { openPayments } from '../families/evm/evm-obstacle.ts';

export type Room = {
  /** Tells the user how the payment changes; translated. */
  readonly note: string;
  /** Sends the payment again with the smaller amount. Only one of the two can land. */
  readonly make: (turn: SigningTurn) => Promise<void>;
};

/** The payment is signed again at a fee that is at least a tenth higher, and fees may rise until then. */
const RISE = { times: 3n, by: 2n };

/**
 * Nodes refuse a transaction if the account's coins don't cover all of its waiting transactions together. If
 * nearly everything was sent, the waiting payment therefore has to give up some of its amount for the fee of
 * another transaction. Null if the coins are enough. Throws if the payment can't be made smaller.
 */
export async function findRoom(entry: OutboxEntry, feeBase: bigint): Promise<Room | null> {
  const { asset, fromAddress } = entry;
  const coins = await getNativeBalanceRaw(asset.chainId, fromAddress);
  const waiting = openPayments(asset.chainId, fromAddress).filter(isHolding);
  const held = waiting.reduce((sum, payment) => sum + coinsOf(payment) + feeOf(payment), 0n);
  const missing = held + feeBase - BigInt(coins ?? held + feeBase);
  if (missing <= 0n) return null;

  const reserve = ((feeBase + feeOf(entry)) * RISE.times) / RISE.by;
  const amount = BigInt(entry.amountBase) - missing - reserve;
  const isFixed = entry.kind === 'intent' && (entry.isCall || entry.purpose);
  if (!asset.native || isFixed || amount <= 0n) {
    throw new PaymentRefusal('funds', en('Insufficient funds for the network fee.'));
  }
  const smaller = { ...entry, amountBase: String(amount) };
  return {
    note: t('The fee comes out of your waiting payment: its amount becomes {amount}.', {
      amount: `${groupInt(formatAmount(smaller.amountBase, asset.decimals))} ${asset.symbol}`,
    }),
    async make(turn) {
      const { kind } = await payNow(smaller, { raisesFeeOf: entry.id, turn });
      if (kind !== 'sent') {
        const reason = en('Nothing was cancelled: the network did not take the smaller payment.');
        throw new PaymentRefusal('later', reason);
      }
    },
  };
}

const coinsOf = (payment: Payment): bigint =>
  paidBy(payment)
    .filter(({ key }) => key === nativeKey(payment.asset))
    .reduce((sum, { amountBase }) => sum + BigInt(amountBase), 0n);

/** The highest fee of the payment's newest transaction, which is the one that nodes keep. */
const feeOf = (payment: Payment): bigint => BigInt(openSignatures(payment).at(-1)?.feeBase ?? 0);
