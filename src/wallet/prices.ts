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
  /** Without a quote for the currency itself the table holds US dollars. */
  readonly isQuoted: boolean;
  /** When the last request failed, in ms; null after an answer. */
  readonly failedAt: number | null;
};

/** The price service's ids. Where a coin moved to a new one, the old one may give an old price. */
type PriceIds = readonly [id: string, oldId?: string];

/** For the own coins of EVM chains; null for one that isn't asked about. */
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
/** By symbol, tokens included. */
const COIN_IDS: Readonly<Record<string, PriceIds>> = {
  ...Object.fromEntries(
    Object.values(COINS).flatMap(({ symbol, priceId }) => (priceId ? [[symbol, [priceId]]] : [])),
  ),
  ...Object.fromEntries(
    Object.entries(EVM_COIN_IDS).flatMap(([symbol, ids]) => (ids ? [[symbol, ids]] : [])),
  ),
  WBTC: ['bitcoin'],
  LINK: ['chainlink'],
  UNI: ['uniswap'],
  SHIB: ['shiba-inu'],
};
/** Taken as one US dollar. */
const DOLLARS = ['USDC', 'USDT', 'DAI', 'USDC.E', 'USDE', 'PYUSD'];
const FRESH_MS = 60_000;
const NO_PRICES: PriceTable = {};

/** Prices of that age are named as the last known ones, unless new ones are on their way. */
const OLD_MS = 10 * 60_000;

/** By currency code: a switch back shows at once what was known. */
const entries = createStore<Readonly<Record<string, Entry>>>({});

export const subscribePrices = entries.subscribe;

/** The last answer in a currency; null before the first, empty when nobody knows what it is worth. */
export function getPrices(currency: string): PriceTable | null {
  const entry = entries.get()[currency];
  if (!entry) return null;
  return entry.isQuoted ? entry.table : NO_PRICES;
}

export const pricesFailedAt = (currency: string): number | null =>
  entries.get()[currency]?.failedAt ?? null;

/** The service has failed for so long that the prices may be others by now. */
export const arePricesOld = (currency: string): boolean => {
  const entry = entries.get()[currency];
  return !!entry && entry.failedAt !== null && msSince(entry.fetchedAt) > OLD_MS;
};

/** The last prices of an earlier run stand in until there are new ones. */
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

/** Prices in the display currency, at most a minute old unless the service fails. Never rejects. */
export async function fetchPrices(force = false): Promise<PriceTable> {
  const { code, cg } = getCurrencyInfo();
  const known = entries.get()[code];
  if (known && !force && msSince(known.fetchedAt) < FRESH_MS) return known.table;
  try {
    const answer = readPrices(await ask(cg), cg);
    keep(code, { ...answer, fetchedAt: Date.now(), failedAt: null });
    return answer.table;
  } catch {
    // Without prices the balances still show; the next call asks again.
    const last = entries.get()[code] ?? { table: NO_PRICES, fetchedAt: 0, isQuoted: true };
    keep(code, { ...last, failedAt: Date.now() });
    return last.table;
  }
}

/** 0 for what has no price. */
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

/** Only the price of ether is read in both currencies: it gives the rate for all others. */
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
