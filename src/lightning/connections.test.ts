/*
 * Covers the two ways to connect Lightning, a wallet code and an LND node: reading the code,
 * restoring saved state, notifying listeners and closing the wallet's client. Both stores are
 * module state, so they are cleared before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  clearLndNode,
  getLnNodeState,
  hydrateLnNode,
  lnNodeToJson,
  setLndDisplay,
  setLndNode,
  subscribeLnNode,
} from './lnd/lnd-store.ts';
import { nwcClientFor } from './nwc/nwc-session.ts';
import {
  clearNwcConnection,
  getNwcState,
  hydrateNwc,
  nwcToJson,
  setNwcAlias,
  setNwcBalance,
  setNwcConnection,
  subscribeNwc,
} from './nwc/nwc-store.ts';
import { parseNwcUri } from './nwc/nwc-uri.ts';

/**
 * Keys and secrets are 64 lower-case hex digits. The tests below damage them by replacing text,
 * which changes only the first match.
 */
const KEY = 'ab'.repeat(32);
const SECRET = 'cd'.repeat(32);
const CONN = { walletPub: KEY, relay: 'wss://relay.example', secret: SECRET, lud16: 'me@home.org' };
const NODE = { url: 'node.home', macaroon: 'ab'.repeat(8), tlsCert: '-BEGIN CERTIFICATE-' };

beforeEach(() => {
  clearNwcConnection();
  clearLndNode();
});

const code = (query: string, key = KEY) => `nostr+walletconnect://${key}?${query}`;
const QUERY = `relay=wss%3A%2F%2Frelay.example&secret=${SECRET}`;

// The second row shows that the first relay wins, and that an unusable lud16 becomes null without
// spoiling the rest of the code.
test.each([
  [`${QUERY}&lud16=me%40home.org`, CONN.lud16],
  [`${QUERY}&relay=wss://other.example&lud16=${'x'.repeat(97)}`, null],
])('reads the code with %s', (query, lud16) => {
  const conn = { ...CONN, lud16 };
  expect(parseNwcUri(` ${code(query)}\n`)).toEqual(conn);
  // Upper-case hex digits are read as lower case, and the scheme may be in either case.
  const loud = code(query.replace(SECRET, SECRET.toUpperCase()), KEY.toUpperCase());
  expect(parseNwcUri(loud.replace('nostr', 'NOSTR'))).toEqual(conn);
});

// In order: a bare key, a key of 63 digits, no question mark, an unencrypted relay, a relay scheme
// in upper case, and a secret that isn't hex.
test.each([
  KEY,
  code(QUERY, KEY.slice(1)),
  code(QUERY).replace('?', '&'),
  code(QUERY.replace('wss', 'ws')),
  code(QUERY.replace('wss', 'WSS')),
  code(QUERY.replace('cd', 'xy')),
])('%s is not a connection code', (text) => expect(parseNwcUri(text)).toBeNull());

test('a stored wallet is restored without damaged fields', () => {
  setNwcConnection(CONN);
  setNwcAlias('blue');
  setNwcBalance(5000);
  const saved = nwcToJson();
  expect(saved).toBe(JSON.stringify({ conn: CONN, alias: 'blue', balanceMsat: 5000 }));
  // Each field is checked on its own: the upper-case key costs the connection and the quoted
  // number costs the balance, but the alias survives.
  hydrateNwc(saved.replace(KEY, KEY.toUpperCase()).replace('5000', '"5000"'));
  expect(getNwcState()).toEqual({ conn: null, alias: 'blue', balanceMsat: null });
  hydrateNwc(saved);
  expect(nwcToJson()).toBe(saved);
  // Text that can't be parsed or isn't an object gives the empty state instead of an error, and
  // replaces the wallet restored just before.
  for (const text of ['{', '[]', 'null']) {
    hydrateNwc(text);
    expect(getNwcState()).toEqual({ conn: null, alias: null, balanceMsat: null });
  }
});

test('a stored node is restored without damaged fields', () => {
  setLndNode(NODE);
  setLndDisplay({ alias: 'home', localMsat: 1500 });
  const saved = lnNodeToJson();
  // Unlike the stored wallet key, an upper-case macaroon is accepted and lowered. A certificate
  // without 'BEGIN' is dropped while the node stays.
  hydrateLnNode(saved.replace(NODE.macaroon, NODE.macaroon.toUpperCase()).replace('BEGIN', ''));
  expect(getLnNodeState()).toEqual({
    ...{ node: { ...NODE, tlsCert: null }, alias: 'home', localMsat: 1500, remoteMsat: null },
  });
  // A macaroon of two digits is too short, and without a macaroon there is no node.
  hydrateLnNode(saved.replace(NODE.macaroon, 'ab'));
  expect(getLnNodeState().node).toBeNull();
});

test('listeners only hear of changes, and a new connection starts without the old name and balance', () => {
  const listener = vi.fn();
  subscribeNwc(listener);
  subscribeLnNode(listener);
  // Clears the earlier calls first, so the result counts only what this one change caused.
  const countCalls = (change: () => void) => {
    listener.mockClear();
    change();
    return listener.mock.calls.length;
  };
  expect(countCalls(() => hydrateNwc(null))).toBe(0);
  expect(countCalls(() => setNwcAlias('blue'))).toBe(1);
  expect(countCalls(() => setNwcAlias('blue'))).toBe(0);
  expect(countCalls(() => setLndDisplay({ alias: 'home', localMsat: 5 }))).toBe(1);
  // The alias is left out, which keeps the old one, and the balance is the same, so nothing
  // changes.
  expect(countCalls(() => setLndDisplay({ localMsat: 5 }))).toBe(0);
  setNwcConnection(CONN);
  setLndNode(NODE);
  expect([getNwcState().alias, getLnNodeState().localMsat]).toEqual([null, null]);
});

// The client belongs to the connection, not to the whole state, so a new alias must not replace
// it. Code that still holds the client after the connection is cleared gets a rejection instead of
// a payment.
test('the client is kept as long as its connection, and can’t pay afterwards', async () => {
  setNwcConnection(CONN);
  const client = nwcClientFor();
  setNwcAlias('blue');
  expect(nwcClientFor()).toBe(client);
  clearNwcConnection();
  expect(nwcClientFor()).toBeNull();
  await expect(client?.payInvoice('lnbc1')).rejects.toThrow('connection closed');
});
