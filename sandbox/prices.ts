import type { Settings } from '../src/settings.ts';
import { createJsonHost, handlersOf, Refusal } from './host.ts';

/**
 * Prices in US dollars by the service's coin ids. Coins that have moved to a new id also keep the old one,
 * which gives no price (null) or an outdated one.
 */
const PRICES: Readonly<Record<string, number | null>> = {
  ethereum: 3000,
  binancecoin: 850,
  'matic-network': null,
  'polygon-ecosystem-token': 0.25,
  'avalanche-2': 24,
  mantle: 1.1,
  berachain: 7.5,
  'berachain-bera': 1.6,
  sonic: null,
  'sonic-3': 0.35,
  bitcoin: 90_000,
  chainlink: 18,
  uniswap: 9,
  'shiba-inu': 0.000012,
  solana: 180,
  'bitcoin-cash': 520,
  ripple: 2.4,
  tron: 0.31,
  stellar: 0.29,
  algorand: 0.2,
  tezos: 0.75,
  polkadot: 4.2,
  'the-open-network': 2.1,
  litecoin: 95,
  dogecoin: 0.2,
  sui: 2.8,
  monero: 330,
};

/**
 * How much of each currency equals one US dollar. Like the real service, it lacks some currencies, such as
 * the Egyptian pound.
 */
const RATES: Readonly<Record<string, number>> = {
  usd: 1,
  eur: 0.9,
  gbp: 0.77,
  cad: 1.38,
  aud: 1.52,
  jpy: 150,
  chf: 0.82,
  brl: 5.5,
  aed: 3.67,
  ars: 1400,
  clp: 950,
  cny: 7.1,
  cop: 4000,
  czk: 21.8,
  dkk: 6.7,
  hkd: 7.8,
  huf: 345,
  idr: 16_500,
  ils: 3.4,
  inr: 88,
  krw: 1420,
  mxn: 18.5,
  myr: 4.2,
  nok: 10.1,
  nzd: 1.74,
  php: 58,
  pln: 3.7,
  ron: 4.4,
  rub: 82,
  sar: 3.75,
  sek: 9.5,
  sgd: 1.29,
  thb: 32.5,
  try: 42,
  twd: 31,
  uah: 42,
  zar: 17.3,
};

/** The public price service. */
export function createPrices(settings: Settings) {
  const prices = new Map(Object.entries(PRICES));
  const host = createJsonHost(({ url }) => quoteAll(url, prices));
  return Object.assign(host, {
    handlers: handlersOf([settings.priceApi], [host]),
    priceOf: (coinId: string) => prices.get(coinId) ?? null,
    setPrice: (coinId: string, usd: number | null) => void prices.set(coinId, usd),
  });
}

function quoteAll(url: URL, prices: ReadonlyMap<string, number | null>) {
  if (url.pathname !== '/api/v3/simple/price') throw new Refusal(404, { error: 'Incorrect path' });
  const readList = (name: string) => url.searchParams.get(name)?.toLowerCase().split(',');
  const ids = readList('ids');
  const currencies = readList('vs_currencies');
  if (!ids || !currencies) {
    const missing = ids ? 'vs_currencies' : 'ids';
    throw new Refusal(422, { error: `Missing parameter ${missing}` });
  }
  const known = ids.filter((id) => prices.has(id));
  return Object.fromEntries(known.map((id) => [id, quote(prices.get(id) ?? null, currencies)]));
}

/** Currencies that the service doesn't know are missing from its answer, as unknown coins are. */
function quote(usd: number | null, currencies: readonly string[]): Record<string, number> {
  const prices: Record<string, number> = {};
  for (const code of currencies) {
    const rate = RATES[code];
    if (usd !== null && rate !== undefined) prices[code] = usd * rate;
  }
  return prices;
}
