import { formatAmount } from '../../core/format/amount.ts';
import { en } from '../../core/text.ts';
import { withLimit } from '../../core/with-limit.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { enqueueIntent } from './enqueue.ts';
import type { OutboxDraft } from './entry.ts';
import { errorText } from './exec-result.ts';
import { discardIntent, getOutbox, MAX_QUEUE, whenOutboxRead } from './outbox.ts';
import { whenPaySession } from './session.ts';
import { NOT_SAVED } from './trouble-texts.ts';

const STORAGE_LIMIT_MS = 10_000;
const NOT_READ = en('The send queue could not be read on this phone, so nothing was queued.');

/** Queues a payment that the user approved offline, and tells him whether it worked. */
export async function queueOfflineSend(draft: OutboxDraft): Promise<boolean> {
  try {
    await enqueue(draft);
  } catch (error) {
    toast(t(errorText(error)), 'error');
    return false;
  }
  const amount = formatAmount(draft.amountBase, draft.asset.decimals);
  toast(t('Queued to send {amount} {symbol}', { amount, symbol: draft.asset.symbol }));
  return true;
}

/** Resolves once the payment is stored. */
async function enqueue(draft: OutboxDraft): Promise<void> {
  await withLimit(whenOutboxRead(), STORAGE_LIMIT_MS, NOT_READ);
  const { saved } = await whenPaySession();
  const entry = enqueueIntent(draft);
  if (!entry) {
    const isFull = getOutbox().length >= MAX_QUEUE;
    throw new Error(isFull ? en('The send queue is full.') : en('This send is already queued.'));
  }
  const isSaved = await withLimit(saved(), STORAGE_LIMIT_MS, NOT_SAVED).catch(() => false);
  // If the network is back, the payment may already be on its way. It is then followed like any other.
  if (isSaved || getOutbox().find(({ id }) => id === entry.id)?.status !== 'queued') return;
  discardIntent(entry.id);
  throw new Error(NOT_SAVED);
}
