import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { OutgoingHttpHeaders, ServerResponse } from 'node:http';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { isRevivFamilyHost } from '../src/platform/web-view/hosts.ts';
import { toScriptLiteral } from '../src/platform/web-view/script-literal.ts';
import { APP_HOSTS_SANDBOX, type Settings } from '../src/settings.ts';
import { type Exchange, type Handler, sendText } from './server.ts';

type Visit = {
  /**
   * The first request of a posted form, which is sent on unchanged. Null for a link: the browser requests
   * the page again.
   */
  readonly form: Exchange | null;
  readonly isAsked: boolean;
};

const SCRIPT = readFileSync(join(import.meta.dirname, 'gate-script.js'), 'utf8');
const HTML = 'text/html; charset=utf-8';
const KEY = /[?&]gate=([\w-]+)$/;
const HOLD = 'hold';
/** Requests a document that browsers show only if the parent of the requesting page is the app. */
const IN_APP = 'app';
const VISIT_MS = 60_000;

/**
 * A proxy in front of a site. It lets the app decide about each page, as a phone's web view does. The first
 * answer to a framed request is a page that asks the app for permission. The site gets the request only if
 * the app agrees, so the app is asked about each redirect, too. The gate's script is inserted at the start
 * of the page itself. Pages in a browser tab of their own pass unchanged.
 */
export function createGate(settings: Settings) {
  const { port } = new URL(settings.accountsOrigin);
  const apps = APP_HOSTS_SANDBOX.map((host) => `http://${host}:${port}`);
  const framePolicy = `frame-ancestors http://*.${settings.apexDomain}:${port} ${apps.join(' ')}`;
  const visits = new Map<string, Visit>();

  function addVisit(form: Exchange | null): string {
    const key = randomUUID();
    visits.set(key, { form, isAsked: false });
    void sleep(VISIT_MS, undefined, { ref: false }).then(() => visits.delete(key));
    return key;
  }

  function holdForm(exchange: Exchange): void {
    const { request, response } = exchange;
    response.setHeader('access-control-allow-origin', request.headers.origin ?? 'null');
    response.setHeader('access-control-allow-credentials', 'true');
    sendText(response, 200, addVisit(exchange));
  }

  function ask(response: ServerResponse, key: string): void {
    visits.set(key, { form: visits.get(key)?.form ?? null, isAsked: true });
    response.setHeader('cache-control', 'no-store');
    response.setHeader('content-security-policy', framePolicy);
    sendText(response, 200, `<!doctype html>${COLORS}${scriptOf({ apps, key })}`, HTML);
  }

  function showInApp(response: ServerResponse): void {
    response.setHeader('cache-control', 'no-store');
    response.setHeader('content-security-policy', `frame-ancestors 'self' ${apps.join(' ')}`);
    sendText(response, 200, `<!doctype html>${COLORS}<title>${IN_APP}</title>`, HTML);
  }

  /** Inserts the gate's script into the site's answer. */
  function toPage(response: ServerResponse, url: URL, visit: string, text: string): string {
    const status = response.statusCode;
    const location = new URL(String(response.getHeader('location') ?? ''), url).href;
    const isRedirect = status >= 300 && status < 400;
    if (isRedirect && isRevivFamilyHost(location, settings.apexDomain)) return text;
    // The browser would follow a redirect without asking the app. So the answer is a page that asks the app.
    const script = scriptOf({ visit, status, redirect: isRedirect ? location : undefined });

    response.setHeader('cache-control', 'no-store');
    response.setHeader('content-security-policy', framePolicy);
    const type = String(response.getHeader('content-type') ?? 'text/plain');
    if (!isRedirect && type.startsWith('text/html')) {
      return text.replace(PAGE_START, (start) => start + script);
    }
    response.setHeader('content-type', HTML);
    if (isRedirect) {
      response.statusCode = 200;
      response.removeHeader('location');
      return `<!doctype html>${script}`;
    }
    return `<!doctype html><html><head>${script}${COLORS}<style>body{white-space:pre-wrap}</style></head><body>${escapeHtml(text)}</body></html>`;
  }

  return (site: Handler): Handler =>
    (exchange) => {
      const { request, response } = exchange;
      const from = request.headers['sec-fetch-site'];
      const isOurs = from === 'same-origin' || from === 'same-site';
      const key = (isOurs && KEY.exec(exchange.url.search)?.[1]) || '';
      const clean = { ...exchange, url: new URL(exchange.url.href.replace(KEY, '')) };
      if (key === HOLD && request.method === 'POST') return holdForm(clean);
      if (key === IN_APP) return showInApp(response);
      if (request.headers['sec-fetch-dest'] !== 'iframe') return site(exchange);

      const visit = visits.get(key);
      // The document that has asked the app has this origin. Another site could have fetched a key by itself.
      if (visit?.isAsked && from === 'same-origin') {
        // After a broken connection the browser repeats a request by itself, but a form must be posted only
        // once.
        if (visit.form) visits.delete(key);
        rewriteText(response, (text) => toPage(response, clean.url, key, text));
        return site({ ...clean, ...visit.form, response });
      }
      ask(response, visit ? key : addVisit(request.method === 'POST' ? clean : null));
    };
}

/**
 * Matches the page's start up to its head: the script goes there, so that it runs before any script of the
 * page.
 */
const PAGE_START = /^\s*(<!doctype[^>]*>)?\s*(<html[^>]*>)?\s*(<head[^>]*>)?/i;
const COLORS = '<meta charset="utf-8"><meta name="color-scheme" content="light dark">';

const scriptOf = (options: unknown): string =>
  `<script>'use strict';{const gate = ${toScriptLiteral(options)};\n${SCRIPT}}</script>`;

export const escapeHtml = (text: string): string =>
  text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Changes a text answer once its status and headers are known. Pictures pass unchanged. */
function rewriteText(response: ServerResponse, rewrite: (text: string) => string): void {
  const { writeHead, end } = response;
  response.writeHead = (status: number, headers?: unknown) => {
    response.statusCode = status;
    for (const [name, value] of Object.entries((headers ?? {}) as OutgoingHttpHeaders)) {
      if (value !== undefined) response.setHeader(name, value);
    }
    return response;
  };
  response.end = (content: unknown = '') => {
    Object.assign(response, { writeHead, end });
    return response.end(typeof content === 'string' ? rewrite(content) : content);
  };
}
