/*
 * Chooses the message for a failed zap: a fixed text for failures with a plain code, and for those
 * from the wallet a text that depends on the wallet's own code.
 */
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import type { ZapFailure } from './send-zap.ts';

/**
 * The key type covers each failure code except "wallet", so a new code in ZapFailure doesn't
 * compile until it has a text here.
 */
const TEXTS: Readonly<Record<Exclude<ZapFailure['code'], 'wallet'>, string>> = en({
  'no-lud16': 'That lightning address cannot receive zaps.',
  lnurl: 'That lightning address cannot receive zaps.',
  bounds: 'Amount outside what this address accepts.',
  invoice: 'No invoice came back - try again in a bit.',
  sign: 'Could not sign - unlock your wallet.',
  offline: 'Could not reach the lightning address.',
  open: 'No answer yet. The zap may still go through.',
  unsaved: 'This phone could not note the zap, so nothing was sent. Try again.',
});

/** The error message for a failed zap. */
export function zapFailureText(failure: ZapFailure): string {
  // Past this line the failure is known to have a walletCode and a reason.
  if (failure.code !== 'wallet') return t(TEXTS[failure.code]);
  if (failure.walletCode === 'INSUFFICIENT_BALANCE') {
    return t('Your Lightning wallet does not have enough balance.');
  }
  // The wallet never received the request, so it didn't refuse anything.
  if (['CLOCK', 'UNREACHABLE'].includes(failure.walletCode)) return t(failure.reason);
  return t('The wallet refused: {reason}', { reason: failure.reason });
}
