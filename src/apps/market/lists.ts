/*
 * Loads the market's three lists and turns each answer into entries with known fields. Each fetch
 * function passes its own parser to `fetchList`, which gives an empty list if the request fails.
 * The parsers treat the answer as unknown data: a damaged entry is dropped alone, and an answer of
 * the wrong shape gives an empty list, so callers needn't handle errors for either.
 */
import { fetchJson } from '../../core/http.ts';
import { isFilled, isRecord, parseJson } from '../../core/parse.ts';
import { toPlainText } from '../../core/plain-text.ts';
import { settings } from '../../settings.ts';
import { findEtransferAsset } from '../../wallet/etransfer-assets.ts';
import { normalizeCheckoutUrl } from './payment-link.ts';

/** A merchant's product with its payment link. */
export type CatalogItem = {
  readonly id: string;
  readonly title: string;
  /**
   * May be empty; `parseCatalog` keeps products without a usable price.
   */
  readonly price: string;
  readonly currency: string;
  readonly merchant: string;
  readonly domain: string;
  readonly url: string;
};

/** A service that is paid by e-transfer. */
export type ServiceItem = {
  readonly id: string;
  readonly title: string;
  /**
   * Plain digits with an optional fraction, such as "5" or "5.00".
   */
  readonly price: string;
  /** A key of `ETRANSFER_ASSETS`. */
  readonly currency: string;
  /** The provider's e-mail address. */
  readonly contact: string;
  readonly provider: string;
};

/** A merchant on the map. */
export type TellerEntry = {
  readonly handle: string;
  readonly name: string;
  readonly city: string;
  readonly country: string;
  /** The codes of the coins that the merchant accepts, in lower case. */
  readonly coins: readonly string[];
  readonly online: boolean;
};

type Fields = Readonly<Record<string, unknown>>;

export const fetchCatalog = (): Promise<readonly CatalogItem[]> =>
  fetchList(settings.payOrigin, '/agents/v1/market.php?limit=100', parseCatalog);
export const fetchServices = (): Promise<readonly ServiceItem[]> =>
  fetchList(settings.payOrigin, '/agents/v1/services.php?limit=100', parseServices);
export const fetchDirectory = (): Promise<readonly TellerEntry[]> =>
  fetchList(settings.mapOrigin, '/api.php?fn=directory', parseDirectory);

/** Loads a list. It is empty if the request fails. */
async function fetchList<Item>(
  host: string,
  path: string,
  parse: (answer: unknown) => readonly Item[],
): Promise<readonly Item[]> {
  // Without an origin, the list is empty and no request is made.
  if (host === '') return [];
  // The second handler covers only a failed request. An error thrown inside `parse` would still
  // reject the promise, so the parsers must cope with any answer.
  return fetchJson({ hosts: [host], path, timeoutMs: 8000, retries: 1 }).then(parse, () => []);
}

/**
 * A product without a title takes its slug, or its id if the slug isn't a text.
 */
export const parseCatalog = (answer: unknown): readonly CatalogItem[] =>
  itemsOf(answer).flatMap((item) => {
    const { id, title, slug, url } = item;
    // The link is only checked here and kept as received; `fetchCheckoutManifest` normalizes it
    // again before loading.
    if (!isFilled(id) || !isFilled(url) || !normalizeCheckoutUrl(url)) return [];
    return {
      id,
      title: toText(title) || (typeof slug === 'string' ? toText(slug) : id),
      price: toPrice(item.price),
      currency: toText(item.currency),
      merchant: toText(item.merchant),
      domain: toText(item.domain),
      url,
    };
  });

/** Only services whose asset can be sent by e-transfer. */
export const parseServices = (answer: unknown): readonly ServiceItem[] =>
  itemsOf(answer).flatMap((item) => {
    const { id, title } = item;
    const [price, currency] = [toPrice(item.price), toText(item.currency)];
    const contact = toText(item.contact).trim();
    // The pattern refuses "-5", ".5", "5." and "1e3".
    if (!isFilled(id) || !contact.includes('@') || !/^\d+(\.\d+)?$/.test(price)) return [];
    if (!findEtransferAsset(currency)) return [];
    const provider = toText(item.provider);
    return { id, title: toText(title) || id, price, currency, contact, provider };
  });

export function parseDirectory(answer: unknown): readonly TellerEntry[] {
  // The directory has its entries at the top level, unlike the other lists, which have them in
  // `response.items`.
  const tellers = isRecord(answer) && Array.isArray(answer.tellers) ? answer.tellers : [];
  return tellers.filter(isRecord).flatMap((entry) => {
    const { handle, display_name, online } = entry;
    if (!isFilled(handle)) return [];
    return {
      handle,
      name: toText(display_name) || toPlainText(handle),
      city: toText(entry.city),
      country: toText(entry.country),
      coins: parseCoins(entry.coins_json),
      online: online === '1' || online === 1 || online === true,
    };
  });
}

/** Accepts an array, or an array as JSON text. */
function parseCoins(value: unknown): readonly string[] {
  // A text that isn't valid JSON ends as no coins, and the merchant is kept.
  const coins = typeof value === 'string' ? parseJson(value) : value;
  if (!Array.isArray(coins)) return [];
  return coins.filter((coin) => typeof coin === 'string').map((coin) => coin.toLowerCase());
}

function itemsOf(answer: unknown): readonly Fields[] {
  const response = isRecord(answer) ? answer.response : null;
  return isRecord(response) && Array.isArray(response.items) ? response.items.filter(isRecord) : [];
}

const toText = (value: unknown): string => (typeof value === 'string' ? toPlainText(value) : '');
/**
 * Tiny numbers turn into exponents: 0.0000001 becomes "1e-7", which `parseServices` then drops.
 */
const toPrice = (value: unknown): string =>
  typeof value === 'number' ? String(value) : toText(value);
