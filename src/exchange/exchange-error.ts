import { en } from '../core/text.ts';
import { errorText } from '../outbox/engine/exec-result.ts';
import { PaymentRefusal } from '../outbox/engine/refusal.ts';
import { isRevert } from './reverts.ts';

/** An error whose message can be shown to the user. It is in English, or comes from a service. */
export class ExchangeError extends Error {
  override readonly name = 'ExchangeError';
}

const SILENT = en('The exchange service did not answer. Check your connection and try again.');

/** The reason why a trade failed. Technical errors are replaced by a general text. */
export const exchangeErrorText = (error: unknown): string =>
  error instanceof ExchangeError || error instanceof PaymentRefusal ? errorText(error) : SILENT;

export const MOVED = en(
  'The network would refuse this trade: the price may have moved. Review it again.',
);

/** For a `catch` after a trade: replaces a node's "reverted" error by a text that explains it. */
export function explainRevert(error: unknown): never {
  throw isRevert(error) ? new ExchangeError(MOVED, { cause: error }) : error;
}
