import { escapeHtml } from '../gate.ts';
import { drawPage } from '../page.ts';

/** The page on which a buyer pays. It needs no card or bank, because it is play money. */
export const checkoutPage = (price: string, coins: string, address: string, isPaid: boolean) =>
  drawPage(
    isPaid ? 'Thank you' : 'Checkout',
    isPaid
      ? `<p role="status">Paid. ${escapeHtml(coins)} are on their way.</p>`
      : `<p>${escapeHtml(coins)} to</p><p><code>${escapeHtml(address)}</code></p>
         <form method="post"><button>Pay ${escapeHtml(price)}</button></form>`,
  );

/** The page that tells a seller where to send his coins. It changes when they have arrived. */
export const payoutPage = (money: string, coins: string, address: string, isPaid: boolean) =>
  drawPage(
    isPaid ? 'Thank you' : 'Payout',
    isPaid
      ? `<p role="status">paid</p><p>${escapeHtml(money)} are on their way to your bank.</p>`
      : `<p role="status">Send ${escapeHtml(coins)} to</p><p><code>${escapeHtml(address)}</code></p>
         <p>You get ${escapeHtml(money)}.</p>
         <script>setTimeout(() => location.reload(), 2000)</script>`,
  );
