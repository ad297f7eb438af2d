import encodeQR from 'qr';
import { escapeHtml } from '../gate.ts';
import { drawPage } from '../page.ts';
import type { CoinKey, createOrders, Order } from './orders.ts';

/** The page on which a customer chooses the coin to pay with. */
export const tillPage = (coins: ReturnType<typeof createOrders>['coins']): string =>
  drawPage(
    'Tea shop',
    `<p>One cup of tea. How would you like to pay?</p>
    ${(Object.keys(coins) as CoinKey[])
      .map((key) => `<a class="button" href="/shop/?coin=${key}">${coins[key].name}</a>`)
      .join('')}`,
  );

/** The page of an order, with its payment link as QR code and text until it is paid. */
export const orderPage = (order: Order, link: string, isPaid: boolean): string =>
  drawPage(
    `Order ${order.number}`,
    isPaid
      ? '<h2 role="status">paid</h2><a class="button" href="/shop/">Another cup</a>'
      : `<p role="status">Scan this in the market of your wallet, or paste the link.</p>
        ${encodeQR(link, 'svg', { ecc: 'medium' })}
        <p><code>${escapeHtml(link)}</code></p>
        <script>setTimeout(() => location.reload(), 2000)</script>`,
  );
