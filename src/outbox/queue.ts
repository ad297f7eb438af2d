/*
 * Puts an approved send into the outbox and tells the user with a toast whether it was queued, and
 * if not, why.
 */
import { formatAmount } from '../core/format/amount.ts';
import { t } from '../i18n/translate.ts';
import { toast } from '../ui/toast.tsx';
import { enqueueIntent } from './enqueue.ts';
import type { OutboxDraft } from './entry.ts';
import { getOutbox, MAX_QUEUE, whenOutboxRead } from './outbox.ts';

/** Queues a send that the user approved without the network, and says how it went. */
export async function queueOfflineSend(draft: OutboxDraft): Promise<boolean> {
  await whenOutboxRead();
  if (enqueueIntent(draft)) {
    const amount = formatAmount(draft.amountBase, draft.asset.decimals);
    toast(t('Queued to send {amount} {symbol}', { amount, symbol: draft.asset.symbol }));
    return true;
  }
  // `enqueueIntent` gives no reason for a refusal, so it is worked out from the length. A
  // duplicate in a full queue is reported as a full queue.
  const isFull = getOutbox().length >= MAX_QUEUE;
  toast(t(isFull ? 'The send queue is full.' : 'This send is already queued.'), 'error');
  return false;
}
