import { randomUUID } from 'node:crypto';
import { APP_SECTIONS, PROFILE_FRAMES } from '../../src/core/catalogue/apps.ts';
import type { Settings } from '../../src/settings.ts';
import { readCookie, readForm, toCookie } from '../accounts/forms.ts';
import type { Accounts } from '../accounts/site.ts';
import type { Evm } from '../evm/evm.ts';
import { createGate } from '../gate.ts';
import { createHost } from '../host.ts';
import { type Exchange, type Handler, type Service, sendText } from '../server.ts';
import { appPage, hostilePage } from './pages.ts';

type World = { readonly accounts: Accounts; readonly pay: Service; readonly evm: Evm };

const COOKIE = 'app_session';
const HTML = 'text/html; charset=utf-8';

const APPS = [...APP_SECTIONS.flatMap(({ apps }) => apps), ...PROFILE_FRAMES].map(
  ({ name, url }) => ({ name, url: new URL(url) }),
);

/**
 * The maker's web apps, which all show the same page. Some have their own host, others are paths of the
 * accounts site or the pay service.
 */
export function createApps(settings: Settings, { accounts, pay, evm }: World) {
  /** Maps a visitor's cookie to his session on the accounts site; null if he isn't signed in there. */
  const visitors = new Map<string, string | null>();

  const host = createHost(async (exchange) => {
    const { request, response, url } = exchange;
    if (url.pathname === '/hostile') return sendText(response, 200, hostilePage(), HTML);
    const app = findApp(url) ?? APPS.find((each) => each.url.hostname === url.hostname);
    const session = signIn(exchange);
    if (session === undefined) return;
    const person = session === null ? null : accounts.people.personOf(session);
    const order = request.method === 'POST' ? readForm(exchange, url.origin) : null;
    const page = await appPage(settings, evm, {
      name: app?.name ?? 'Lab',
      email: person?.email ?? null,
      order: order && Object.fromEntries(order),
    });
    sendText(response, 200, page, HTML);
  });

  /**
   * The visitor's session; null if he isn't signed in. Undefined if he was redirected to the accounts site
   * to find out.
   */
  function signIn({ request, response, url }: Exchange): string | null | undefined {
    const known = visitors.get(readCookie(request, COOKIE)) ?? null;
    const ticket = url.searchParams.get('ticket');
    if (known && accounts.people.personOf(known)) return known;
    if (!ticket) {
      const query = new URLSearchParams({ op: 'app', to: url.href });
      response.writeHead(302, { location: `${settings.accountsOrigin}/sso.php?${query}` }).end();
      return undefined;
    }
    const id = randomUUID();
    const session = accounts.takeTicket(ticket);
    visitors.set(id, session);
    response.setHeader('set-cookie', toCookie(COOKIE, id));
    return session;
  }

  const serve = createGate(settings)(host.handler);
  /** The host of an app that isn't featured: only the manifest lists it. */
  const unfeatured = `lab.${settings.apexDomain}`;
  const sites: Readonly<Record<string, Handler>> = { ...accounts.handlers, ...pay.handlers };
  const handlers = Object.fromEntries(
    APPS.map(({ url: { hostname } }): [string, Handler] => {
      const site = sites[hostname];
      if (!site) return [hostname, serve];
      return [hostname, (exchange) => (findApp(exchange.url) ? serve : site)(exchange)];
    }),
  );
  return Object.assign(host, { handlers: { ...handlers, [unfeatured]: serve } }) satisfies Service;
}

/** Finds the web app at a path of another site. The root path belongs to that site itself. */
const findApp = ({ hostname, pathname }: URL) =>
  pathname === '/'
    ? undefined
    : APPS.find(({ url }) => url.hostname === hostname && url.pathname === pathname);
