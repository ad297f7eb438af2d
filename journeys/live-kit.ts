/*
 * Starts the app with its settings for the public networks and answers its requests from the
 * sandbox. Each request passes through `answer`, which lets the app's own files through, then
 * tries `refuse`, and otherwise swaps the real address for its twin from `pairUp` and asks the
 * sandbox. A host without a twin is noted in `strangers` and the request is aborted, so a journey
 * can check at the end that the app called no unknown service.
 */
import type { Browser, Route } from 'playwright-core';
import { startLive } from '../sandbox/sandbox.ts';
import { requestLocal } from '../sandbox/test-client.ts';
import { APP_HOST_LIVE, LIVE, sandboxSettings } from '../src/settings.ts';
import type { OnPhone } from './steps.ts';
import type { World } from './world.ts';

type Answer = { readonly status: number; readonly body: string };
type Question = { readonly url: string; readonly body: string };

/**
 * Opens the app for the public networks. The sandbox plays their services under the real names, including
 * their documented refusals. Nothing leaves this machine.
 */
export async function openLivePhone(browser: Browser, { sandbox }: World) {
  const { port, close } = await startLive();
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'reduce',
    // A service worker would make requests that the journey can't see.
    serviceWorkers: 'block',
  });
  context.setDefaultTimeout(45_000);
  const site = `http://${APP_HOST_LIVE}:${port}`;
  const twins = pairUp(LIVE, sandboxSettings(sandbox.port));
  const ask = requestLocal(sandbox.port);
  /** Hosts that the app has called although the sandbox doesn't play them. */
  const strangers = new Set<string>();

  async function answer(route: Route): Promise<void> {
    const request = route.request();
    // The app can reach a service by its own server's `/forward/` path. Such a request is turned
    // back into the service's https address first, so that it gets the same refusals and the same
    // twin as a direct one.
    const url = request.url().replace(`${site}/forward/`, 'https://');
    if (url.startsWith(site) || !/^https?:/.test(url)) return route.continue();
    const body = request.postData() ?? '';
    // The page has another origin than the services, so the browser would hide the answers from
    // the app without this header.
    const headers = { 'access-control-allow-origin': '*' };
    const refusal = refuse({ url, body });
    if (refusal) return route.fulfill({ ...refusal, headers });
    const twin = twins.find(([real]) => url.startsWith(real));
    if (!twin) {
      strangers.add(new URL(url).hostname);
      return route.abort();
    }
    const [real, played] = twin;
    // Keeps what follows the matched address, such as path and query, and puts it behind the
    // twin's address. Of the headers only the content type is passed on.
    const given = await ask(played + url.slice(real.length), {
      method: request.method(),
      headers: { 'content-type': request.headers()['content-type'] ?? 'text/plain' },
      ...(body && { body }),
    });
    await route.fulfill({ status: given.status, body: await given.text(), headers });
  }
  // An error while answering aborts the request, so the app sees a network failure and isn't left
  // waiting.
  await context.route('**/*', (route) => answer(route).catch(() => route.abort()));

  const page = await context.newPage();
  await page.goto(`${site}/`);
  const phone: OnPhone = { page };
  return {
    ...phone,
    strangers,
    async close() {
      await context.close();
      await close();
    },
  };
}

/** Maps each public address to the address of its stand-in in the sandbox, the longest address first. */
function pairUp(real: unknown, played: unknown): readonly (readonly [string, string])[] {
  if (typeof real === 'string' && typeof played === 'string') {
    return /^https:/.test(real) && played !== '' ? [[real, played]] : [];
  }
  // The two settings are walked side by side by name. Where their shapes differ or one side has no
  // value, there is no pair.
  if (typeof real !== 'object' || typeof played !== 'object' || !real || !played) return [];
  const pairs = Object.entries(real).flatMap(([name, value]) =>
    pairUp(value, (played as Record<string, unknown>)[name]),
  );
  // `find` takes the first address that the URL starts with. If one address is the beginning of
  // another, the longer one has to come first, or it would never be chosen.
  return pairs.sort(([one], [other]) => other.length - one.length);
}

const NEEDS_TOKEN: Answer = {
  status: 403,
  body: '{"jsonrpc":"2.0","error":{"code":-32701,"message":"Archive requests require a personal token"},"id":1}',
};
const NO_MORE_TODAY: Answer = {
  status: 200,
  body: `{"jsonrpc":"2.0","error":{"code":-32001,"message":"You've reached the usage limit for your current plan"},"id":1}`,
};
const SHUT_OUT: Answer = {
  status: 430,
  body: '{"data":null,"context":{"code":430,"error":"You have been blacklisted for exceeding the limit"}}',
};
const THROTTLED: Answer = { status: 429, body: '{"error":"Too Many Requests"}' };

/** Refuses requests that the real services refuse, too. */
function refuse({ url, body }: Question): Answer | null {
  const { hostname } = new URL(url);
  // Only requests for receipts are refused here. Others to the same host go on to the sandbox, so
  // the app must get receipts elsewhere.
  if (hostname.endsWith('publicnode.com') && body.includes('eth_getTransactionReceipt')) {
    return NEEDS_TOKEN;
  }
  if (hostname === 'public.1rpc.io') return NO_MORE_TODAY;
  if (hostname === 'api.blockchair.com') return SHUT_OUT;
  return hostname === 'mempool.space' ? THROTTLED : null;
}
