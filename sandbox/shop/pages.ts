import encodeQR from 'qr';
import { escapeHtml } from '../gate.ts';
import type { CoinKey, createOrders, Order } from './orders.ts';

/** Where a customer chooses how he pays. */
export const tillPage = (coins: ReturnType<typeof createOrders>['coins']): string =>
  page(
    'Tea shop',
    `<p>One cup of tea. How would you like to pay?</p>
    ${(Object.keys(coins) as CoinKey[])
      .map((key) => `<a class="button" href="/shop/?coin=${key}">${coins[key].name}</a>`)
      .join('')}`,
  );

/** The payment link of an order, to scan and to copy, until it is paid. */
export const orderPage = (order: Order, link: string, isPaid: boolean): string =>
  page(
    `Order ${order.number}`,
    isPaid
      ? '<h2 role="status">paid</h2><a class="button" href="/shop/">Another cup</a>'
      : `<p role="status">Scan this in the market of your wallet, or paste the link.</p>
        ${encodeQR(link, 'svg', { ecc: 'medium' })}
        <p><code>${escapeHtml(link)}</code></p>
        <script>setTimeout(() => location.reload(), 2000)</script>`,
  );

const page = (title: string, content: string): string => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="light dark">
<title>${title}</title>
<style>
body { max-width: 360px; margin: 48px auto; padding: 0 24px; font: 16px/1.45 Inter, Roboto, system-ui, sans-serif; }
svg { width: 100%; background: #fff; }
code { overflow-wrap: anywhere; }
.button { display: block; margin: 8px 0; padding: 14px; border: 1px solid; border-radius: 12px; color: inherit; text-align: center; text-decoration: none; }
</style>
</head>
<body><h1>${title}</h1>${content}</body>
</html>`;
