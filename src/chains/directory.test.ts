import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../platform/http.ts';
import { hurry, stopTime } from '../wallet/test-time.ts';
import { askDirectory } from './directory.ts';

beforeAll(stopTime);
afterAll(() => void vi.useRealTimers());

test('hears of the address alone', async () => {
  const asked: unknown[] = [];
  replaceHttpClient(async (url, init) => {
    asked.push([url, init?.headers, init?.body]);
    return Response.json({ memo_required: true });
  });
  const entry = await hurry(askDirectory('https://known.example/accounts', 'EQ+/='));
  expect(entry).toEqual({ memo_required: true });
  expect(asked).toEqual([['https://known.example/accounts/EQ%2B%2F%3D', undefined, undefined]]);
});

test.each<[string, () => Promise<Response>]>([
  ['silent', () => new Promise(() => {})],
  ['gone', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['busy', async () => new Response('{"error":"rate limit"}', { status: 429 })],
  ['no directory', async () => new Response('<html>')],
])('holds no payment up when it is %s', async (_, answer) => {
  replaceHttpClient(async (_, init) => {
    const ended = new Promise<never>((_, reject) =>
      init?.signal?.addEventListener('abort', () => reject(new Error('aborted'))),
    );
    return Promise.race([answer(), ended]);
  });
  const startedAt = Date.now();
  expect(await hurry(askDirectory('https://known.example', 'me'))).toEqual({});
  expect(Date.now() - startedAt).toBeLessThanOrEqual(4100);
});
