import encodeQR from 'qr';
import { escapeHtml } from '../gate.ts';
import type { Invoice } from './ledger.ts';

type Item = readonly [label: string, text: string];
export type Section = { readonly title: string; readonly items: readonly Item[] };

/** What can be pasted into the app, and somebody who pays and gets paid. */
export const lightningPage = (sections: readonly Section[]): string =>
  page(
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

export const invoicePage = ({ bolt11, settledSec }: Invoice): string =>
  page(
    'Invoice',
    settledSec > 0
      ? '<p role="status">paid</p><a href="/">Back</a>'
      : `${encodeQR(bolt11, 'svg', { ecc: 'medium' })}${copyable('Invoice', bolt11)}
        <script>setTimeout(() => location.reload(), 2000)</script>`,
  );

export const noticePage = (text: string): string =>
  page('Lightning', `<p role="status">${escapeHtml(text)}</p><a href="/">Back</a>`);

const copyable = (label: string, text: string): string =>
  `<p>${label}</p>
  <textarea readonly rows="3" aria-label="${label}" onclick="this.select()">${escapeHtml(text)}</textarea>`;

const page = (title: string, content: string): string => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="light dark">
<title>${title}</title>
<style>
body { max-width: 480px; margin: 32px auto; padding: 0 24px; font: 16px/1.45 Inter, Roboto, system-ui, sans-serif; }
label { display: block; margin: 12px 0; }
p { margin: 12px 0 4px; }
textarea, input { box-sizing: border-box; width: 100%; padding: 8px; font: 13px/1.4 monospace; overflow-wrap: anywhere; }
button { padding: 10px 16px; font: inherit; }
svg { width: 100%; background: #fff; }
</style>
</head>
<body><h1>${title}</h1>${content}</body>
</html>`;
