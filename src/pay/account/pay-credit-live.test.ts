/*
 * Runs the hidden page's script against a fake page and a fake clock, and checks when it asks, in
 * which order and what it posts to the app.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pageScript } from '../../core/web-views/page-script.ts';
import { settings } from '../../settings.ts';
import source from './live-credit.js?raw';

const { payOrigin, accountsOrigin } = settings;

/** Runs the hidden page's script. `take` returns the requests since the last call. */
function openPage(origin: string, fetch: () => Promise<unknown>) {
  const posted: string[] = [];
  const heard: unknown[] = [];
  const given = { origin: payOrigin, turns: [['balance'], ['wallets']], nonce: 'n1' };
  // `setInterval` is not among the parameters, so the script takes the global one, which the fake
  // timers control.
  const run = new Function('postToApp', 'location', 'fetch', pageScript(source, given));
  run(
    (text: string) => heard.push(JSON.parse(text)),
    { origin },
    (_: string, { body }: { readonly body: string }) => {
      posted.push(body);
      return fetch();
    },
  );
  return { heard, take: () => posted.splice(0) };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test.each([
  ['answers', async () => ({ text: async () => 'an answer' }), 13],
  ['is away', () => Promise.reject(new TypeError('Failed to fetch')), 0],
])(
  'a service that %s gets many requests at first, then three a minute',
  async (_, fetch, answerCount) => {
    const { take, heard } = openPage(payOrigin, fetch);
    await vi.advanceTimersByTimeAsync(19_000);
    // One turn comes at once and eight more follow by 12 seconds, which makes nine. The slow timer
    // then fires at 20, 40, 60 and 80 seconds, starting with "wallets" because nine is odd. That
    // gives 13 answers in all.
    expect(take().join(' ')).toBe(`${'balance wallets '.repeat(4)}balance`);
    await vi.advanceTimersByTimeAsync(62_000);
    expect(take()).toEqual(['wallets', 'balance', 'wallets', 'balance']);
    expect(heard).toEqual(
      Array(answerCount).fill({ ok: true, text: 'an answer', origin: payOrigin, n: 'n1' }),
    );
  },
);

test('the script sends nothing from the page of another site', () => {
  expect(openPage(accountsOrigin, async () => null).take()).toEqual([]);
});
