import { HttpError } from '../../core/http.ts';
import { parseJson } from '../../core/parse.ts';
import { LedgerError } from '../ledger-error.ts';
import { whenFree } from './when-free.ts';

/**
 * Offers a transaction to one provider after the other until one gives its id. A node's refusal counts
 * for more than the silence of others; else the last failure is thrown.
 */
export const offerInTurn = (...offers: readonly Offer[]): Promise<string> =>
  whenFree(() => offerOnce(offers));

type Offer = () => Promise<string>;

/** The code of a refusal beside which another provider was silent: its node may have the transaction. */
export const HALF_REFUSED = 'half refused';

async function offerOnce(offers: readonly Offer[]): Promise<string> {
  let failure: unknown;
  let refusal: string | null = null;
  let wasSilent = false;
  for (const offer of offers) {
    try {
      return await offer();
    } catch (error) {
      failure = error;
      const reason = readRefusal(error);
      refusal = reason ?? refusal;
      wasSilent ||= reason === null && !(error instanceof HttpError && error.status < 500);
    }
  }
  throw refusal === null ? failure : new LedgerError(wasSilent ? HALF_REFUSED : '', refusal);
}

/** What the node said, without the words that its explorer has put around. */
function readRefusal(error: unknown): string | null {
  if (!(error instanceof HttpError) || !REFUSED.includes(error.status)) return null;
  // A page comes from the servers before the node.
  if (error.body.trimStart().startsWith('<')) return null;
  const [, words] = /"(?:message|error)"\s*:\s*("(?:[^"\\]|\\.)+")/.exec(error.body) ?? [];
  const reason = parseJson(words ?? null);
  return typeof reason === 'string' ? reason : error.body.trim();
}

/** With all others the node was never asked. */
const REFUSED = [400, 409, 422];
