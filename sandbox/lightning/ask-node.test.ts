/*
 * Drives the LND client against sandbox nodes: its HTTP layer is swapped for one that calls a
 * local server, whose handler forwards orders to a node over real TLS. The server and the first
 * node are opened once and shared by the tests, so the setup must finish before any of them runs.
 * The tests cover certificate pinning, a connection that breaks during a payment, and which pages
 * and paths the forwarder admits.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { lndCreateInvoice, lndGetInfo, lndPayInvoice } from '../../src/lightning/lnd/lnd-client.ts';
import { replaceHttpClient } from '../../src/platform/http.ts';
import { sendText, startServer } from '../server.ts';
import { requestLocal } from '../test-client.ts';
import { withNodes } from './ask-node.ts';
import { createLedger } from './ledger.ts';
import { createNode } from './node.ts';

const site = withNodes(({ response }) => sendText(response, 200, 'the app'), 'localhost');
const OWN_PAGE = { 'sec-fetch-site': 'same-origin' };
const node = createNode('home', createLedger());
const other = createNode('other', createLedger());

let server: Awaited<ReturnType<typeof startServer>>;
let tlsCert: string;
let url: string;

beforeAll(async () => {
  server = await startServer(0, () => site);
  ({ certificate: tlsCert, url } = await node.open());
  const ask = requestLocal(server.port);
  // The forwarder answers 403 without this header. It is spread last, so it replaces any header of
  // the same name.
  replaceHttpClient((address, init) =>
    ask(address, { ...init, headers: { ...(init?.headers as object), ...OWN_PAGE } }),
  );
});
afterAll(() => server.close());

const macaroon = node.macaroons.admin;

test('a node with a self-signed certificate answers if the app has the same certificate', async () => {
  const home = { url, tlsCert, macaroon };
  expect(await lndGetInfo(home)).toMatchObject({ alias: 'home node' });
  expect(await lndCreateInvoice(home, 1500, 'rent', 60)).toHaveProperty('bolt11');
  await expect(lndGetInfo({ ...home, tlsCert: null })).rejects.toThrow('paste the tls.cert file');
});

test('with another certificate nothing is sent to the node', async () => {
  const { url: otherUrl } = await other.open();
  // The address belongs to one node and the certificate to the other, so the TLS handshake fails
  // before a path or macaroon is sent.
  const forged = { url: otherUrl, tlsCert, macaroon };
  await expect(lndGetInfo(forged)).rejects.toThrow('doesn’t have this certificate');
  expect(other.calls).toEqual([]);
  // Plain HTTP has no certificate to compare, and the second text can't be parsed as one. Both end
  // in the same failure as a wrong certificate.
  const plain = { ...forged, url: `http://localhost:${server.port}` };
  for (const node of [plain, { url, tlsCert: 'BEGIN CERTIFICATE', macaroon }]) {
    await expect(lndGetInfo(node)).rejects.toThrow('doesn’t have this certificate');
  }
});

test('if the connection breaks during a payment, the payment may still succeed', async () => {
  const broken = await startServer(
    0,
    () =>
      ({ response }) =>
        void response.destroy(),
  );
  const home = { url: `http://localhost:${broken.port}`, tlsCert: null, macaroon };
  // The server accepts the connection and then destroys it, so the request may have arrived and
  // the outcome stays open.
  await expect(lndPayInvoice(home, 'lnbc1', 1)).rejects.toMatchObject({ isOpen: true });
  await broken.close();
  // Now no connection is made at all, so the payment surely didn't start.
  await expect(lndPayInvoice(home, 'lnbc1', 1)).rejects.toMatchObject({ isOpen: false });
});

test('only the app’s own pages may send requests, and only to paths of a node', async () => {
  const order = { url: `${url}/v1/getinfo`, method: 'GET', headers: {}, body: null, timeoutMs: 99 };
  const post = async (target: string, headers: Record<string, string>) => {
    const body = JSON.stringify({ ...order, url: target, certificate: tlsCert });
    const init = { method: 'POST', headers, body };
    return (await requestLocal(server.port)('http://localhost/lnd', init)).status;
  };
  expect(await post(order.url, OWN_PAGE)).toBe(200);
  expect(await post(order.url, { 'sec-fetch-site': 'same-site' })).toBe(403);
  // A foreign origin is refused even if the other header claims the same origin.
  expect(await post(order.url, { ...OWN_PAGE, origin: 'http://evil.example' })).toBe(403);
  expect(await post(`${url}/v1/seed`, OWN_PAGE)).toBe(403);
});
