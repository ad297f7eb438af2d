/*
 * Checks what the directory is sent and what its answers lead to, with a replaced HTTP client in
 * place of the network. An entry or {} is a definite answer, while null means that the directory
 * couldn't be reached or didn't give a usable answer, which a caller must not take for "not
 * listed".
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../platform/http.ts';
import { hurry, stopTime } from '../wallet/test-time.ts';
import { askDirectory } from './directory.ts';

beforeAll(stopTime);
afterAll(() => void vi.useRealTimers());

test('the directory gets only the address', async () => {
  const asked: unknown[] = [];
  replaceHttpClient(async (url, init) => {
    asked.push([url, init?.headers, init?.body]);
    return Response.json({ address: 'EQ+/=', memo_required: true });
  });
  const entry = await hurry(askDirectory('https://known.example/accounts', 'EQ+/='));
  expect(entry).toEqual({ address: 'EQ+/=', memo_required: true });
  // The characters +, / and = must arrive escaped, or the slash would split the address into two
  // path segments. The two undefined values show that neither headers nor a body are sent.
  expect(asked).toEqual([['https://known.example/accounts/EQ%2B%2F%3D', undefined, undefined]]);
});

const busy = () => new Response('{"error":"rate limit"}', { status: 429 });
const listed = () => Response.json({ address: 'me', tags: [] });

test.each<[string, (() => Response | Promise<Response>)[], unknown]>([
  ['silent', [() => new Promise(() => {})], null],
  ['gone', [() => Promise.reject(new TypeError('Failed to fetch'))], null],
  ['busy', [busy], null],
  ['busy, and says so with status 200', [() => Response.json({ error: 'rate limit' })], null],
  ['no directory', [() => new Response('<html>')], null],
  ['gone, and answers with a web page', [() => new Response('<html>', { status: 404 })], null],
  ['busy for a moment', [busy, listed], { address: 'me', tags: [] }],
  ['sure that the address isn’t listed', [() => Response.json({})], {}],
  ['sure of that, with status 404', [() => new Response('', { status: 404 })], {}],
])('when the directory is %s', async (_, answers, entry) => {
  let asked = 0;
  replaceHttpClient(async (_, init) => {
    // The last answer repeats, so a lone `busy` also spoils the retry, while `busy, listed`
    // succeeds at the second attempt.
    const answer = answers[Math.min(asked, answers.length - 1)];
    asked += 1;
    // Like a real fetch, the client rejects when its request is aborted, even if the answer never
    // settles.
    const ended = new Promise<never>((_, reject) =>
      init?.signal?.addEventListener('abort', () => reject(new Error('aborted'))),
    );
    return Promise.race([answer?.() ?? busy(), ended]);
  });
  const startedAt = Date.now();
  expect(await hurry(askDirectory('https://known.example', 'me'))).toEqual(entry);
  // The whole lookup, with its retry, is limited to 8000 ms; 100 ms are leeway.
  expect(Date.now() - startedAt).toBeLessThanOrEqual(8100);
});
