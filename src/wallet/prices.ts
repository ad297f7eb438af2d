import { COINS } from '../chains/coins.ts';
import { fetchJson } from '../core/http.ts';
import { msSince } from '../core/ms-since.ts';
import { isRecord, parseJson } from '../core/parse.ts';
import { createStore } from '../core/store.ts';
import { getCurrencyInfo } from '../i18n/currency.ts';
import { settings } from '../settings.ts';
import type { EvmCoinSymbol } from './evm-chains.ts';

/** Prices in the display currency, by asset symbol in upper case. */
export type PriceTable = Readonly<Record<string, number>>;

type Entry = {
  readonly table: PriceTable;
  readonly fetchedAt: number;
  /** False if the service has no quote for the currency: the table then holds US dollars. */
  readonly isQuoted: boolean;
  /** When the last request failed, in ms; null after a successful one. */
  readonly failedAt: number | null;
};

/**
 * The coin's ids at the price service. After a move to a new id, the old one may still give an outdated
 * price.
 */
type PriceIds = readonly [id: string, oldId?: string];

/** For the native coins of EVM chains. Null for a coin without a price. */
const EVM_COIN_IDS: Readonly<Record<EvmCoinSymbol, PriceIds | null>> = {
  ETH: ['ethereum'],
  CRO: null,
  BNB: ['binancecoin'],
  XDAI: null,
  POL: ['polygon-ecosystem-token', 'matic-network'],
  MON: null,
  S: ['sonic-3', 'sonic'],
  HYPE: null,
  METIS: null,
  MNT: ['mantle'],
  USDC: null,
  XPL: null,
  AVAX: ['avalanche-2'],
  BERA: ['berachain-bera', 'berachain'],
};
/** By symbol, including tokens. */
const COIN_IDS: Readonly<Record<string, PriceIds>> = {
  ...Object.fromEntries(
    Object.values(COINS).flatMap(({ symbol, priceId }) => (priceId ? [[symbol, [priceId]]] : [])),
  ),
  ...Object.fromEntries(
    Object.entries(EVM_COIN_IDS).flatMap(([symbol, ids]) => (ids ? [[symbol, ids]] : [])),
  ),
  WBTC: ['bitcoin'],
  CBBTC: ['bitcoin'],
  LINK: ['chainlink'],
  UNI: ['uniswap'],
  SHIB: ['shiba-inu'],
};
/** These stablecoins count as exactly one US dollar. */
const DOLLARS = ['USDC', 'USDT', 'DAI', 'USDC.E', 'USDE', 'PYUSD'];
const FRESH_MS = 60_000;
const NO_PRICES: PriceTable = {};

/** Prices older than this are marked as last known if the latest request failed. */
const OLD_MS = 10 * 60_000;

/** By currency code, so that switching back shows the known prices at once. */
const entries = createStore<Readonly<Record<string, Entry>>>({});

export const subscribePrices = entries.subscribe;

/** The last known prices in a currency. Null before the first answer, and empty if there are none. */
export function getPrices(currency: string): PriceTable | null {
  const entry = entries.get()[currency];
  if (!entry) return null;
  return entry.isQuoted ? entry.table : NO_PRICES;
}

export const pricesFailedAt = (currency: string): number | null =>
  entries.get()[currency]?.failedAt ?? null;

/** Whether the service has failed for so long that the prices may be outdated. */
export const arePricesOld = (currency: string): boolean => {
  const entry = entries.get()[currency];
  return !!entry && entry.failedAt !== null && msSince(entry.fetchedAt) > OLD_MS;
};

/** Loads the prices of an earlier run, which are used until new ones arrive. */
export function hydratePrices(text: string | null): void {
  const saved = parseJson(text);
  if (!isRecord(saved)) return;
  const sound = Object.entries(saved).flatMap(([code, entry]): [string, Entry][] => {
    if (!isRecord(entry) || !isTable(entry.table)) return [];
    const { table, fetchedAt, isQuoted } = entry;
    if (typeof fetchedAt !== 'number' || typeof isQuoted !== 'boolean') return [];
    return [[code, { table, fetchedAt, isQuoted, failedAt: null }]];
  });
  entries.set({ ...Object.fromEntries(sound), ...entries.get() });
}

export const pricesToJson = (): string =>
  JSON.stringify(
    Object.fromEntries(
      Object.entries(entries.get())
        .filter(([, { fetchedAt }]) => fetchedAt > 0)
        .map(([code, { table, fetchedAt, isQuoted }]) => [code, { table, fetchedAt, isQuoted }]),
    ),
  );

const isTable = (value: unknown): value is PriceTable =>
  isRecord(value) && Object.values(value).every((price) => typeof price === 'number' && price > 0);

/** Prices in the display currency, at most a minute old unless the service fails. It never rejects. */
export async function fetchPrices(force = false): Promise<PriceTable> {
  const { code, cg } = getCurrencyInfo();
  const known = entries.get()[code];
  if (known && !force && msSince(known.fetchedAt) < FRESH_MS) return known.table;
  try {
    const answer = readPrices(await ask(cg), cg);
    keep(code, { ...answer, fetchedAt: Date.now(), failedAt: null });
    return answer.table;
  } catch {
    // Balances are shown without prices, too. The next call asks again.
    const last = entries.get()[code] ?? { table: NO_PRICES, fetchedAt: 0, isQuoted: true };
    keep(code, { ...last, failedAt: Date.now() });
    return last.table;
  }
}

/** The price of a symbol; 0 if there is none. */
export const priceUsd = (symbol: string, table: PriceTable): number =>
  table[symbol.toUpperCase()] ?? 0;

const keep = (code: string, entry: Entry): void => entries.set({ ...entries.get(), [code]: entry });

function ask(currency: string): Promise<unknown> {
  const ids = [...new Set(Object.values(COIN_IDS).flat())].join(',');
  const currencies = currency === 'usd' ? 'usd' : `usd,${currency}`;
  return fetchJson({
    hosts: [settings.priceApi],
    path: `/api/v3/simple/price?ids=${ids}&vs_currencies=${currencies}`,
    timeoutMs: 8000,
    retries: 1,
  });
}

/** Only ether is quoted in US dollars and in the display currency. Its two prices give the exchange rate. */
function readPrices(answer: unknown, currency: string): Pick<Entry, 'table' | 'isQuoted'> {
  if (!isRecord(answer)) throw new Error('prices: no answer');
  const priceOf = (id: string, code = 'usd') => {
    const quote = answer[id];
    const price = isRecord(quote) ? quote[code] : null;
    return typeof price === 'number' && price > 0 ? price : null;
  };
  const ether = priceOf('ethereum');
  const local = priceOf('ethereum', currency);
  const isQuoted = currency === 'usd' || (ether !== null && local !== null);
  const rate = ether !== null && local !== null ? local / ether : 1;
  const table: Record<string, number> = {};
  for (const [symbol, [id, oldId]] of Object.entries(COIN_IDS)) {
    const usd = priceOf(id) ?? (oldId === undefined ? null : priceOf(oldId));
    if (usd !== null) table[symbol] = usd * rate;
  }
  if (Object.keys(table).length === 0) throw new Error('prices: none');
  for (const symbol of DOLLARS) table[symbol] = rate;
  return { table, isQuoted };
}
