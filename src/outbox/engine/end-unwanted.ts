import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { discardIntent } from './outbox.ts';

/**
 * Discards a payment whose purpose is over, because it would block the user's next payments. He reads why.
 */
export function endUnwanted(id: string, reason: string): void {
  discardIntent(id);
  toast(t(reason), 'error');
}
