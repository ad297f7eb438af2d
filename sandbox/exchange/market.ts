/** The price in US dollars, by the price service's coin ID. Null for unknown coins. */
export type PriceOf = (coinId: string) => number | null;

export type Asset = { readonly symbol: string; readonly decimals: number };

/** The price of each symbol: a coin ID of the price service, or a fixed amount of US dollars. */
const WORTHS: Readonly<Record<string, string | number>> = {
  ETH: 'ethereum',
  WETH: 'ethereum',
  STETH: 'ethereum',
  BNB: 'binancecoin',
  POL: 'polygon-ecosystem-token',
  AVAX: 'avalanche-2',
  MNT: 'mantle',
  BERA: 'berachain-bera',
  S: 'sonic-3',
  SOL: 'solana',
  WSOL: 'solana',
  WBTC: 'bitcoin',
  CBBTC: 'bitcoin',
  LINK: 'chainlink',
  UNI: 'uniswap',
  USDC: 1,
  'USDC.E': 1,
  USDT: 1,
  DAI: 1,
  PYUSD: 1,
  XDAI: 1,
  REVIV: 0.02,
};
/** The price of all other symbols, in US dollars. */
const USUAL_WORTH = 25;

/** Prices are whole numbers in units of 1/PARTS dollar, which is small enough for the cheapest token. */
const PARTS = 1e12;
const BPS = 10_000;

/** Trades everything that has a price, and keeps a small fee. */
export class Market {
  /** If false, the market refuses all trades. */
  isOpen = true;
  readonly #priceOf: PriceOf;
  readonly #costBps: number;
  #movedBps = 0;

  constructor(priceOf: PriceOf, costBps: number) {
    this.#priceOf = priceOf;
    this.#costBps = costBps;
  }

  /** Raises or lowers all later payouts by this many basis points. */
  move(bps: number): void {
    this.#movedBps += bps;
  }

  /** The payout for a sold amount, both in base units. Null if the market doesn't trade this pair. */
  pay(sell: Asset, buy: Asset, amount: bigint): bigint | null {
    const [sold, bought] = this.#rate(sell, buy);
    return (this.isOpen && bought > 0n && (amount * sold) / bought) || null;
  }

  /**
   * The amount to sell for a wanted payout, both in base units. Null if the market doesn't trade this pair.
   */
  costOf(sell: Asset, buy: Asset, amount: bigint): bigint | null {
    const [sold, bought] = this.#rate(sell, buy);
    return (this.isOpen && sold > 0n && (amount * bought + sold - 1n) / sold) || null;
  }

  /** The exchange rate as a fraction, for amounts in base units. */
  #rate(sell: Asset, buy: Asset): readonly [bigint, bigint] {
    const share = BigInt(BPS - this.#costBps + this.#movedBps);
    return [
      this.#worthOf(sell) * share * 10n ** BigInt(buy.decimals),
      this.#worthOf(buy) * BigInt(BPS) * 10n ** BigInt(sell.decimals),
    ];
  }

  #worthOf({ symbol }: Asset): bigint {
    const worth = WORTHS[symbol.toUpperCase()] ?? USUAL_WORTH;
    const usd = typeof worth === 'string' ? this.#priceOf(worth) : worth;
    return BigInt(Math.round((usd ?? 0) * PARTS));
  }
}

/** The minimum payout for an expected one and a slippage tolerance. */
export const leastOf = (amount: bigint, slippageBps: number): bigint =>
  (amount * BigInt(BPS - slippageBps)) / BigInt(BPS);

/** The expected payout for a minimum and a slippage tolerance. */
export const mostOf = (least: bigint, slippageBps: number): bigint =>
  (least * BigInt(BPS)) / BigInt(BPS - slippageBps) + 1n;
