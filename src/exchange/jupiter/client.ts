import { isFilled, isRecord } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import { createTurns } from '../../core/turns.ts';
import { settings } from '../../settings.ts';
import { askService, readAnswer } from '../ask-service.ts';
import { ExchangeError } from '../exchange-error.ts';
import { isBase } from '../proxy/quoted.ts';

/** Amounts are in base units. */
export type JupiterQuote = {
  /** As it came: the swap is built from it. */
  readonly raw: unknown;
  readonly sellAmount: string;
  readonly buyAmount: string;
  /** What arrives at least, or the swap is undone. */
  readonly minBuyAmount: string;
  /** The markets that it goes through. */
  readonly venues: readonly string[];
  /** As the service writes it: a share of 1, whatever its name says. */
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
/** Without a key the service takes 30 requests a minute. */
const waitForTurn = createTurns(2000);
const NO_QUOTE = en('Solana route query failed');
const NO_SWAP = en('Solana swap build failed');

/** `isWanted` makes it an estimate, which others go ahead of. */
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

/** A transaction that only lacks the user's signature, in base64. */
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
    // Else the fee is for far more work than the swap is, and validators take better paid ones first.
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

/** An answer with this field. The gateway in front of the service refuses in a form of its own: a mere message. */
function readFull(answer: unknown, field: string, otherwise: string) {
  const fields = readAnswer(answer, otherwise);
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
