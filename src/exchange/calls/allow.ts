import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { ExchangeError } from '../exchange-error.ts';
import { ApproveFailed, type Dialog } from '../trade-flow.ts';
import { type Allowance, ensureAllowance, LATE_APPROVAL } from './allowance.ts';

/** For a quote that was asked for again after the approval. */
export const NOT_REFRESHED = en('Approve broadcast, but the refreshed quote failed. Review again.');
const NO_CHECK = en('Could not check allowance. Check your connection.');

/** `ensureAllowance` for a trade: null when the user refuses, and a text for him when it can't go on. */
export async function allow(
  allowance: Allowance,
  dialog: Dialog,
  /** Told once the approval is on its way, translated. */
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
