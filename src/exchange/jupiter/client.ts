import { isFilled, isRecord } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import { createTurns } from '../../core/turns.ts';
import { settings } from '../../settings.ts';
import { askService, readServiceAnswer } from '../ask-service.ts';
import { ExchangeError } from '../exchange-error.ts';
import { isBase } from '../proxy/quoted.ts';

/** All amounts are in base units. */
export type JupiterQuote = {
  /** The unchanged answer, which the service needs to build the swap. */
  readonly raw: unknown;
  readonly sellAmount: string;
  readonly buyAmount: string;
  /** If less arrives, the swap fails as a whole. */
  readonly minBuyAmount: string;
  /** The markets that the trade uses. */
  readonly venues: readonly string[];
  /** A fraction of 1, although the service's name for it says percent. */
  readonly priceImpactPct?: string;
};

type JupiterOrder = {
  readonly inputMint: string;
  readonly outputMint: string;
  readonly amount: string;
  readonly slippageBps?: number;
  readonly platformFeeBps?: number;
};

const HOSTS = [settings.jupiterApi];
/** Without an API key the service allows 30 requests a minute. */
const waitForTurn = createTurns(2000);
const NO_QUOTE = en('Solana route query failed');
const NO_SWAP = en('Solana swap build failed');

/** With `isWanted` the quote is only an estimate, and other requests go first. */
export async function quoteJupiter(
  { inputMint, outputMint, amount, slippageBps = 50, platformFeeBps = 0 }: JupiterOrder,
  isWanted?: () => boolean,
): Promise<JupiterQuote> {
  await waitForTurn(isWanted ? 'long' : 'asked', isWanted);
  const order = `inputMint=${inputMint}&outputMint=${outputMint}&amount=${amount}`;
  const fee = platformFeeBps > 0 ? `&platformFeeBps=${platformFeeBps}` : '';
  const path = `/swap/v1/quote?${order}&slippageBps=${slippageBps}${fee}`;
  const answer = await askService({ hosts: HOSTS, path, timeoutMs: 12_000, retries: 1 });
  return readQuote(readFull(answer, 'outAmount', NO_QUOTE), amount);
}

/** Returns the transaction in base64, complete but for the user's signature. */
export async function buildJupiterSwap(
  quoteResponse: unknown,
  address: string,
  feeAccount: string | null,
): Promise<string> {
  await waitForTurn('asked');
  const order = {
    quoteResponse,
    userPublicKey: address,
    userAccount: address,
    // Otherwise the fee would be calculated for the maximum of work, and validators would prefer other
    // transactions.
    dynamicComputeUnitLimit: true,
  };
  const answer = await askService({
    hosts: HOSTS,
    path: '/swap/v1/swap',
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ ...order, ...(feeAccount && { feeAccount }) }),
    timeoutMs: 15_000,
  });
  return String(readFull(answer, 'swapTransaction', NO_SWAP).swapTransaction);
}

/** Returns the answer if it has this field. The service's gateway sends refusals in a format of its own. */
function readFull(answer: unknown, field: string, otherwise: string) {
  const fields = readServiceAnswer(answer, otherwise);
  if (isFilled(fields[field])) return fields;
  throw new ExchangeError(isFilled(fields.message) ? fields.message : otherwise);
}

function readQuote(raw: Readonly<Record<string, unknown>>, amount: string): JupiterQuote {
  const { inAmount = amount, outAmount, otherAmountThreshold = outAmount } = raw;
  const { routePlan, priceImpactPct } = raw;
  if (!isBase(inAmount) || !isBase(outAmount) || !isBase(otherAmountThreshold)) {
    throw new ExchangeError(NO_QUOTE);
  }
  const steps: readonly unknown[] = Array.isArray(routePlan) ? routePlan : [];
  const hasImpact = isFilled(priceImpactPct) || typeof priceImpactPct === 'number';
  const isNumber = hasImpact && Number.isFinite(Number(priceImpactPct));
  return {
    raw,
    sellAmount: inAmount,
    buyAmount: outAmount,
    minBuyAmount: otherAmountThreshold,
    venues: steps.map(labelOf).filter(isFilled),
    ...(isNumber && { priceImpactPct: String(priceImpactPct) }),
  };
}

function labelOf(step: unknown): unknown {
  const info = isRecord(step) ? step.swapInfo : null;
  return isRecord(info) ? info.label : null;
}
