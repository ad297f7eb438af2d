import { HttpError } from '../../core/http.ts';
import { parseJson } from '../../core/parse.ts';
import { LedgerError } from '../ledger-error.ts';
import { whenFree } from './when-free.ts';

/**
 * Offers a transaction to one provider after the other until one gives its id. A node's refusal counts
 * for more than the silence of others; else the last failure is thrown.
 */
export function offerInTurn(rawHex: string, ...offers: readonly Offer[]): Promise<string> {
  const before = rounds.get(rawHex) ?? 0;
  rounds.set(rawHex, before + 1);
  const first = Math.floor(before / ROUNDS_EACH) % Math.max(offers.length, 1);
  return whenFree(() => offerOnce([...offers.slice(first), ...offers.slice(0, first)]));
}

type Offer = () => Promise<string>;

/**
 * By transaction, how often it was offered. Some take a payment and pass it on to nobody: what comes again
 * after that begins with the next one.
 */
const rounds = new Map<string, number>();
const ROUNDS_EACH = 2;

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
