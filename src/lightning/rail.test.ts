/*
 * Checks how `rail.ts` chooses between the user's node and his wallet, and what it does when the
 * connection changes while a request is open. `connectNode` stores a node and replaces the HTTP
 * client, so each test decides which paths get an answer. The stores and the HTTP client are
 * shared by the tests, so both connections are cleared after each one.
 */
import { afterEach, expect, test } from 'vitest';
import { replaceHttpClient } from '../platform/http.ts';
import { clearLndNode, getLnNodeState, setLndDisplay, setLndNode } from './lnd/lnd-store.ts';
import { clearNwcConnection, setNwcConnection } from './nwc/nwc-store.ts';
import { lnCreateInvoice, lnPayer, lnPayInvoice, lnRefreshInfo } from './rail.ts';

const KEY = 'ab'.repeat(32);

/** Connects a node that answers these paths and refuses all others. */
function connectNode(answers: Readonly<Record<string, object>>): void {
  // The real request is packed as JSON into the body of the one that the HTTP client gets. Only
  // its path is compared, so the host doesn't matter.
  setLndNode({ url: 'node.home', macaroon: KEY, tlsCert: null });
  replaceHttpClient(async (_, init) => {
    const { url } = JSON.parse(String(init?.body));
    const answer = answers[new URL(url).pathname];
    return Response.json({ status: answer ? 200 : 403, body: JSON.stringify(answer ?? {}) });
  });
}

afterEach(() => {
  clearLndNode();
  clearNwcConnection();
});

test('the user’s node is preferred to his wallet, and without both a payment fails', async () => {
  await expect(lnPayInvoice('lnbc1', 1)).rejects.toMatchObject({ code: 'NOT_CONNECTED' });
  setNwcConnection({ walletPub: KEY, relay: 'wss://relay.example', secret: KEY, lud16: null });
  connectNode({ '/v1/channels/transactions': { payment_preimage: KEY } });
  expect(await lnPayInvoice('lnbc1', 1)).toEqual({ preimage: KEY, feesPaidMsat: null });
  // The path for new invoices isn't among the answers, so the node replies 403. The error is
  // passed on, and the wallet isn't tried instead.
  await expect(lnCreateInvoice(1500, '', 60)).rejects.toMatchObject({ code: 'AUTH' });
});

test('after the node was disconnected, its payer answers “unknown”', async () => {
  connectNode({});
  const payer = lnPayer(1);
  // The payer remembers the id `node.home`, but now nothing is connected, so it answers without
  // sending a request.
  clearLndNode();
  expect(await payer?.findPayment(KEY)).toEqual({ kind: 'unknown' });
});

test('a late answer from the former node doesn’t change the new node’s name and balance', async () => {
  connectNode({ '/v1/getinfo': { alias: 'old' }, '/v1/balance/channels': {} });
  // The former node is taken before the first `await`, so this request still belongs to it when
  // the next line connects another.
  const refresh = lnRefreshInfo();
  setLndNode({ url: 'new.home', macaroon: KEY, tlsCert: null });
  await refresh;
  expect(getLnNodeState()).toMatchObject({ alias: null, localMsat: null });
});

test('if one of two requests fails, the stored name and balance stay', async () => {
  const name = { '/v1/getinfo': { alias: 'new' } };
  connectNode(name);
  setLndDisplay({ alias: 'old', localMsat: 5 });
  // The balance path is refused. Name and balances are stored together after both requests, so the
  // new name isn't stored either.
  await expect(lnRefreshInfo()).rejects.toMatchObject({ code: 'AUTH' });
  expect(getLnNodeState()).toMatchObject({ alias: 'old', localMsat: 5 });

  connectNode({ ...name, '/v1/balance/channels': { local_balance: { sat: '2' } } });
  await lnRefreshInfo();
  // 2 sats are stored as 2000 msat, and a missing remote balance counts as 0.
  expect(getLnNodeState()).toMatchObject({ alias: 'new', localMsat: 2000, remoteMsat: 0 });
});
