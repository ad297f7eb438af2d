import { en } from '../core/text.ts';
import { errorText } from '../outbox/engine/exec-result.ts';
import { PaymentRefusal } from '../outbox/engine/refusal.ts';

/** Its message is a text for the user: the app's own in English, or a service's words. */
export class ExchangeError extends Error {
  override readonly name = 'ExchangeError';
}

const SILENT = en('The exchange service did not answer. Check your connection and try again.');

/** Why nothing was traded. What only says how a request went wrong helps nobody. */
export const exchangeErrorText = (error: unknown): string =>
  error instanceof ExchangeError || error instanceof PaymentRefusal ? errorText(error) : SILENT;

export const MOVED = en(
  'The network would refuse this trade: the price may have moved. Review it again.',
);

/** For `catch` behind a trade at a price: the node's own words for a refused call help nobody. */
export function explainRevert(error: unknown): never {
  const isReverted = error instanceof PaymentRefusal && /revert/i.test(error.message);
  throw isReverted ? new ExchangeError(MOVED, { cause: error }) : error;
}
