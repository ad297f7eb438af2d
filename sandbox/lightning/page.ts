/*
 * Builds the HTML of the Lightning pages: forms to pay and to receive, codes to copy, a single
 * invoice and short notices. Each page is a text that drawPage wraps in the common frame.
 */
import encodeQR from 'qr';
import { escapeHtml } from '../gate.ts';
import { drawPage } from '../page.ts';
import type { Invoice } from './ledger.ts';

type Item = readonly [label: string, text: string];
export type Section = { readonly title: string; readonly items: readonly Item[] };

/** Shows the codes to paste into the app. A visitor can also pay and receive here. */
export const lightningPage = (sections: readonly Section[]): string =>
  drawPage(
    'Lightning',
    `<form method="post" action="/pay">
      <label>An invoice of yours, to be paid <textarea name="invoice" rows="4" required></textarea></label>
      <button>Pay it</button>
    </form>
    <form method="post" action="/invoice">
      <label>An invoice for you to pay, in sats <input name="sats" inputmode="numeric" value="1500" required></label>
      <button>Make one</button>
    </form>
    ${sections
      .map(
        ({ title, items }) =>
          `<h2>${title}</h2>${items.map(([label, text]) => copyable(label, text)).join('')}`,
      )
      .join('')}`,
  );

/**
 * An unpaid invoice reloads itself after two seconds, until a reload finds it settled. The paid
 * page has no script, so the reloading ends there.
 */
export const invoicePage = ({ bolt11, settledSec }: Invoice): string =>
  drawPage(
    'Invoice',
    settledSec > 0
      ? '<p role="status">paid</p><a href="/">Back</a>'
      : `${encodeQR(bolt11, 'svg', { ecc: 'medium' })}${copyable('Invoice', bolt11)}
        <script>setTimeout(() => location.reload(), 2000)</script>`,
  );

/**
 * The text is escaped here, so callers pass plain text and not HTML.
 */
export const noticePage = (text: string): string =>
  drawPage('Lightning', `<p role="status">${escapeHtml(text)}</p><a href="/">Back</a>`);

/**
 * Only the text is escaped. The label also lands in an attribute, so it must contain no quotes or
 * markup.
 */
const copyable = (label: string, text: string): string =>
  `<p>${label}</p>
  <textarea readonly rows="3" aria-label="${label}" onclick="this.select()">${escapeHtml(text)}</textarea>`;
