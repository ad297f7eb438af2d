/** US dollars by the price service's coin id; null for what it doesn't know. */
export type PriceOf = (coinId: string) => number | null;

export type Asset = { readonly symbol: string; readonly decimals: number };

/** What a symbol is worth: as much as a coin of the price service, or always so many US dollars. */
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
/** All others. */
const USUAL_WORTH = 25;

/** Amounts are whole numbers: prices are counted in parts of a dollar that are small enough for all. */
const PARTS = 1e12;
const BPS = 10_000;

/** Trades whatever has a price, and keeps a little of it. */
export class Market {
  /** While false it trades nothing. */
  isOpen = true;
  readonly #priceOf: PriceOf;
  readonly #costBps: number;
  #movedBps = 0;

  constructor(priceOf: PriceOf, costBps: number) {
    this.#priceOf = priceOf;
    this.#costBps = costBps;
  }

  /** From now on it pays so much more or less than before, in hundredths of a percent. */
  move(bps: number): void {
    this.#movedBps += bps;
  }

  /** What it pays for an amount, both in base units; null when it doesn't trade these two. */
  pay(sell: Asset, buy: Asset, amount: bigint): bigint | null {
    const [sold, bought] = this.#rate(sell, buy);
    return (this.isOpen && bought > 0n && (amount * sold) / bought) || null;
  }

  /** What has to be sold to be paid an amount. */
  costOf(sell: Asset, buy: Asset, amount: bigint): bigint | null {
    const [sold, bought] = this.#rate(sell, buy);
    return (this.isOpen && sold > 0n && (amount * bought + sold - 1n) / sold) || null;
  }

  /** So much of the one, in base units, is as good as so much of the other. */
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

/** The least that is paid under a tolerance. */
export const leastOf = (amount: bigint, slippageBps: number): bigint =>
  (amount * BigInt(BPS - slippageBps)) / BigInt(BPS);

/** What has to be expected so that an amount is the least. */
export const mostOf = (least: bigint, slippageBps: number): bigint =>
  (least * BigInt(BPS)) / BigInt(BPS - slippageBps) + 1n;
