/*
 * Serves the accounts site and ties its parts together. Each request is first resolved from cookie
 * to session to person, then routed by path to the sign-in, the preferences, single sign-on,
 * OAuth, the manifest, the step-up or the avatars. Accounts, sessions and tickets are held in
 * memory by one createAccounts call, and the returned object exposes the parts so that other code
 * can share that state. A ticket is issued by answerSso and redeemed through takeTicket.
 */
import { randomUUID } from 'node:crypto';
import { isRevivFamilyHost } from '../../src/platform/web-view/hosts.ts';
import type { Settings } from '../../src/settings.ts';
import { createGate } from '../gate.ts';
import { createHost, createJsonHost, Refusal } from '../host.ts';
import { type Exchange, type Service, sendJson, sendText } from '../server.ts';
import { drawAvatar } from './avatar.ts';
import { readCookie, readForm, toCookie } from './forms.ts';
import { createAppsManifest } from './manifest.ts';
import { createOauth } from './oauth.ts';
import { accountPage, signInPage } from './pages.ts';
import { createPeople, type Person } from './people.ts';
import { answerPrefs } from './prefs.ts';
import { createStepUp } from './step-up.ts';

const COOKIE = 'accounts_session';
const HTML = 'text/html; charset=utf-8';
/**
 * Cookie ages are in seconds: 2,592,000 for 30 days.
 */
const MONTH_SEC = 30 * 24 * 3600;

/** The maker's accounts site: sign-in, the person's data, and tickets that sign him in on the other sites. */
export function createAccounts(settings: Settings) {
  const people = createPeople();
  const oauth = createOauth(settings);
  const manifest = createAppsManifest(settings);
  const stepUp = createStepUp(settings);
  // Maps a ticket to a session id, not to a person, so a ticket redeemed after a logout leads to a
  // session that personOf no longer knows.
  const tickets = new Map<string, string>();

  const host = createHost((exchange) => {
    const { request, response, url } = exchange;
    const session = readCookie(request, COOKIE);
    const person = people.personOf(session);
    const isGet = request.method === 'GET';

    switch (url.pathname) {
      case '/':
        // Other methods than POST end up here too; readForm turns them down and they get a 400.
        if (!isGet) return signIn(exchange);
        return sendText(response, 200, person ? accountPage(person) : signInPage(), HTML);
      case '/api_prefs.php': {
        const fields = readForm(exchange, settings.accountsOrigin);
        if (!fields) return sendJson(response, { ok: false, error: 'bad-request' }, 400);
        return sendJson(response, answerPrefs(fields, people, person));
      }
      case '/sso.php':
        // Leaving the switch leads to the 404 below it.
        if (!isGet) break;
        return answerSso(exchange, session, person);
      case '/oauth2':
        // Handled before the GET check because a token request is a POST, and oauth.exchange
        // checks the method itself. It needs no signed-in person.
        if (url.searchParams.get('op') === 'token') return tokenHost.handler(exchange);
        if (!isGet || url.searchParams.get('op') !== 'authorize') break;
        return authorize(exchange, person);
      case '/.well-known/jwks.json':
        return keySetHost.handler(exchange);
      case '/apps-manifest.php':
        return manifest.handler(exchange);
      case '/step-up':
        return stepUp.answer(exchange, person);
      case '/avatar':
        return sendAvatar(exchange, people.all());
    }
    sendText(response, 404, 'Not found');
  });
  const tokenHost = createJsonHost(oauth.exchange);
  const keySetHost = createJsonHost(oauth.keySet);

  // Signs in or, for an unknown address, registers. Mistakes in the fields come back as the form
  // with status 200, a message and the address already typed.
  function signIn(exchange: Exchange) {
    const { request, response } = exchange;
    const fields = readForm(exchange, settings.accountsOrigin);
    if (!fields) return sendText(response, 400, 'Bad request');
    const email = (fields.get('email') ?? '').trim();
    const password = fields.get('password') ?? '';
    const refuse = (error: string) => sendText(response, 200, signInPage(email, error), HTML);
    // Demands one @ with text on both sides and no spaces: "ada@host" passes, "ada@" and "a@b@c"
    // don't.
    if (!/^[^\s@]+@[^\s@]+$/.test(email)) return refuse('Enter your email address.');
    if (password === '') return refuse('Enter your password.');
    const person = people.checkPassword(email, password);
    if (!person) return refuse('Wrong email or password.');
    // Without this, the other sites would still treat the browser as signed in by its former user.
    people.endSession(readCookie(request, COOKIE));
    const session = people.startSession(person);
    response.setHeader('set-cookie', toCookie(COOKIE, session, MONTH_SEC));
    // A 303 makes the browser load the account page with GET, so reloading it doesn't post the
    // password again.
    response.writeHead(303, { location: '/' }).end();
  }

  function answerSso({ response, url }: Exchange, session: string, person: Person | null): void {
    const op = url.searchParams.get('op');
    if (op === 'session-status') {
      sendJson(response, { signed_in: person !== null });
    } else if (op === 'logout') {
      people.endSession(session);
      // An age of 0 makes the browser delete the cookie. The name and path must be those used at
      // sign-in, or the old one would stay.
      response.setHeader('set-cookie', toCookie(COOKIE, '', 0));
      response.writeHead(302, { location: '/' }).end();
    } else if (op === 'pay' || op === 'app') {
      const to = op === 'pay' ? `${settings.payOrigin}/` : (url.searchParams.get('to') ?? '');
      // The target gets a ticket that stands for the session, so its host is checked before one is
      // issued.
      if (!isRevivFamilyHost(to, settings.apexDomain)) {
        sendJson(response, { ok: false, error: 'unknown-site' }, 400);
        return;
      }
      // A signed-out visitor is redirected as well, with "none". That value is not stored, so
      // takeTicket returns null for it.
      const ticket = person ? randomUUID() : 'none';
      if (person) tickets.set(ticket, session);
      const location = new URL(to);
      // Replaces a ticket already in the URL and keeps other parameters: "?a=1" becomes
      // "?a=1&ticket=…".
      location.searchParams.set('ticket', ticket);
      response.writeHead(302, { location: location.href }).end();
    } else {
      sendJson(response, { ok: false, error: 'unknown-op' }, 400);
    }
  }

  function authorize({ response, url }: Exchange, person: Person | null): void {
    if (!person) return void response.writeHead(302, { location: '/' }).end();
    try {
      const location = oauth.authorize(url.searchParams, person);
      response.writeHead(302, { location }).end();
    } catch (error) {
      // A refusal is shown as text here, because without a known client and redirect URI there is
      // nowhere to send the browser. Other errors are passed on.
      if (!(error instanceof Refusal)) throw error;
      sendText(response, error.status, String(error.value));
    }
  }

  const gate = createGate(settings);
  const { hostname } = new URL(settings.accountsOrigin);
  // The properties are added to the host itself, and satisfies checks the shape without hiding
  // people, oauth and the rest from the Accounts type.
  return Object.assign(host, {
    handlers: { [hostname]: gate(host.handler) },
    people,
    oauth,
    manifest,
    stepUp,
    /** The session that belongs to a ticket from the pay site's URL. Each ticket works once. */
    takeTicket(ticket: string): string | null {
      const session = tickets.get(ticket) ?? null;
      tickets.delete(ticket);
      return session;
    },
  }) satisfies Service;
}

export type Accounts = ReturnType<typeof createAccounts>;

/**
 * Draws only avatars of existing accounts. Malformed requests get a 400 before the key is judged,
 * so a 404 means that the key is missing or belongs to nobody. Browsers may reuse the picture for
 * five minutes.
 */
function sendAvatar({ request, response, url }: Exchange, people: readonly Person[]) {
  const key = url.searchParams.get('key');
  const theme = url.searchParams.get('theme');
  const isKnown = people.some(({ avatarKey }) => avatarKey === key);
  const isValid =
    (theme === 'light' || theme === 'dark') && url.searchParams.get('format') === 'png';
  if (request.method !== 'GET' || !isValid) return sendText(response, 400, 'Bad request');
  if (!key || !isKnown) return sendText(response, 404, 'Not found');
  response.writeHead(200, { 'content-type': 'image/png', 'cache-control': 'max-age=300' });
  response.end(drawAvatar(key, theme));
}
