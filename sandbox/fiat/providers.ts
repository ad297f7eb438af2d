import type { TradedCoin } from './coins.ts';

/** A customer's request to buy or sell coins. */
export type Wish = {
  readonly fiat: string;
  readonly crypto: string;
  /** The amount: money when buying, coins when selling. */
  readonly amount: string;
  readonly country: string;
  readonly state: string | undefined;
};

type Provider = {
  readonly code: string;
  /** The payment methods by code, with their names and fees in hundredths of a percent. */
  readonly methods: Readonly<Record<string, readonly [name: string, feeBps: number]>>;
  /** The smallest and the largest amount, in US dollars. */
  readonly least: number;
  readonly most: number;
  readonly fiats: readonly string[];
  readonly refusedCountries: readonly string[];
  readonly refusedStates: readonly string[];
};

/** The part of the market price that a customer gets. */
const KEPT = 0.992;
const LOWEST_FEE_BPS = 120;
const BPS = 10_000;

const PROVIDERS: readonly Provider[] = [
  {
    code: 'harbour',
    methods: { card: ['Credit or debit card', 390], wallet: ['Phone wallet', 350] },
    least: 20,
    most: 2000,
    fiats: ['USD', 'EUR', 'GBP', 'CAD', 'AUD', 'CHF', 'BRL'],
    refusedCountries: ['NG', 'PK', 'EG'],
    refusedStates: ['NY', 'HI'],
  },
  {
    code: 'oakbank',
    methods: { bank: ['Bank transfer', LOWEST_FEE_BPS] },
    least: 50,
    most: 20_000,
    fiats: ['USD', 'EUR', 'GBP', 'CHF'],
    refusedCountries: ['NG', 'PK', 'VN', 'CO'],
    refusedStates: ['HI'],
  },
  {
    code: 'corner',
    methods: { counter: ['Card at a counter', 590] },
    least: 10,
    most: 500,
    fiats: ['USD', 'EUR'],
    refusedCountries: ['NG', 'PK', 'IN'],
    refusedStates: ['HI', 'LA'],
  },
];

/** The currencies with their names and how much of each equals one US dollar. No provider accepts yen. */
export const CURRENCIES: Readonly<Record<string, readonly [name: string, perUsd: number]>> = {
  USD: ['US Dollar', 1],
  EUR: ['Euro', 0.9],
  GBP: ['Pound Sterling', 0.77],
  CAD: ['Canadian Dollar', 1.38],
  AUD: ['Australian Dollar', 1.52],
  CHF: ['Swiss Franc', 0.82],
  BRL: ['Brazilian Real', 5.5],
  JPY: ['Japanese Yen', 150],
};

/** The offers of a provider, or the reason why it makes none. */
export type ProviderAnswer = {
  readonly providerCode?: string;
  readonly errorType?: string;
  readonly errorDetails?: readonly object[];
  readonly paymentMethodOffer?: readonly {
    readonly method: string;
    readonly methodName: string;
    readonly fee: string;
    readonly amountExpectedTo: string;
    readonly metaData: { readonly labels: readonly string[] };
  }[];
};

type Terms = { readonly fee: number; readonly gain: string };

/** The answers of all providers to a buyer. */
export function answerBuyer(wish: Wish, coin: TradedCoin) {
  const paid = Number(wish.amount);
  return answerAll(wish, paid / rateOf(wish.fiat), (feeBps) => {
    const fee = (paid * feeBps) / BPS;
    const usd = ((paid - fee) / rateOf(wish.fiat)) * KEPT;
    return { fee, gain: (usd / coin.usd()).toFixed(Math.min(coin.decimals, 8)) };
  });
}

/** The answers of all providers to a seller. */
export function answerSeller(wish: Wish, coin: TradedCoin) {
  const usd = Number(wish.amount) * coin.usd();
  return answerAll(wish, usd, (feeBps) => {
    const money = usd * rateOf(wish.fiat) * KEPT;
    const fee = (money * feeBps) / BPS;
    return { fee, gain: (money - fee).toFixed(2) };
  });
}

const rateOf = (fiat: string): number => CURRENCIES[fiat]?.[1] ?? 1;

const answerAll = (
  wish: Wish,
  usd: number,
  termsFor: (feeBps: number) => Terms,
): readonly ProviderAnswer[] =>
  PROVIDERS.map(({ code: providerCode, methods, ...limits }) => {
    const refusal = refuse(limits, wish, usd);
    if (refusal) return { providerCode, ...refusal };
    const paymentMethodOffer = Object.entries(methods).map(([method, [methodName, feeBps]]) => {
      const { fee, gain } = termsFor(feeBps);
      const labels = feeBps === LOWEST_FEE_BPS ? ['optimal'] : [];
      const terms = { fee: fee.toFixed(2), amountExpectedTo: gain };
      return { method, methodName, ...terms, metaData: { labels } };
    });
    return { providerCode, paymentMethodOffer };
  });

function refuse(
  limits: Omit<Provider, 'code' | 'methods'>,
  { fiat, country, state = '' }: Wish,
  usd: number,
): ProviderAnswer | null {
  const { least, most, fiats, refusedCountries, refusedStates } = limits;
  if (refusedCountries.includes(country)) return { errorType: 'country' };
  if (refusedStates.includes(state)) return { errorType: 'state' };
  if (!fiats.includes(fiat)) return { errorType: 'currency' };
  if (usd >= least && usd <= most) return null;
  const [cause, limit] = usd < least ? ['min', least] : ['max', most];
  const value = Math.round(Number(limit) * rateOf(fiat));
  return { errorType: 'limits', errorDetails: [{ cause, value }] };
}
