import { escapeHtml } from '../gate.ts';
import { drawPage } from '../page.ts';

/** Where a buyer pays, without a card or a bank: it is play money. */
export const checkoutPage = (price: string, coins: string, address: string, isPaid: boolean) =>
  drawPage(
    isPaid ? 'Thank you' : 'Checkout',
    isPaid
      ? `<p role="status">Paid. ${escapeHtml(coins)} are on their way.</p>`
      : `<p>${escapeHtml(coins)} to</p><p><code>${escapeHtml(address)}</code></p>
         <form method="post"><button>Pay ${escapeHtml(price)}</button></form>`,
  );

/** Where a seller learns whereto he sends his coins, until they are there. */
export const payoutPage = (money: string, coins: string, address: string, isPaid: boolean) =>
  drawPage(
    isPaid ? 'Thank you' : 'Payout',
    isPaid
      ? `<p role="status">paid</p><p>${escapeHtml(money)} are on their way to your bank.</p>`
      : `<p role="status">Send ${escapeHtml(coins)} to</p><p><code>${escapeHtml(address)}</code></p>
         <p>You get ${escapeHtml(money)}.</p>
         <script>setTimeout(() => location.reload(), 2000)</script>`,
  );
