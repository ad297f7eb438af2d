import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { discardIntent } from './outbox.ts';

/** Left to wait for the user, it would hold up all that he pays next. He reads why it is gone. */
export function endUnwanted(id: string, reason: string): void {
  discardIntent(id);
  toast(t(reason), 'error');
}
