import { en } from '../core/text.ts';
import { errorText } from '../outbox/exec-result.ts';
import { PaymentRefusal } from '../outbox/refusal.ts';

/** Its message is a text for the user: the app's own in English, or a service's words. */
export class ExchangeError extends Error {
  override readonly name = 'ExchangeError';
}

const SILENT = en('The exchange service did not answer. Check your connection and try again.');

/** Why nothing was traded. What only says how a request went wrong helps nobody. */
export const exchangeErrorText = (error: unknown): string =>
  error instanceof ExchangeError || error instanceof PaymentRefusal ? errorText(error) : SILENT;
