import { escapeHtml } from '../../gate.ts';
import { drawPage } from '../../page.ts';

export type Email = {
  readonly to: string;
  readonly subject: string;
  readonly text: string;
  readonly link: string;
};

/** Links that open the transfer on one of the phones. Each phone is a page of this browser. */
export const claimPage = (apps: readonly string[], { href }: URL): string =>
  drawPage(
    'You have received funds',
    `<p>Open this page with the Dadu App to claim them.</p>
${apps.map((app, at) => `<p><a href="${app}/#link=${encodeURIComponent(href)}">Open on phone ${at + 1}</a></p>`).join('\n')}`,
  );

export const mailPage = (emails: readonly Email[]): string =>
  drawPage(
    'E-mails',
    emails
      .map(
        ({ to, subject, text, link }) =>
          `<article><h2>${escapeHtml(subject)}</h2><p>To ${escapeHtml(to)}</p><p>${escapeHtml(text)}</p><p><a href="${link}">${link}</a></p></article>`,
      )
      .join('\n') || '<p>No e-mail was sent yet.</p>',
  );
