import { escapeHtml } from '../../gate.ts';

export type Email = {
  readonly to: string;
  readonly subject: string;
  readonly text: string;
  readonly link: string;
};

/** Hands the transfer to one of the phones: each is a page of this browser. */
export const claimPage = (apps: readonly string[], { href }: URL): string =>
  page(
    'You have received funds',
    `<p>Open this page with the Dadu App to claim them.</p>
${apps.map((app, at) => `<p><a href="${app}/#link=${encodeURIComponent(href)}">Open on phone ${at + 1}</a></p>`).join('\n')}`,
  );

export const mailPage = (emails: readonly Email[]): string =>
  page(
    'E-mails',
    emails
      .map(
        ({ to, subject, text, link }) =>
          `<article><h2>${escapeHtml(subject)}</h2><p>To ${escapeHtml(to)}</p><p>${escapeHtml(text)}</p><p><a href="${link}">${link}</a></p></article>`,
      )
      .join('\n') || '<p>No e-mail was sent yet.</p>',
  );

const page = (title: string, content: string): string => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="light dark">
<title>${title}</title>
<style>
body { max-width: 480px; margin: 48px auto; padding: 0 24px; font: 16px/1.45 Inter, Roboto, system-ui, sans-serif; }
a { overflow-wrap: anywhere; }
</style>
</head>
<body><h1>${title}</h1>${content}</body>
</html>`;
