import type { EvmFeeQuote } from '../../chains/evm/rpc.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import { followUp } from '../engine/follow.ts';
import { completeIntent } from '../engine/outbox.ts';
import { delayOf, type Payment } from '../engine/payment.ts';
import { getPayment } from '../engine/payment-list.ts';
import { openSignatures } from '../engine/signatures.ts';
import { baseFeeOf, isOvertaken, openPayments } from '../families/evm/evm-obstacle.ts';

/**
 * True if an earlier payment of the sender turns out to be stuck. A new payment would have to wait behind
 * it.
 */
export async function findStuck(
  { asset, fromAddress }: OutboxDraft,
  quote: EvmFeeQuote,
): Promise<boolean> {
  const news = await Promise.all(
    openPayments(asset.chainId, fromAddress)
      .filter(({ status }) => !delayOf(status))
      .map(async (payment) => {
        const isLow = await isOvertaken(openSignatures(payment), baseFeeOf(quote));
        return isLow && isHeldUp(payment);
      }),
  );
  return news.includes(true);
}

async function isHeldUp({ id, kind, status }: Payment): Promise<boolean> {
  // `followUp` skips a hand-off that is still queued. Once it is marked as stuck, it is followed and sent.
  if (kind === 'hard' && status === 'queued') completeIntent(id, 'stuck');
  else await followUp(id).catch(() => {});
  return delayOf(getPayment(id)?.status ?? '') !== undefined;
}
