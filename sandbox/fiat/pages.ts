import { escapeHtml } from '../gate.ts';

/** Where a buyer pays, without a card or a bank: it is play money. */
export const checkoutPage = (price: string, coins: string, address: string, isPaid: boolean) =>
  page(
    isPaid ? 'Thank you' : 'Checkout',
    isPaid
      ? `<p role="status">Paid. ${escapeHtml(coins)} are on their way.</p>`
      : `<p>${escapeHtml(coins)} to</p><p><code>${escapeHtml(address)}</code></p>
         <form method="post"><button>Pay ${escapeHtml(price)}</button></form>`,
  );

/** Where a seller learns whereto he sends his coins, until they are there. */
export const payoutPage = (money: string, coins: string, address: string, isPaid: boolean) =>
  page(
    isPaid ? 'Thank you' : 'Payout',
    isPaid
      ? `<p role="status">paid</p><p>${escapeHtml(money)} are on their way to your bank.</p>`
      : `<p role="status">Send ${escapeHtml(coins)} to</p><p><code>${escapeHtml(address)}</code></p>
         <p>You get ${escapeHtml(money)}.</p>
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
code { overflow-wrap: anywhere; }
button { width: 100%; padding: 14px; font: inherit; }
</style>
</head>
<body><h1>${title}</h1>${content}</body>
</html>`;
