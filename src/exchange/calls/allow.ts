import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { ExchangeError } from '../exchange-error.ts';
import { ApproveFailed, type Dialog } from '../trade-flow.ts';
import { type Allowance, ensureAllowance, LATE_APPROVAL } from './allowance.ts';

/** Shown if the approval was sent, but the quote couldn't be renewed after it. */
export const NOT_REFRESHED = en('Approve broadcast, but the refreshed quote failed. Review again.');
const NO_CHECK = en('Could not check allowance. Check your connection.');

/**
 * Calls `ensureAllowance` for a trade. Null if the user rejects the approval. Throws an error with a text
 * for the user if the trade can't continue.
 */
export async function allow(
  allowance: Allowance,
  dialog: Dialog,
  /** A translated text, shown once the approval has been sent. */
  sent = t('Approve broadcast'),
): Promise<'enough' | 'approved' | null> {
  const tell = (note: string | null) => {
    if (note) toast(sent, 'ok');
    dialog.tell(note);
  };
  const outcome = await ensureAllowance(allowance, { ...dialog, tell });
  switch (outcome.kind) {
    case 'rejected':
      return null;
    case 'check-failed':
      throw new ExchangeError(NO_CHECK);
    case 'late':
      throw new ExchangeError(LATE_APPROVAL);
    case 'broadcast-failed':
      throw new ApproveFailed(outcome.reason);
    default:
      return outcome.kind;
  }
}
