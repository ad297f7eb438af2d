import { createHmac, randomBytes, randomUUID } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';
import { toScriptLiteral } from '../../src/platform/web-view/script-literal.ts';
import type { Settings } from '../../src/settings.ts';
import { readCookie, readForm, toCookie } from '../accounts/forms.ts';
import type { Person } from '../accounts/people.ts';
import type { Accounts } from '../accounts/site.ts';
import { createGate } from '../gate.ts';
import { createHost, Refusal } from '../host.ts';
import { relayPage } from '../relay-page/relay-page.ts';
import { type Exchange, type Handler, type Service, sendJson, sendText } from '../server.ts';

/**
 * One kind of request to "/ajax.php". `answer` returns the `response` field. Null or a thrown `Refusal`
 * refuses the request.
 */
export type PayFunction = {
  /** Allowed without a signed-in account. */
  readonly isOpen?: boolean;
  readonly needsCsrf?: boolean;
  answer(fields: URLSearchParams, person: Person | null): unknown;
};

type PayCall = {
  readonly name: string;
  readonly fields: Readonly<Record<string, string>>;
  readonly email: string | null;
};

/** How the service treats one request. With "broken" the connection closes in the middle of the answer. */
export type PayAnswer =
  | 'normal'
  | 'html'
  | 'silent'
  | 'broken'
  | { readonly delayMs: number }
  | { readonly status: number };

type Visitor = { readonly accountsSession: string | null };

const COOKIE = 'pay_session';
const HTML = 'text/html; charset=utf-8';

/** The pay service of the app's maker, limited to the requests that the app makes. */
export function createPay(settings: Settings, accounts: Accounts) {
  const visitors = new Map<string, Visitor>();
  const functions = new Map<string, PayFunction>();
  const pages = new Map<string, Handler>();
  const names = new Map<string, string>();
  const calls: PayCall[] = [];
  const answers: PayAnswer[] = [];
  const csrfKey = randomBytes(32);
  let csrfDelayMs = 300;
  let appAuthCount = 0;

  functions.set('dadu-resolve-web3-name', {
    isOpen: true,
    answer(fields) {
      const address = names.get(`${fields.get('code')} ${fields.get('name')}`);
      return address ? { address } : null;
    },
  });
  names.set('eth alice.crypto', '0x00000000000000000000000000000000000a11ce');

  const host = createHost((exchange) => {
    const { request, response, url } = exchange;
    if (url.pathname === '/app-auth') appAuthCount++;
    if (url.pathname === '/ajax.php') return answerCall(exchange);
    if (url.pathname === '/' && request.method === 'GET') return openPage(exchange);
    if (url.pathname === '/relay/') return sendText(response, 200, relayPage(settings), HTML);
    const served = [...pages].find(([path]) => url.pathname.startsWith(path))?.[1];
    if (served) return served(exchange);
    sendText(response, 404, 'Not found');
  });

  /** All pages of a session share one CSRF token, because two of them may be open at the same time. */
  const csrfOf = ({ accountsSession }: Visitor): string =>
    createHmac('sha256', csrfKey)
      .update(accountsSession ?? '')
      .digest('hex');
  const personOf = (visitor: Visitor | undefined): Person | null =>
    visitor?.accountsSession ? accounts.people.personOf(visitor.accountsSession) : null;

  /** A visitor without a session is redirected through the accounts site, which knows who is signed in. */
  function openPage({ request, response, url }: Exchange) {
    const visitor = visitors.get(readCookie(request, COOKIE));
    if (visitor && personOf(visitor)) return sendPage(response, visitor);
    const ticket = url.searchParams.get('ticket');
    if (!ticket) {
      const location = `${settings.accountsOrigin}/sso.php?op=pay`;
      return void response.writeHead(302, { location }).end();
    }
    const next = { accountsSession: accounts.takeTicket(ticket) };
    const id = randomUUID();
    visitors.set(id, next);
    response.setHeader('set-cookie', toCookie(COOKIE, id));
    sendPage(response, next);
  }

  function sendPage(response: Exchange['response'], visitor: Visitor): void {
    const script = `setTimeout(() => { window.ZUZ_CSRF = ${toScriptLiteral(csrfOf(visitor))}; }, ${csrfDelayMs});`;
    const hasToken = Number.isFinite(csrfDelayMs);
    sendText(response, 200, page(hasToken ? `<script>${script}</script>` : ''), HTML);
  }

  async function answerCall(exchange: Exchange): Promise<void> {
    const { request, response } = exchange;
    const fields = readForm(exchange, settings.payOrigin);
    const visitor = visitors.get(readCookie(request, COOKIE));
    if (!fields || !visitor) return sendJson(response, refuse('bad-request'), 400);
    const person = personOf(visitor);
    const name = fields.get('function') ?? '';
    calls.push({ name, fields: Object.fromEntries(fields), email: person?.email ?? null });

    const answer = answers.shift() ?? 'normal';
    if (answer === 'silent') return;
    if (answer === 'html') return sendText(response, 200, page('<p>One moment…</p>'), HTML);
    if (answer === 'broken') {
      response.writeHead(200, { 'content-type': 'application/json', 'content-length': 100 });
      response.write('{"success":');
      await wait(50);
      return void response.destroy();
    }
    if (typeof answer === 'object' && 'status' in answer) {
      return sendText(response, answer.status, 'Something went wrong');
    }
    const result = run(name, fields, visitor, person);
    if (typeof answer === 'object') await wait(answer.delayMs);
    sendJson(response, result);
  }

  function run(name: string, fields: URLSearchParams, visitor: Visitor, person: Person | null) {
    const called = functions.get(name);
    if (!called) return refuse('unknown function');
    if (!called.isOpen && !person) return refuse('Security error: please sign in first.');
    const token = fields.get('csrf_token');
    if ((called.needsCsrf || token !== null) && token !== csrfOf(visitor)) return refuse('csrf');
    try {
      const response = called.answer(fields, person);
      return response === null ? refuse('not found') : { success: true, response };
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      return { success: false, response: error.value };
    }
  }

  const gate = createGate(settings);
  const { hostname } = new URL(settings.payOrigin);
  return Object.assign(host, {
    handlers: { [hostname]: gate(host.handler) },
    /** Every request to "/ajax.php" so far, answered or not. */
    calls: calls as readonly PayCall[],
    /** Sets how the next requests to "/ajax.php" are treated, in this order. */
    answerNext: (...next: readonly PayAnswer[]) => void answers.push(...next),
    define: (name: string, called: PayFunction) => void functions.set(name, called),
    /** Sets the handler for all URLs under this path. */
    serve: (path: string, handler: Handler) => void pages.set(path, handler),
    /** Sets the address of a web3 name. The code is "eth" or "btc". */
    setName: (name: string, code: string, address: string) =>
      void names.set(`${code} ${name}`, address),
    /** Sets how late the page sets its CSRF token; Infinity means never. */
    delayCsrf(ms: number): void {
      csrfDelayMs = ms;
    },
    /** How often "/app-auth" was requested. It must stay 0, because the app intercepts this redirect. */
    countAppAuth: () => appAuthCount,
  }) satisfies Service;
}

export type Pay = ReturnType<typeof createPay>;

const refuse = (error: string) => ({ success: false, response: { ok: false, error } });

const page = (content: string): string => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="light dark">
<title>Pay</title>
<style>body { margin: 72px 24px; font: 16px/1.45 Inter, Roboto, system-ui, sans-serif; }</style>
</head>
<body><h1>Pay</h1>${content}</body>
</html>`;
