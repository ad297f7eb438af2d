/*
 * Sends requests through the gate to a fake site on a real local server, and checks which of them
 * get through and how the answers change. Requests that pass are logged in `reached`, and a test
 * can replace `site` before it sends any. A framed page takes two visits: the first answer is a
 * question that carries a key, and the second visit brings the key back as `gate=`.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { sandboxSettings } from '../src/settings.ts';
import { createGate } from './gate.ts';
import { type Handler, sendText, startServer } from './server.ts';
import { requestLocal } from './test-client.ts';

let server: Awaited<ReturnType<typeof startServer>>;
let origin: string;
let site: Handler;
let reached: string[];

beforeAll(async () => {
  // The gate's settings need the port, which is known only once the server listens. So the server
  // gets a function that reads `gated` at each request; handing over `gated` itself would keep
  // this empty handler.
  let gated: Handler = () => {};
  server = await startServer(0, () => (exchange) => gated(exchange));
  const settings = sandboxSettings(server.port);
  origin = settings.payOrigin;
  gated = createGate(settings)((exchange) => {
    reached.push(`${exchange.request.method} ${exchange.url.href} ${exchange.body}`);
    return site(exchange);
  });
});
afterAll(() => server.close());
beforeEach(() => {
  reached = [];
  site = ({ response }) => sendText(response, 200, '<html><head><title>', 'text/html');
});

/**
 * Sets the headers by which the gate recognizes a framed request. `init.headers` must be a plain
 * object, because spreading a `Headers` instance adds nothing.
 */
const visit = (path: string, from = 'same-origin', init: RequestInit = {}) =>
  requestLocal(server.port)(origin + path, {
    ...init,
    headers: { 'sec-fetch-dest': 'iframe', 'sec-fetch-site': from, ...init.headers },
  });

async function readKey(question: Response): Promise<string> {
  return /"key":"([\w-]+)"/.exec(await question.text())?.[1] ?? '';
}

test('a framed page is loaded only with the key that was issued for its address', async () => {
  const key = await readKey(await visit('/a?b=%20c', 'cross-site'));
  await visit('/a?b=%20c&gate=made-up');
  await visit(`/a?b=%20c&gate=${key}`, 'cross-site');
  // This key is valid, but the gate accepts it only from the same origin. It repeats the question
  // with the same key, which therefore still works below.
  await visit(`/a?b=%20c&gate=${key}`, 'same-site');
  expect(reached).toEqual([]);
  const page = await (await visit(`/a?b=%20c&gate=${key}`)).text();
  expect(reached).toEqual([`GET ${origin}/a?b=%20c `]);
  expect(page).toMatch(/^<html><head><script>.*<\/script><title>$/s);
});

test('a page in its own tab is returned unchanged', async () => {
  const answer = await requestLocal(server.port)(`${origin}/`);
  expect(await answer.text()).toBe('<html><head><title>');
});

test('a posted form reaches the site once, however often its key is used', async () => {
  const key = await readKey(await visit('/pay', 'same-origin', { method: 'POST', body: 'sum=5' }));
  // A GET is enough: the gate swaps in the stored POST with its body, and deletes the key before
  // the site answers. The second GET only gets a new question.
  await visit(`/pay?gate=${key}`);
  await visit(`/pay?gate=${key}`);
  expect(reached).toEqual([`POST ${origin}/pay sum=5`]);
});

test.each(['/next', 'http://accounts.dadu.localhost/'])('a redirect to %s is kept', async (to) => {
  site = ({ response }) => void response.writeHead(302, { location: to }).end();
  const answer = await visit(`/?gate=${await readKey(await visit('/'))}`);
  expect([answer.status, answer.headers.get('location')]).toEqual([302, to]);
});

test('a redirect to a foreign host is replaced by a page with a script, so that the app can stop it', async () => {
  // The host starts like one of the family but ends in another domain, so comparing only the
  // beginning would let it pass.
  const location = 'https://dadu.localhost.example/';
  site = ({ response }) => void response.writeHead(302, { location }).end();
  const answer = await visit(`/?gate=${await readKey(await visit('/'))}`);
  expect([answer.status, answer.headers.get('location')]).toEqual([200, null]);
  expect(await answer.text()).toContain(`"redirect":"${location}"`);
});
