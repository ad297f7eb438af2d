import { en } from '../../core/text.ts';
import { readServiceAnswer } from '../ask-service.ts';
import { ExchangeError } from '../exchange-error.ts';
import { askProxy } from './ask-proxy.ts';
import { isBase } from './quoted.ts';

/** How much REVIV, the app's own token, a payment buys. */
export type VendingQuote = {
  /** In base units. */
  readonly revivOut: string;
  readonly feeBps: number;
  /** Empty if the service doesn't tell it. */
  readonly payAmount: string;
};

const UNAVAILABLE = en('Vending quote unavailable');

/** `amount` is in whole units, as text. */
export async function fetchVendingQuote(
  payToken: string,
  amount: string,
  payer?: string,
): Promise<VendingQuote> {
  const limits = { timeoutMs: 12_000, retries: 0 };
  const answer = await askProxy('vending-quote', { payToken, amount, payer }, limits);
  const { revivOut, feeBps, payAmount } = readServiceAnswer(answer, UNAVAILABLE);
  const out = String(revivOut);
  if (!isBase(out)) throw new ExchangeError(UNAVAILABLE);
  return { revivOut: out, feeBps: Number(feeBps) || 0, payAmount: String(payAmount ?? '') };
}
