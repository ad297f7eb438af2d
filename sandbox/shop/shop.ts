import type { Settings } from '../../src/settings.ts';
import { createHost, createJsonHost, Refusal } from '../host.ts';
import type { createPay } from '../pay/site.ts';
import { type Exchange, type Handler, type Service, sendText } from '../server.ts';
import { LISTINGS, SERVICES, TELLERS } from './lists.ts';
import { type Chains, type CoinKey, createOrders, type Order } from './orders.ts';
import { orderPage, tillPage } from './pages.ts';

type World = Chains & {
  readonly pay: ReturnType<typeof createPay>;
  /** Serves the other paths on the host of the map. */
  readonly apps: Service;
};

const HTML = 'text/html; charset=utf-8';

/** A shop on the pay service, and the lists of the market: goods, services and businesses on the map. */
export function createShop(settings: Settings, { pay, apps, ...chains }: World) {
  const orders = createOrders(chains);
  const linkTo = ({ code }: Order) => `${settings.payOrigin}/checkout/${code}`;

  /** Listed goods get an order when their link is opened for the first time. */
  function findOrder(code: string): Order | undefined {
    const known = orders.find(code);
    const item = LISTINGS.find(({ id, url }) => id === code && url === `checkout/${code}`);
    return known ?? (item && orders.add('usdc_base', code, item.price));
  }

  /**
   * Redirects a browser to the order's page. A wallet gets the payment terms with status 402 until the
   * order is paid.
   */
  const checkout = createHost((exchange) => {
    const order = findOrder(exchange.url.pathname.split('/').at(-1) ?? '');
    if (exchange.url.searchParams.get('agent') === '1') return terms.handler(exchange);
    if (!order) return sendText(exchange.response, 404, 'Not found');
    exchange.response.writeHead(302, { location: `/shop/${order.code}` }).end();
  });
  const terms = createJsonHost(({ url }) => {
    const order = findOrder(url.pathname.split('/').at(-1) ?? '');
    if (!order || orders.isPaid(order)) throw new Refusal(404, { success: false });
    const { number, amount, coin, payTo } = order;
    throw new Refusal(402, {
      success: true,
      response: {
        transaction_id: number,
        amount,
        cryptocurrency: coin,
        pay_to: payTo,
        network: orders.coins[coin].network,
        currency: 'USD',
      },
    });
  });

  function openTill({ response, url }: Exchange) {
    const order = orders.find(url.pathname.split('/').at(-1) ?? '');
    if (order)
      return sendText(response, 200, orderPage(order, linkTo(order), orders.isPaid(order)), HTML);
    const coin = url.searchParams.get('coin') ?? '';
    if (!Object.hasOwn(orders.coins, coin)) {
      return sendText(response, 200, tillPage(orders.coins), HTML);
    }
    const { code } = orders.add(coin as CoinKey);
    response.writeHead(303, { location: `/shop/${code}` }).end();
  }

  const lists = createJsonHost(({ url }) => {
    const items = { '/agents/v1/market.php': LISTINGS, '/agents/v1/services.php': SERVICES };
    const found = Object.entries(items).find(([path]) => path === url.pathname)?.[1];
    if (!found) throw new Refusal(404, { success: false });
    return { success: true, response: { items: found } };
  });
  const directory = createJsonHost(() => ({ tellers: TELLERS }));

  for (const path of ['/checkout/', '/invoice/', '/id/']) pay.serve(path, checkout.handler);
  pay.serve('/shop/', openTill);
  pay.serve('/agents/v1/', lists.handler);
  const mapHost = new URL(settings.mapOrigin).hostname;
  const openMap: Handler = (exchange) =>
    (exchange.url.pathname === '/api.php' ? directory.handler : apps.handlers[mapHost])?.(exchange);

  return {
    handlers: { [mapHost]: openMap },
    /**
     * The hosts of payment links, of listings and services, and of the map. Tests can slow them down or
     * switch them off.
     */
    checkout,
    lists,
    directory,
    /** Creates an order with its payment link. */
    order(coin: CoinKey) {
      const order = orders.add(coin);
      return { ...order, link: linkTo(order), isPaid: () => orders.isPaid(order) };
    },
  } satisfies Service & Record<string, unknown>;
}
