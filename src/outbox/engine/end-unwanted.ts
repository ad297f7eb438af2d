import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { discardIntent } from './outbox.ts';

/** Discards a payment whose purpose is over, and tells the user why. It would block his next payments. */
export function endUnwanted(id: string, reason: string): void {
  discardIntent(id);
  toast(t(reason), 'error');
}
