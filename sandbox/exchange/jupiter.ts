/*
 * Answers quote and swap requests as Jupiter's API would, with prices from a simulated market and
 * transactions for the sandbox's Solana ledger. A quote stores nothing: the client sends it back,
 * and the swap reads its terms and minimum from there, prices the trade again and has the
 * transaction built. Each built swap leaves a check behind, which runs at once and after each
 * price move and empties the market's paying account if the promise no longer holds. Tests steer
 * this through the price and a queue of attacks.
 */
import { fieldsOf, parseJson } from '../../src/core/parse.ts';
import type { Settings } from '../../src/settings.ts';
import { handlersOf, Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import { TOKENS, tokenAccount } from '../solana/accounts.ts';
import type { SolanaChain } from '../solana/chain.ts';
import { buildSwap, type Trick } from './jupiter-swap.ts';
import { leastOf, Market, type PriceOf } from './market.ts';
import { FEE_RECIPIENT } from './proxy.ts';
import { createQuoteHost } from './quote-host.ts';
import { MARKET } from './swap-program.ts';

type Fields = Readonly<Record<string, unknown>>;

const COST_BPS = 10;
const MOST_PER_MINUTE = 30;

/** Simulates Jupiter's API and a market on the Solana ledger. */
export function createJupiter(settings: Settings, solana: SolanaChain, priceOf: PriceOf) {
  const market = new Market(priceOf, COST_BPS);
  // First in, first out: each built swap takes one entry, and an empty queue gives an honest
  // transaction.
  const tricks: Trick[] = [];
  /**
   * Each function checks one offer, and withdraws it if the market now pays less than the promised minimum.
   */
  const offers: (() => void)[] = [];
  const askedAt = new Map<string, readonly number[]>();

  /** The rate limit counts each phone separately. */
  function limit({ request }: Exchange): void {
    // Requests without an `Origin` header share one count.
    const phone = request.headers.origin ?? '';
    const recent = (askedAt.get(phone) ?? []).filter((atMs) => Date.now() - atMs < 60_000);
    // Refused requests are recorded too, so a client that keeps asking stays blocked. With 30
    // requests in the last minute, the next one is refused.
    askedAt.set(phone, [...recent, Date.now()]);
    // The gateway's error has `code` and `message`. The service's own errors have `error`.
    if (recent.length >= MOST_PER_MINUTE) {
      throw new Refusal(429, { code: 429, message: 'Too many requests' });
    }
  }

  // Null if a token is unknown or the market pays nothing. The fee is rounded down: 1,000,001 at
  // 50 basis points gives a fee of 5000 and 995,001 for the user.
  function price({ inputMint, outputMint, amount, feeBps }: Terms) {
    const [sell, buy] = [TOKENS.get(inputMint), TOKENS.get(outputMint)];
    const out = sell && buy && market.pay(sell, buy, amount);
    if (!out) return null;
    const fee = (out * BigInt(feeBps)) / 10_000n;
    return { paid: out - fee, fee };
  }

  function quote(query: Fields) {
    const terms = readTerms(query, query.amount, query.platformFeeBps);
    const { inputMint, outputMint, amount, slippageBps, feeBps } = terms;
    const now = price(terms) ?? refuse(400, 'Could not find any route');
    // Amounts travel as text, because JSON cannot carry a bigint.
    const inAmount = String(amount);
    const outAmount = String(now.paid);
    return {
      ...{ inputMint, inAmount, outputMint, outAmount, slippageBps },
      otherAmountThreshold: String(leastOf(now.paid, slippageBps)),
      swapMode: 'ExactIn',
      platformFee: feeBps > 0 ? { amount: String(now.fee), feeBps } : null,
      priceImpactPct: '0.01',
      routePlan: [
        {
          swapInfo: { ammKey: MARKET, label: 'Orca', inputMint, outputMint, inAmount, outAmount },
          percent: 100,
        },
      ],
      contextSlot: solana.height,
    };
  }

  async function swap(body: string) {
    const { quoteResponse, userPublicKey: user, feeAccount = null } = fieldsOf(parseJson(body));
    // The exact text of the real server.
    if (typeof user !== 'string') {
      return refuse(422, 'Failed to deserialize the JSON body: missing field `userPublicKey`');
    }
    const quoted = fieldsOf(quoteResponse);
    const { feeBps = 0 } = fieldsOf(quoted.platformFee);
    // The sold amount is called `inAmount` in a quote, but `amount` in a query.
    const terms = readTerms(quoted, quoted.inAmount, feeBps);
    // A fee and its account must come together: 50 basis points without an account are refused,
    // and so is an account with no fee.
    if (terms.feeBps > 0 !== (feeAccount !== null)) return refuse(400, 'Invalid fee account');
    // The transaction creates only the user's token accounts, so the fee account must exist
    // beforehand. An existing one keeps its balance.
    if (solana.tokens(FEE_RECIPIENT, terms.outputMint) === null) {
      solana.setTokens(FEE_RECIPIENT, terms.outputMint, 0n);
    }
    // The current price sets the payment. The quote only sets the minimum below.
    const now = price(terms) ?? refuse(400, 'Could not find any route');
    const order = { ...terms, ...now, user, feeAccount: feeAccount as string | null };
    const { offer, ...built } = await buildSwap(solana, order, tricks.shift());
    const least = BigInt(String(quoted.otherAmountThreshold));
    // With a minimum of 99,500, a price that gives 99,600 keeps the offer and one that gives
    // 99,400 empties it, so the market's transfer fails. This is final: a later recovery doesn't
    // refill the account.
    const check = () => {
      const isKept = (price(terms)?.paid ?? 0n) >= least;
      if (!isKept) solana.put(offer, tokenAccount(MARKET, terms.outputMint, 0n));
    };
    // The price may have moved since the quote, so the promise is tested before the user gets the
    // transaction.
    check();
    offers.push(check);
    return { swapTransaction: built.transaction, lastValidBlockHeight: built.lastValidBlockHeight };
  }

  const host = createQuoteHost({
    kindOf: ({ url }) => /^\/swap\/v1\/(\w+)$/.exec(url.pathname)?.[1] ?? '',
    answer(kind, exchange) {
      const { request, url, body } = exchange;
      // Comes before the routing, so requests for unknown paths count as well.
      limit(exchange);
      if (kind === 'quote' && request.method === 'GET') {
        return quote(Object.fromEntries(url.searchParams));
      }
      if (kind === 'swap' && request.method === 'POST') return swap(body);
      return refuse(404, 'Not found');
    },
  });
  return Object.assign(host, {
    handlers: handlersOf([settings.jupiterApi], [host]),
    market,
    /** Moves the price, also for transactions that users have already received but not sent. */
    move(bps: number): void {
      // The market moves first, because the checks read its new price.
      market.move(bps);
      for (const check of offers) check();
    },
    /** Hides an attack in the next transaction. */
    onNextSwap: (trick: Trick) => void tricks.push(trick),
  });
}

type Terms = {
  readonly inputMint: string;
  readonly outputMint: string;
  readonly amount: bigint;
  readonly slippageBps: number;
  readonly feeBps: number;
};

/**
 * Accepts only digits, so `-5`, `1.5` and a missing slippage are refused. A missing fee counts as
 * 0.
 */
function readTerms({ inputMint, outputMint, slippageBps }: Fields, amount: unknown, fee: unknown) {
  const numbers = [amount, slippageBps, fee ?? 0].map(String);
  const isWhole = numbers.every((text) => /^\d+$/.test(text));
  if (!isWhole || typeof inputMint !== 'string' || typeof outputMint !== 'string') {
    return refuse(400, 'Query parameters are invalid');
  }
  const [base = '', slippage, feeBps] = numbers;
  return {
    ...{ inputMint, outputMint, amount: BigInt(base) },
    ...{ slippageBps: Number(slippage), feeBps: Number(feeBps) },
  };
}

/**
 * The return type `never` lets callers write `?? refuse(...)` and go on with a value that isn't
 * null.
 */
function refuse(status: number, error: string): never {
  throw new Refusal(status, { error });
}
