import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import type { ZapFailure } from './send-zap.ts';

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

/** What a failed zap tells the user. */
export function zapFailureText(failure: ZapFailure): string {
  if (failure.code !== 'wallet') return t(TEXTS[failure.code]);
  if (failure.walletCode === 'INSUFFICIENT_BALANCE') {
    return t('Your Lightning wallet does not have enough balance.');
  }
  // The request never reached the wallet.
  if (['CLOCK', 'UNREACHABLE'].includes(failure.walletCode)) return t(failure.reason);
  return t('The wallet refused: {reason}', { reason: failure.reason });
}
