import { randomBytes } from 'node:crypto';
import { fieldsOf, parseJson } from '../../src/core/parse.ts';
import { createQuoteHost } from '../exchange/quote-host.ts';
import { Refusal } from '../host.ts';
import { type Exchange, type Handler, sendText } from '../server.ts';
import type { TradedCoin } from './coins.ts';
import { type Fields, readFields, readWish } from './fields.ts';
import type { ProviderAnswer, Wish } from './providers.ts';

/** An order that a provider carries out on its own page. */
export type Order = Wish & {
  /** The buyer's address for the coins, or the seller's address for a refund. */
  readonly address: string;
  readonly paymentMethod: string;
  /** The amount that the customer gets. */
  readonly gain: string;
};

/** The page of an order, with the action of its button. */
export type OrderPage = {
  readonly draw: () => string;
  readonly press?: (exchange: Exchange) => void | Promise<void>;
};

type Query = { readonly keys: readonly string[]; readonly answer: (fields: Fields) => unknown };

type Options = {
  readonly origin: string;
  readonly coins: ReadonlyMap<string, TradedCoin>;
  readonly queries: Readonly<Record<string, Query>>;
  /** The names of the service's operations for offers and orders, and of the address field in an order. */
  readonly names: { readonly offers: string; readonly order: string; readonly address: string };
  readonly answerAll: (wish: Wish, coin: TradedCoin) => readonly ProviderAnswer[];
  readonly open: (order: Order, coin: TradedCoin) => OrderPage;
  /** Serves the other pages of the host. */
  readonly otherwise?: Handler | undefined;
};

const WISH = ['fiat', 'crypto', 'amount', 'country', 'state?'];
const PAGES = '/order/';

/** A service that compares the providers' offers and forwards orders to them. */
export function createDesk({ origin, coins, names, answerAll, open, ...options }: Options) {
  const orders: Order[] = [];
  const pages = new Map<string, OrderPage>();

  function answerWish(fields: Fields): readonly ProviderAnswer[] {
    const wish = readWish(fields);
    const coin = coins.get(wish.crypto);
    return coin ? answerAll(wish, coin) : [{ errorType: 'currency' }];
  }

  function takeOrder({ paymentMethod = '', [names.address]: address = '', ...fields }: Fields) {
    const coin = coins.get(fields.crypto ?? '');
    const answers = answerWish(fields);
    const offers = answers.flatMap(({ paymentMethodOffer = [] }) => paymentMethodOffer);
    const offer = offers.find(({ method }) => method === paymentMethod);
    if (!coin || !offer) return { offers: answers.filter(({ errorType }) => errorType) };
    if (!coin.isAddress(address)) {
      return { errorType: 'validation', errorDetails: [{ cause: 'walletAddress' }] };
    }
    const gain = offer.amountExpectedTo;
    const order = { ...readWish(fields), address, paymentMethod, gain };
    const id = randomBytes(8).toString('hex');
    orders.push(order);
    pages.set(id, open(order, coin));
    return { redirectUrl: `${origin}${PAGES}${id}` };
  }

  const queries: Readonly<Record<string, Query>> = {
    ...options.queries,
    [names.offers]: { keys: WISH, answer: answerWish },
  };
  const service = createQuoteHost({
    kindOf: ({ url }) => url.searchParams.get('op') ?? '',
    answer(op, { request, url, body }) {
      const { op: _, ...fields } = Object.fromEntries(url.searchParams);
      if (request.method === 'POST' && op === names.order) {
        const order = parseJson(body);
        const keys = [...WISH, names.address, 'paymentMethod'];
        return takeOrder(readFields(fieldsOf(order), keys));
      }
      const query = queries[op];
      if (!query || request.method !== 'GET') throw new Refusal(400, { error: 'unknown op' });
      return query.answer(readFields(fields, query.keys));
    },
  });

  async function showPage(exchange: Exchange, page: OrderPage): Promise<void> {
    if (exchange.request.method === 'POST') await page.press?.(exchange);
    sendText(exchange.response, 200, page.draw(), 'text/html; charset=utf-8');
  }

  const handler: Handler = (exchange) => {
    const { pathname } = exchange.url;
    if (pathname === '/api/fiat') return service.handler(exchange);
    const page = pathname.startsWith(PAGES) && pages.get(pathname.slice(PAGES.length));
    if (page) return showPage(exchange, page);
    if (options.otherwise) return options.otherwise(exchange);
    sendText(exchange.response, 404, 'Not found');
  };

  return {
    handlers: { [new URL(origin).hostname]: handler },
    /**
     * The host of the service's API, which tests can slow down or switch off. The providers' pages keep
     * working.
     */
    service,
    orders: orders as readonly Order[],
  };
}
