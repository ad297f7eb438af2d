/*
 * Builds complete HTML documents as strings for signing in, showing the account and confirming
 * with a second factor. The exported functions each fill a fragment and hand it to page, which
 * adds the head, the brand line and the shared style. page inserts its title and content as they
 * are, so escaping is up to the function that builds the fragment: escapeHtml for text and
 * attributes, toScriptLiteral for a URL inside a script. The sign-in form posts its fields, while
 * the step-up form names no method, so the browser sends id and code in the query.
 */
import { toScriptLiteral } from '../../src/platform/web-view/script-literal.ts';
import { escapeHtml } from '../gate.ts';
import type { Person } from './people.ts';

/** The sign-in form. The app finds its fields by their ids. */
export const signInPage = (email = '', error = ''): string =>
  page(
    'Login',
    `<form method="post" action="/">
      <h1>Login</h1>
      ${error && `<p class="error" role="alert">${escapeHtml(error)}</p>`}
      <label for="em">Email</label>
      <input id="em" name="email" type="email" autocomplete="username" required
        placeholder="you@example.com" value="${escapeHtml(email)}">
      <label for="pw-login">Password</label>
      <input id="pw-login" name="password" type="password" autocomplete="current-password" required>
      <button>Login</button>
      <p class="hint">New here? Choose a password, and the account is yours.</p>
    </form>`,
  );

export const accountPage = ({ email, avatarKey, handle }: Person): string =>
  page(
    'Your account',
    `<section>
      <picture>
        <source media="(prefers-color-scheme: dark)" srcset="${avatarUrl(avatarKey, 'dark')}">
        <img src="${avatarUrl(avatarKey, 'light')}" alt="" width="72" height="72">
      </picture>
      <h1>You are logged in</h1>
      <p class="hint">${escapeHtml(email)}${handle ? ` · @${handle}` : ''}</p>
      <a href="/sso.php?op=logout">Log out</a>
    </section>`,
  );

/** Asks for the second factor. Any six digits are accepted. */
export const stepUpPage = (id: string, isWrong = false): string =>
  page(
    'Confirm',
    `<form action="/step-up">
      <h1>Is it you?</h1>
      ${isWrong ? '<p class="error" role="alert">Enter the six digits.</p>' : ''}
      <p class="hint">The pay service asks you to confirm. Type any six digits.</p>
      <input type="hidden" name="id" value="${escapeHtml(id)}">
      <label for="code">Code</label>
      <input id="code" name="code" inputmode="numeric" autocomplete="one-time-code" required>
      <button>Confirm</button>
    </form>`,
  );

/** Redirects to the next page by itself. */
export const confirmedPage = (nextUrl: string): string =>
  page(
    'Confirmed',
    `<h1>Confirmed</h1><script>location.replace(${toScriptLiteral(nextUrl)})</script>`,
  );

/**
 * The ampersands are written as entities because the result is placed in HTML attributes; the
 * browser requests "/avatar?key=…&theme=dark&format=png". The key is made of hex digits and needs
 * no encoding. The avatar route refuses a theme other than light or dark, and a format other than
 * png.
 */
const avatarUrl = (key: string, theme: string) =>
  `/avatar?key=${key}&amp;theme=${theme}&amp;format=png`;

/** The content leaves room at the top, where the app's own buttons float over the page. */
const page = (title: string, content: string): string => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="light dark">
<title>${title} · Dadr Ovadodi</title>
<style>${STYLE}</style>
</head>
<body><main><p class="brand">Dadr Ovadodi</p>${content}</main></body>
</html>`;

/**
 * Dark mode replaces just the custom properties, so a rule that should follow the theme has to
 * take its colour from one of them. The 72px of padding at the top of the body is the room that
 * page promises. The brand line is centred only when a section follows it, as on the account page;
 * above a form it stays at the left.
 */
const STYLE = `
:root {
  --bg: #fbfaf8; --field: #ffffff; --line: rgba(28,25,18,.18); --text: #201d16; --muted: #6d675c;
  --gold: #8a651a; --red: #b13333; --red-bg: rgba(192,61,61,.1);
}
@media (prefers-color-scheme: dark) {
  :root {
    --bg: #0a0a0d; --field: #17171d; --line: rgba(255,255,255,.16); --text: #e6e6eb; --muted: #a9abb8;
    --gold: #e6bd6d; --red: #f08484; --red-bg: rgba(240,132,132,.12);
  }
}
* { box-sizing: border-box; }
body {
  margin: 0; min-height: 100vh; display: grid; align-items: center; padding: 72px 24px 32px;
  background: var(--bg); color: var(--text); font: 16px/1.45 Inter, Roboto, system-ui, sans-serif;
}
main { width: 100%; max-width: 400px; margin: 0 auto; }
.brand { margin: 0 0 28px; color: var(--gold); font-weight: 700; letter-spacing: .02em; }
h1 { margin: 0; font-size: 28px; line-height: 1.2; letter-spacing: -.02em; }
.hint { margin: 4px 0 0; color: var(--muted); overflow-wrap: anywhere; }
.error { margin: 20px 0 0; padding: 12px 14px; border-radius: 12px; color: var(--red); background: var(--red-bg); }
label { display: block; margin: 20px 0 6px; font-size: 14px; font-weight: 600; }
input {
  width: 100%; height: 52px; padding: 0 16px; border: 1px solid var(--line); border-radius: 14px;
  background: var(--field); color: inherit; font: inherit;
}
input::placeholder { color: var(--muted); }
button, a {
  display: grid; place-items: center; width: 100%; height: 52px; margin: 28px 0 16px; border-radius: 14px;
  font: inherit; font-weight: 700; text-decoration: none; cursor: pointer;
}
button { border: 0; background: #c89a3d; color: #16100a; }
a { border: 1px solid var(--line); color: inherit; }
:is(input, button, a):focus-visible { outline: 2px solid var(--gold); outline-offset: 2px; }
button:active, a:active { opacity: .8; }
section, .brand:has(+ section) { text-align: center; }
img { border-radius: 50%; margin-bottom: 16px; }
`;
