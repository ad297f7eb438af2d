/*
 * Runs the app's HTTP functions against a real server on this machine that follows a script. A
 * test fills `deeds` with what each host does, calls `fetchJson` or `fetchText` with made-up host
 * names, and the replaced client sends every request to the one local port. There `serve` notes
 * the request in `seen` and acts out the next deed, so that a test can compare which hosts were
 * asked, in which order and when. Calls with long pauses run in `leap`, which moves a fake clock;
 * it relies on `underWay` to know when no answer is on its way.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { requestLocal } from '../../sandbox/test-client.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { getConnectivityState, subscribeConnectivity, subscribeSilence } from './connectivity.ts';
import { fetchJson, fetchText, HttpError } from './http.ts';

/**
 * How the server treats one request: it answers, breaks the connection, or stops in the middle of the
 * answer.
 */
type Deed =
  { status?: number; body?: string; retryAfter?: string; slowMs?: number } | 'hang up' | 'stall';

const OK = { body: '{"ok":true}' };
const server = createServer((request, response) => void serve(request, response));
/** How each host treats its requests, one after the other. The last entry is repeated. */
let deeds: Record<string, Deed[]> = {};
/**
 * The server runs in the same process as the tests, so `atMs` follows the fake clock while one is
 * installed.
 */
let seen: { host: string; line: string; body: string; atMs: number }[] = [];
/** The hosts whose answer was cancelled by the client. */
let cancelled: string[] = [];
/** The numbers of requests whose answer is still being sent. */
const underWay = new Set<string>();

async function serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
  // The first label of the name selects the script: "a.round-3.test" is host "a".
  const host = request.headers.host?.split('.')[0] ?? '';
  let body = '';
  for await (const chunk of request) body += chunk;
  const line = `${request.method} ${request.url} ${request.headers['x-key'] ?? ''}`.trim();
  seen.push({ host, line, body, atMs: Date.now() });
  const queue = deeds[host] ?? [];
  const deed = queue.length > 1 ? queue.shift() : queue[0];
  // A host without a script breaks the connection too.
  if (deed === 'hang up' || !deed) return void request.socket.destroy();
  if (deed === 'stall') {
    // This answer never ends. If its number stayed, `leap` could wait for it forever and never
    // reach the time-out.
    underWay.delete(String(request.headers['x-number']));
    response.on('close', () => cancelled.push(host));
    return void response.writeHead(200).write('{"ok":');
  }
  // For tests with the real clock only: in `leap` this timer would be a fake one, and the clock
  // stands still as long as the request is under way.
  if (deed.slowMs) await new Promise((resolve) => setTimeout(resolve, deed.slowMs));
  const headers = deed.retryAfter ? { 'retry-after': deed.retryAfter } : {};
  response.writeHead(deed.status ?? 200, headers).end(deed.body ?? '');
}

/**
 * Never reset, so that a late answer from one test can't remove the number of a request from
 * another.
 */
let requests = 0;
let round = 0;
/** New host names for each test, because the client remembers failures by host. */
const hosts = (...names: string[]) => names.map((name) => `http://${name}.round-${round}.test`);
const asked = () => seen.map(({ host }) => host).join(' ');

beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const client = requestLocal((server.address() as AddressInfo).port);
  replaceHttpClient(async (url, init) => {
    requests += 1;
    const number = String(requests);
    underWay.add(number);
    // The number travels with the request so that `serve` can take a stalled one out of
    // `underWay`.
    const headers = { ...init?.headers, 'x-number': number };
    return client(url, { ...init, headers }).finally(() => underWay.delete(number));
  });
});
afterAll(() => {
  // Stalled answers can still hold connections open, and `close` alone doesn't end those.
  server.closeAllConnections();
  server.close();
});
beforeEach(() => {
  round += 1;
  seen = [];
  cancelled = [];
});
afterEach(() => void vi.useRealTimers());

/** Runs a call with a fake clock that skips all pauses, but not the time in which an answer is being sent. */
async function leap<T>(start: () => Promise<T>): Promise<T> {
  // `setImmediate` stays real, because the loop below needs it to let the network traffic go on.
  // The fake clock stays in place after the call, until `afterEach` removes it.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  const call = start();
  let isSettled = false;
  const settle = () => {
    isSettled = true;
  };
  // Handles a rejection at once, so that it doesn't count as unhandled while the loop runs. The
  // caller still gets it from `call`.
  call.then(settle, settle);
  // The clock jumps to the next timer only after several turns without a request under way. These
  // turns give the code time to send its next request before a pause is skipped.
  for (let idleTicks = 0; !isSettled; idleTicks += 1) {
    await new Promise((resolve) => setImmediate(resolve));
    if (underWay.size > 0) idleTicks = 0;
    else if (idleTicks > 3) await vi.advanceTimersToNextTimerAsync();
  }
  return call;
}

// The pause doubles from 600 to 1200 ms unless the server names one, and it is at most 30 seconds.
// A 404 isn't retried at all.
test.each<[string, Deed, number[]]>([
  ['HTTP status 503', { status: 503 }, [600, 1200]],
  ['a broken connection', 'hang up', [600, 1200]],
  ['a page instead of JSON', { body: '<html>' }, [600, 1200]],
  ['a Retry-After of 2 seconds', { status: 429, retryAfter: '2' }, [2000, 2000]],
  ['a Retry-After of 120 seconds', { status: 503, retryAfter: '120' }, [30_000, 30_000]],
  [
    'a Retry-After with a date',
    { status: 503, retryAfter: 'Fri, 07 Nov 2036 23:59:59 GMT' },
    [30_000, 30_000],
  ],
  ['HTTP status 404', { status: 404 }, []],
])('pauses before asking the same host again: %s', async (_, deed, pausesMs) => {
  deeds = { a: [deed] };
  await expect(
    leap(() => fetchJson({ hosts: hosts('a'), path: '/x', retries: 2 })),
  ).rejects.toThrow();
  const times = seen.map(({ atMs }) => atMs);
  // Exact numbers are possible because the fake clock moves only by whole timers, not by the time
  // that the requests take.
  expect(times.slice(1).map((time, index) => time - (times[index] as number))).toEqual(pausesMs);
});

test('the answer of a successful retry is returned', async () => {
  // All retries go to the first host before the second gets a turn, so b is never asked.
  deeds = { a: [{ status: 500 }, 'hang up', OK], b: [OK] };
  const options = { hosts: hosts('a', 'b'), path: '/x', retries: 2 };
  expect(await leap(() => fetchJson(options))).toEqual({ ok: true });
  expect(asked()).toBe('a a a');
});

test('a failed host is asked last until its cool-down ends; the last host of a list gets no cool-down', async () => {
  deeds = { a: [{ status: 404 }], b: ['hang up'], c: [{ status: 404 }, OK] };
  const options = { hosts: hosts('a', 'b', 'c'), path: '/x' };
  await expect(fetchJson(options)).rejects.toThrow('HTTP 404');
  await fetchJson(options);
  expect(asked()).toBe('a b c c');

  // Hosts a and b are still cooling down, so c comes first. It fails, and a answers although its
  // cool-down hasn't ended.
  deeds = { a: [OK], b: ['hang up'], c: ['hang up'] };
  await fetchJson(options);
  expect(asked()).toBe('a b c c c a');

  // After more than a minute the order of the list holds again: a is asked and fails, then b
  // answers. Only the date is faked, as the requests need real timers.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_001 });
  deeds = { a: [{ status: 404 }], b: [OK], c: [OK] };
  await fetchJson(options);
  expect(asked()).toBe('a b c c c a a b');
});

test('the next host gets the complete request, also after a time-out', async () => {
  deeds = { a: ['stall'], b: [OK] };
  const [a = '', b = ''] = hosts('a', 'b');
  const request = { method: 'POST', headers: { 'x-key': 'k' }, body: '{"raw":"0x1"}' };
  const urls = [`${a}/v1?q=1`, `${b}/v1?q=2`];
  const startMs = Date.now();
  await leap(() => fetchJson({ hosts: urls, path: '/', timeoutMs: 7000, ...request }));
  // The clock is still the fake one here, so the difference includes the seconds that were
  // skipped.
  expect(Date.now() - startMs).toBeGreaterThanOrEqual(7000);
  expect(seen).toMatchObject([
    { host: 'a', line: 'POST /v1?q=1 k', body: '{"raw":"0x1"}' },
    { host: 'b', line: 'POST /v1?q=2 k', body: '{"raw":"0x1"}' },
  ]);
});

test('callers get the parsed body, or an error with the status', async () => {
  // With 122 characters, the page is longer than the 120 that an error message quotes. The error's
  // `body` keeps all of it.
  const page = `${'x'.repeat(120)}yz`;
  const get = (deed: Deed, more = {}) => {
    deeds = { a: [deed] };
    return fetchJson({ hosts: hosts('a'), path: '/x', ...more });
  };
  const failure = await get({ status: 502, body: page }).catch((error: unknown) => error);
  expect(failure).toBeInstanceOf(HttpError);
  const message = `HTTP 502: ${'x'.repeat(120)}`;
  expect(failure).toMatchObject({ name: 'HttpError', status: 502, body: page, message });
  await expect(get({ body: page })).rejects.toThrow(/^non-JSON response: x{120}$/);
  await expect(get({ body: '' })).rejects.toThrow(/^non-JSON response: $/);
  await expect(leap(() => get('stall'))).rejects.toMatchObject({ name: 'AbortError' });
  expect(await get({ body: '' }, { emptyAsUndefined: true })).toBeUndefined();
  expect(await get({ body: 'null' })).toBeNull();
  deeds = { a: [{ body: '' }] };
  expect(await fetchText({ hosts: hosts('a'), path: '/x' })).toBe('');
  await expect(fetchJson({ hosts: [], path: '/x' })).rejects.toThrow('net: no hosts');
});

test("spaced requests to one host run one at a time and don't delay other requests", async () => {
  deeds = { a: ['hang up', OK], b: [OK] };
  const get = (name: string, path: string, minSpacingMs: number) =>
    fetchJson({ hosts: hosts(name), path, minSpacingMs }).catch(() => 'failed');
  const startMs = await leap(async () => {
    // Read inside `leap`, where the clock already stands still, so that the first request starts
    // at exactly 0.
    const now = Date.now();
    await Promise.all([
      get('a', '/1', 1000),
      get('a', '/2', 1000),
      get('a', '/3', 3000),
      get('a', '/unspaced', 0),
      get('b', '/other', 1000),
    ]);
    return now;
  });
  // Each request keeps its own distance from the one before it: /2 starts at 0 + 1000 and /3 at
  // 1000 + 3000. Cutting 5 characters removes "GET /".
  const starts = Object.fromEntries(seen.map(({ line, atMs }) => [line.slice(5), atMs - startMs]));
  expect(starts).toEqual({ 1: 0, 2: 1000, 3: 4000, unspaced: 0, other: 0 });
});

test('a spaced request waits for the end of the one before it', async () => {
  // The spacing of 1 ms is over long before the 40 ms of the first answer, so only the wait for
  // that answer can hold the second request back.
  deeds = { a: [{ ...OK, slowMs: 40 }, OK] };
  const get = () => fetchJson({ hosts: hosts('a'), path: '/x', minSpacingMs: 1 });
  const first = get().then(() => expect(asked()).toBe('a'));
  await Promise.all([first, get()]);
  expect(asked()).toBe('a a');
});

test('a race ends with the first good answer', async () => {
  deeds = { a: ['stall'], b: [{ status: 500 }], c: [OK] };
  const options = { hosts: hosts('a', 'b', 'c'), path: '/x', raceHosts: true };
  expect(await fetchJson(options)).toEqual({ ok: true });
  // Sorted, because the requests of a race can arrive in any order.
  expect(asked().split(' ').sort().join(' ')).toBe('a b c');

  deeds = { a: ['stall'], b: [{ status: 500 }], c: ['hang up'] };
  // With no good answer, the race lasts until the stalled host times out.
  await expect(leap(() => fetchJson(options))).rejects.toMatchObject({ name: 'AbortError' });

  // A request that changes something goes to one host at a time.
  seen = [];
  deeds = { a: [OK], b: [OK], c: [OK] };
  await fetchJson({ ...options, method: 'POST' });
  expect(asked()).toBe('a');
});

test.each([false, true])(
  'the app goes offline after two calls that none of several hosts answers (race: %s)',
  async (raceHosts) => {
    const heard: boolean[] = [];
    const stop = subscribeConnectivity(() => heard.push(getConnectivityState().online));
    const { reconnects } = getConnectivityState();
    const call = async (...each: Deed[]) => {
      const names = ['a', 'b'].slice(0, each.length);
      deeds = Object.fromEntries(names.map((name, index) => [name, [each[index] as Deed]]));
      await fetchJson({ hosts: hosts(...names), path: '/x', raceHosts }).catch(() => {});
      return getConnectivityState();
    };
    // An answered call clears failures that earlier tests may have left in the shared state.
    await call(OK, OK);
    expect(await call('hang up', 'hang up')).toMatchObject({ online: true });
    await call('hang up');
    // The count is still 1: neither the call to a single host nor the one in which a host answered
    // with status 500 has raised or cleared it. The next silent call makes it 2.
    expect(await call('hang up', { status: 500 })).toMatchObject({ consecutiveSweepFailures: 1 });
    expect(await call('hang up', 'hang up')).toMatchObject({ online: false });
    expect(await call(OK)).toMatchObject({ online: true, reconnects: reconnects + 1 });
    expect(heard).toEqual([false, true]);
    stop();
  },
);

test("a single silent host doesn't mean that the phone is offline, but the silence is reported", async () => {
  const hear = vi.fn();
  const stop = subscribeSilence(hear);
  // Status 500 is an answer too, so only the second call meets silence.
  deeds = { a: [{ status: 500 }, 'hang up'] };
  const call = () => fetchJson({ hosts: hosts('a'), path: '/x' }).catch(() => {});
  await call();
  expect(hear).not.toHaveBeenCalled();
  await call();
  expect(hear).toHaveBeenCalledOnce();
  stop();
});

/**
 * Accepts only the body of `OK`. The tests below call a request with this check a read.
 */
const isAnswer = (value: unknown) => JSON.stringify(value) === '{"ok":true}';

test.each<[string, Deed, number]>([
  ['has a rate limit', { status: 429, retryAfter: '30' }, 0],
  ['returns an invalid answer', { body: '{"error":"busy"}' }, 0],
  ['breaks the connection', 'hang up', 0],
  ['stops in the middle of its answer', 'stall', 2000],
])('a read soon goes on to the next host if the first one %s', async (_, deed, waitMs) => {
  deeds = { a: [deed], b: [OK] };
  const options = { hosts: hosts('a', 'b'), path: '/x', retries: 1, isAnswer };
  const startMs = Date.now();
  await leap(async () => {
    await fetchJson(options);
    // The last column is the wait before b is asked: none after a failure, though a retry is
    // allowed, and 2 seconds while a merely stalls.
    expect(Date.now() - startMs).toBeGreaterThanOrEqual(waitMs);
    expect(Date.now() - startMs).toBeLessThan(waitMs + 500);
    // From now on the other host is asked first.
    await fetchJson(options);
  });
  expect(asked()).toBe('a b b');
});

test('once a host has answered a read, the slower hosts stop sending', async () => {
  deeds = { a: ['stall'], b: [OK] };
  await leap(() => fetchJson({ hosts: hosts('a', 'b'), path: '/x', isAnswer }));
  // The server hears of the closed connection a little after the call has returned, hence the
  // polling.
  await expect.poll(() => cancelled).toEqual(['a']);
});

test('a request that waits for its turn is never sent if another host answers first', async () => {
  deeds = { a: ['stall', OK], b: [OK] };
  const [a = '', b = ''] = hosts('a', 'b');
  const spaced = { path: '/x', minSpacingMs: 1 };
  await leap(async () => {
    // This call occupies the queue of host a until it times out, so the next call's request to a
    // has to wait behind it.
    const busy = fetchJson({ hosts: [a], ...spaced }).catch(() => {});
    await fetchJson({ hosts: [a, b], ...spaced, isAnswer });
    await busy;
    // If the waiting request had been sent after all, a would appear once more in the list.
    await fetchJson({ hosts: [a], ...spaced });
  });
  expect(asked()).toBe('a b a');
});

test('after all hosts have failed, a read is retried after the shortest Retry-After', async () => {
  const busy = (retryAfter: string) => ({ status: 429, retryAfter });
  // The shortest wait is the 2 seconds of b. The 30 seconds of a don't count, and the second round
  // starts with a again.
  deeds = { a: [busy('30'), OK], b: [busy('2'), { status: 503 }], c: [{ status: 404 }] };
  const options = { hosts: hosts('a', 'b', 'c'), path: '/x', retries: 1, isAnswer };
  expect(await leap(() => fetchJson(options))).toEqual({ ok: true });
  expect(asked()).toBe('a b c a');
  const [, , , again] = seen;
  expect((again?.atMs ?? 0) - (seen[0]?.atMs ?? 0)).toBeGreaterThanOrEqual(2000);
  expect((again?.atMs ?? 0) - (seen[0]?.atMs ?? 0)).toBeLessThan(3000);
});
