/*
 * Runs the request script in a simulated page to check how often it posts, since a repeated post
 * could move money twice. `openPage` hands out prepared answers, one for each post, and collects
 * what the script posts and tells the app; fake timers then drive the script's repeated tries. The
 * last tests cover how values are embedded in a script and how an answer is judged.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { settings } from '../../settings.ts';
import { pageScript } from './page-script.ts';
import source from './pay-request.js?raw';
import { readSuccess } from './WebViewApi.tsx';

const { payOrigin, accountsOrigin } = settings;

/**
 * "lost" fails before any response, "broken" fails while the body is read, and `afterMs` delays
 * the body.
 */
type Answer = 'lost' | 'broken' | { readonly text: string; readonly afterMs?: number };

/** Runs the request's script in a simulated page, and records the posts and the messages to the app. */
function openPage(answers: readonly Answer[], { origin = payOrigin, needsCsrf = false } = {}) {
  const left = [...answers];
  const posted: string[] = [];
  const heard: unknown[] = [];
  const page: Record<string, unknown> = {};

  async function fetch(url: string, init: RequestInit) {
    posted.push(`${init.method} ${url} ${init.body}`);
    const answer = left.shift();
    // Without a prepared answer the request stays open for good, so the script never learns its
    // outcome.
    if (!answer) return new Promise(() => {});
    if (answer === 'lost') throw new TypeError('Failed to fetch');
    return {
      async text() {
        if (answer === 'broken') throw new TypeError('network error');
        if (answer.afterMs) await new Promise((resolve) => setTimeout(resolve, answer.afterMs));
        return answer.text;
      },
    };
  }

  const given = { origin: payOrigin, body: 'function=x', needsCsrf, nonce: 'n1' };
  // The parameters shadow the globals of the same names, while the timers stay global and thus
  // fake.
  const run = new Function('postToApp', 'location', 'fetch', 'window', pageScript(source, given));
  run((text: string) => heard.push(JSON.parse(text)), { origin }, fetch, page);
  return { posted, heard, page };
}

const PAGE = { text: '<html>' };
const JSON_ANSWER = { text: '{"success":true}' };
const heardText = ({ text }: { readonly text: string }) => ({
  ok: true,
  text,
  origin: payOrigin,
  n: 'n1',
});

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

// The script tries at once and then every 1200 ms, nine times in all. A web page clears its
// `isPosted`, so twenty pages give 9 posts; a failure leaves it set, so the second answer is never
// used.
test.each<[string, Answer[], number]>([
  ['answered at once', [JSON_ANSWER], 1],
  ['answered after several ticks', [{ ...JSON_ANSWER, afterMs: 5000 }], 1],
  ['never answered', [], 1],
  ['interrupted in the middle of the answer', ['broken', JSON_ANSWER], 1],
  ['interrupted before the answer', ['lost', JSON_ANSWER], 1],
  ['answered with a web page first, and then with JSON', [PAGE, JSON_ANSWER], 2],
  ['answered only with web pages', Array(20).fill(PAGE), 9],
])('a request is posted the right number of times if it is %s', async (_, answers, count) => {
  const { posted, heard } = openPage(answers);
  expect(posted).toEqual(['POST /ajax.php function=x']);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(posted).toHaveLength(count);
  const last = answers.at(count - 1);
  if (typeof last === 'object') expect(heard.at(-1)).toEqual(heardText(last));
});

test('waits for the token of the page', async () => {
  const { posted, page } = openPage([JSON_ANSWER], { needsCsrf: true });
  // The tries at 0 and 1200 ms find no token; the one at 2400 ms does.
  await vi.advanceTimersByTimeAsync(1300);
  expect(posted).toEqual([]);
  page.ZUZ_CSRF = 'a&b';
  await vi.advanceTimersByTimeAsync(60_000);
  expect(posted).toEqual(['POST /ajax.php function=x&csrf_token=a%26b']);
});

test('sends nothing from the page of another site', async () => {
  const { posted } = openPage([], { origin: accountsOrigin });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(posted).toEqual([]);
});

test('values can’t break out of the script', () => {
  const value = '"\\\u2028</script><!--';
  const script = pageScript('return given;', { value });
  expect(script).not.toMatch(/[\u2028<]/);
  expect(new Function(script)()).toEqual({ value });
});

// Only a literal `true` counts as success, and null means that no JSON came, so the request goes
// on.
test.each([
  ['{"success":true}', true],
  ['{"success":false,"response":{"ok":true}}', true],
  ['{"ok":true}', true],
  ['{"success":1,"ok":"true","response":"ok"}', false],
  ['null', false],
  ['7', false],
  ['<html>', null],
])('%s counts as %s', (text, isSuccess) => {
  expect(readSuccess(text)).toBe(isSuccess);
});
