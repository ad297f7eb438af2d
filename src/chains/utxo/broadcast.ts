import { HttpError } from '../../core/http.ts';
import { parseJson } from '../../core/parse.ts';
import { LedgerError } from '../ledger-error.ts';
import { whenFree } from './when-free.ts';

/**
 * Broadcasts a transaction to one provider after the other until one returns its id. If all fail, a refusal
 * by a node is thrown, or else the last error.
 */
export function offerInTurn(rawHex: string, ...offers: readonly Offer[]): Promise<string> {
  const before = rounds.get(rawHex) ?? 0;
  rounds.set(rawHex, before + 1);
  const first = Math.floor(before / ROUNDS_EACH) % Math.max(offers.length, 1);
  return whenFree(() => offerOnce([...offers.slice(first), ...offers.slice(0, first)]));
}

type Offer = () => Promise<string>;

/**
 * How often each transaction was broadcast. Some providers accept a transaction without passing it on, so
 * after two rounds the next provider is the first one.
 */
const rounds = new Map<string, number>();
const ROUNDS_EACH = 2;

/** The code of a refusal if another provider didn't answer. That provider's node may have the transaction. */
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

/** The node's own reason, without the text that the explorer adds. */
function readRefusal(error: unknown): string | null {
  if (!(error instanceof HttpError) || !REFUSED.includes(error.status)) return null;
  // HTML comes from a server in front of the node.
  if (error.body.trimStart().startsWith('<')) return null;
  const [, words] = /"(?:message|error)"\s*:\s*("(?:[^"\\]|\\.)+")/.exec(error.body) ?? [];
  const reason = parseJson(words ?? null);
  return typeof reason === 'string' ? reason : error.body.trim();
}

/** The HTTP statuses with which explorers pass on a refusal by their node. */
const REFUSED = [400, 409, 422];
