import { fetchJson, fetchText, HttpError } from '../../core/http.ts';
import { msSince } from '../../core/ms-since.ts';
import { fieldsOf, isFilled, isRecord, parseJson } from '../../core/parse.ts';
import { schemeOf } from '../../platform/web-view/hosts.ts';
import { settings } from '../../settings.ts';
import { readServiceAnswer } from '../ask-service.ts';
import { ExchangeError } from '../exchange-error.ts';
import { PROXY } from '../proxy/ask-proxy.ts';
import { providerTicker } from './coins.ts';
import { type FiatOffer, flattenFiatOffers, mapFiatError, mostHelpful, toWords } from './offers.ts';
import type { Named } from './places.ts';

export type FiatCurrency = {
  /** Either "fiat" or "crypto". */
  readonly type: string;
  readonly ticker: string;
  readonly name: string;
};

/** The terms of a purchase or sale. */
export type FiatRequest = {
  readonly fiat: string;
  readonly crypto: string;
  /** The typed amount: money when buying, coins when selling. */
  readonly amount: string;
  readonly country: string;
  /** Only for the US. */
  readonly state?: string | undefined;
};

export type FiatBuyOrder = FiatRequest & {
  readonly walletAddress: string;
  /** The field `method` of an offer. */
  readonly paymentMethod: string;
};

export type FiatSellOrder = FiatRequest & {
  /** The address that gets the coins back if the sale fails. */
  readonly refundAddress: string;
  readonly paymentMethod: string;
};

const { buyOrigin, sellOrigin } = settings;
const HOUR_MS = 3_600_000;
const OFFER_LIMITS = { timeoutMs: 15_000, minSpacingMs: 1500 };

/** All coins and currencies that the buy service offers. */
export const fetchFiatCurrencies = keepFor(HOUR_MS, async () => {
  const limits = { timeoutMs: 12_000, retries: 1 };
  const answer = await ask(buyOrigin, { op: 'currencies' }, limits);
  return readList(answer, (each): FiatCurrency | null => {
    const { type, ticker, name } = fieldsOf(each);
    if (!isFilled(type) || !isFilled(ticker)) return null;
    return { type, ticker, name: isFilled(name) ? name : ticker };
  });
});

/** The countries in which coins can be sold. */
export const fetchSellCountries = keepFor(24 * HOUR_MS, async () => {
  const limits = { timeoutMs: 12_000, retries: 1 };
  const answer = await ask(sellOrigin, { op: 'countries' }, limits);
  return readList(answer, (each): Named | null => {
    const { code, name } = fieldsOf(each);
    return isFilled(code) ? [code.toUpperCase(), isFilled(name) ? name : code] : null;
  });
});

export function fetchFiatOffers(request: FiatRequest): Promise<readonly FiatOffer[]> {
  const { fiat, crypto, ...rest } = request;
  return askForOffers(buyOrigin, { op: 'offers', fiat, crypto: providerTicker(crypto), ...rest });
}

export function fetchSellOffers(request: FiatRequest): Promise<readonly FiatOffer[]> {
  const { crypto, fiat, ...rest } = request;
  return askForOffers(sellOrigin, { op: 'sell-offers', crypto, fiat, ...rest });
}

/**
 * Checks an address at the buy service; null if it couldn't be reached. The sell service has no such check.
 */
export async function validateFiatAddress(
  crypto: string,
  walletAddress: string,
): Promise<boolean | null> {
  const fields = { op: 'validate', crypto: providerTicker(crypto), walletAddress };
  try {
    const answer = await ask(buyOrigin, fields, { timeoutMs: 10_000 });
    return !isRecord(answer) || answer.result !== false;
  } catch {
    return null;
  }
}

/** Places the order. Returns the page on which the user pays. */
export function submitFiatBuy(order: FiatBuyOrder): Promise<string> {
  const { fiat, crypto, amount, country, state, walletAddress, paymentMethod } = order;
  const bought = { fiat, crypto: providerTicker(crypto), amount, country, state };
  return submit(buyOrigin, 'buy', { ...bought, walletAddress, paymentMethod });
}

/**
 * Places the order. Returns the page that asks for the user's bank details and names the address for his
 * coins.
 */
export function submitFiatSell(order: FiatSellOrder): Promise<string> {
  const { crypto, fiat, amount, country, state, refundAddress, paymentMethod } = order;
  const sold = { crypto, fiat, amount, country, state };
  return submit(sellOrigin, 'sell', { ...sold, refundAddress, paymentMethod });
}

/**
 * Tells the swap proxy that ether will arrive at a deposit address. False if the proxy hasn't accepted the
 * notice.
 */
export async function registerForwarderWatch(
  eoa: string,
  deposit: string,
  eth: string | number,
): Promise<boolean> {
  const notice = { ...postOf({ eoa, deposit, eth }), timeoutMs: 8000 };
  try {
    const path = '?action=forwarder-watch';
    const text = await fetchText({ ...notice, hosts: PROXY, path });
    // A web page comes from a captive portal, such as a hotel's login, and not from the proxy.
    if (text.trimStart().startsWith('<')) return false;
    const answer = parseJson(text);
    // The proxy sends some refusals with status 200.
    if (isRecord(answer)) readServiceAnswer(answer, 'not taken');
    return true;
  } catch {
    return false;
  }
}

type Fields = Readonly<Record<string, string | undefined>>;

/** Undefined fields are left out of the request. */
function ask(origin: string, fields: Fields, limits: object): Promise<unknown> {
  const query = Object.entries(fields).flatMap(([name, value]) =>
    value ? `${name}=${encodeURIComponent(value)}` : [],
  );
  return fetchJson({ ...limits, hosts: hostsOf(origin), path: `?${query.join('&')}` });
}

async function askForOffers(origin: string, fields: Fields): Promise<readonly FiatOffer[]> {
  const answer = await ask(origin, fields, OFFER_LIMITS).catch((cause) => {
    if (!(cause instanceof HttpError)) throw cause;
    throw new ExchangeError(mapFiatError(null, cause.status), { cause });
  });
  const offers = flattenFiatOffers(listOf(answer));
  if (offers.length > 0) return offers;
  throw new ExchangeError(mapFiatError(Array.isArray(answer) ? mostHelpful(answer) : answer));
}

async function submit(origin: string, op: string, order: object): Promise<string> {
  const request = { ...postOf(order), timeoutMs: 20_000 };
  const answer = await fetchJson({ ...request, hosts: hostsOf(origin), path: `?op=${op}` });
  const { redirectUrl, detail, offers } = fieldsOf(answer);
  if (isFilled(redirectUrl) && schemeOf(redirectUrl) === schemeOf(origin)) return redirectUrl;
  if (isFilled(detail)) throw new ExchangeError(toWords(detail));
  throw new ExchangeError(
    mapFiatError(Array.isArray(offers) ? (mostHelpful(offers) ?? offers[0]) : answer),
  );
}

const hostsOf = (origin: string) => [`${origin}/api/fiat`];

const postOf = (body: object) => ({
  method: 'POST',
  headers: { 'Content-Type': 'application/json' },
  body: JSON.stringify(body),
});

const listOf = (answer: unknown): readonly unknown[] => (Array.isArray(answer) ? answer : []);

/**
 * Reads the entries of a list, without damaged ones. Some errors arrive with status 200, as an empty list or
 * inside a list. They must not be cached, so a list without any readable entry throws.
 */
function readList<Item>(answer: unknown, read: (each: unknown) => Item | null): readonly Item[] {
  const items = listOf(answer)
    .map(read)
    .filter((item) => item !== null);
  if (items.length > 0) return items;
  throw new Error('fiat: no list in the answer');
}

/** Caches a successful answer for this time. A failure isn't cached, so the next call tries again. */
function keepFor<T>(lifetimeMs: number, fetch: () => Promise<T>): () => Promise<T> {
  let last: { readonly value: T; readonly readAt: number } | null = null;
  return async () => {
    if (last && msSince(last.readAt) < lifetimeMs) return last.value;
    const value = await fetch();
    last = { value, readAt: Date.now() };
    return value;
  };
}
