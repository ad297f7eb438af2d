/*
 * Checks how names are recognized, hashed and resolved, with a local sandbox in place of the name
 * servers. Each test registers names there, and disturb then falsifies or cuts off the answers of
 * one host. The results show the rule behind lookUpWeb3Name: differing answers make a dispute,
 * silent servers only cost the confirmation, and the pay service is asked only if ENS knows
 * nothing or doesn't cover the name.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/sandbox.ts';
import { requestLocal } from '../../sandbox/test-client.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { looksLikeWeb3Name, lookUpWeb3Name, namehash } from './names.ts';

/**
 * In lower case, because addresses read from a contract's answer are returned that way.
 */
const ADDRESS = '0x00000000000000000000000000000000000a11ce';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
  replaceHttpClient(requestLocal(sandbox.port));
});
afterAll(() => sandbox.close());

// The empty name gives the 64 zeros that the hashing starts from. For "foo.eth", "eth" is hashed
// first and "foo" is then added to that result.
test.each([
  ['', '0'.repeat(64)],
  ['eth', '93cdeb708b7545dc668eb9280176169d1c33cfd8ed6f04690a0bcc88a93fc4ae'],
  ['foo.eth', 'de9b09fd7c5f901e23a3f19fecc54828e9c848539801e86591bd9801b019f84f'],
])('the hash of "%s", as published', (name, hash) => {
  expect(namehash(name)).toBe(hash);
});

// "0xabc.eth" has the form of a name, but its prefix marks it as an address. The part before the @
// may have 64 characters, so 65 are too many.
test.each([
  [' Alice.ETH ', true],
  ['alice@wallet', true],
  ['pay.alice.crypto', true],
  ['alice', false],
  ['a..b', false],
  ['0xabc.eth', false],
  ['bc1q.x', false],
  ['a@b@c', false],
  [`${'a'.repeat(65)}@wallet`, false],
  ['', false],
])('%j may be a name: %s', (text, isName) => {
  expect(looksLikeWeb3Name(text)).toBe(isName);
});

const found = (address: string, isConfirmed: boolean) => ({ kind: 'found', address, isConfirmed });
const UNKNOWN = { kind: 'unknown' };

/**
 * Changes the answers of a host to requests that end with this address. With null the host doesn't answer.
 */
function disturb(host: string, change: ((answer: string) => string) | null): void {
  // A fresh client, so disturbances don't add up: each call replaces the one before. The host is
  // searched for anywhere in the URL; the final dot in "evm-1-1." keeps it from matching
  // "evm-1-10." as well.
  const client = requestLocal(sandbox.port);
  replaceHttpClient(async (url, init) => {
    if (!url.includes(host)) return client(url, init);
    if (!change) throw new TypeError('Failed to fetch');
    const answer = await client(url, init);
    // Passing the old answer as the second argument keeps its status and headers.
    return new Response(change(await answer.text()), answer);
  });
}

test('all nodes of chain 1 are asked for ENS names, and the pay service for unknown ones', async () => {
  disturb('nobody', null);
  sandbox.services.names.setEns('carol.eth', ADDRESS);
  expect(await lookUpWeb3Name(' Carol.ETH ', 'eth')).toEqual(found(ADDRESS, true));
  // This name is registered, so the unknown result below comes from the check for encoded labels,
  // not from a missing entry.
  sandbox.services.names.setEns('xn--ls8h.eth', ADDRESS);
  for (const name of ['nobody.eth', 'empty.eth', 'xn--ls8h.eth', 'alice.crypto']) {
    expect(await lookUpWeb3Name(name, 'eth')).toEqual(UNKNOWN);
  }

  const ask = vi.fn(async () => JSON.stringify({ success: true, response: { address: ADDRESS } }));
  expect(await lookUpWeb3Name('nobody.eth', 'eth', ask)).toEqual(found(ADDRESS, false));
  expect(await lookUpWeb3Name('alice.crypto', 'eth', ask)).toEqual(found(ADDRESS, false));
  expect(ask).toHaveBeenLastCalledWith(
    'function=dadu-resolve-web3-name&name=alice.crypto&code=eth',
  );
  // An empty text, broken JSON, a missing response and an empty address all count as unknown
  // instead of throwing.
  for (const answer of ['', 'sorry', '{}', '{"response":{"address":""}}']) {
    expect(await lookUpWeb3Name('alice.crypto', 'eth', async () => answer)).toEqual(UNKNOWN);
  }
});

test('FIO handles resolve per chain, and short placeholders aren’t addresses', async () => {
  disturb('nobody', null);
  const bitcoin = 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu';
  sandbox.services.names.setFio('dave@dadu', { ETH: ADDRESS, BTC: bitcoin });
  // Exactly 20 characters: askFio accepts only longer texts as addresses.
  sandbox.services.names.setFio('short@dadu', { ETH: 'x'.repeat(20) });
  expect(await lookUpWeb3Name('Dave@dadu', 'eth')).toEqual(found(ADDRESS, true));
  expect(await lookUpWeb3Name('dave@dadu', 'btc')).toEqual(found(bitcoin, true));
  const ask = vi.fn(async () => '');
  for (const handle of ['short@dadu', 'nobody@dadu']) {
    expect(await lookUpWeb3Name(handle, 'eth', ask)).toEqual(UNKNOWN);
  }
  // Names with an @ are settled by the FIO nodes alone, even if those know no address.
  expect(ask).not.toHaveBeenCalled();
});

const THIEF = '0x0000000000000000000000000000000000dead00';
/**
 * Compares without "0x", because a contract's answer pads the address with zeros after that
 * prefix. Answers that don't contain the address stay unchanged.
 */
const lie = (answer: string) => answer.replace(ADDRESS.slice(2), THIEF.slice(2));

// A short placeholder such as "-" is an answer that says "no address", so it contradicts the other
// node. A broken connection, a usage limit or an HTML page is no answer at all. With one FIO node
// lost, a single answer remains and the address is unconfirmed; for ENS, enough other nodes still
// agree.
test.each([
  ['frank.eth', 'evm-1-1.', lie, { kind: 'disputed' }],
  ['frank.eth', 'evm-1-3.', lie, { kind: 'disputed' }],
  ['frank@dadu', 'fio-1.', lie, { kind: 'disputed' }],
  ['frank@dadu', 'fio-2.', () => '{"public_address":"-"}', { kind: 'disputed' }],
  ['frank.eth', 'evm-1-1.', null, found(ADDRESS, true)],
  [
    'frank.eth',
    'evm-1-1.',
    () => '{"error":{"code":-32001,"message":"usage limit"}}',
    found(ADDRESS, true),
  ],
  ['frank@dadu', 'fio-1.', null, found(ADDRESS, false)],
  ['frank@dadu', 'fio-2.', () => '<html>', found(ADDRESS, false)],
])('%s, with a wrong answer from %s: %s', async (name, host, change, answer) => {
  sandbox.services.names.setEns('frank.eth', ADDRESS);
  sandbox.services.names.setFio('frank@dadu', { ETH: ADDRESS });
  disturb(host, change);
  // Returns a different address, so a wrongly asked pay service would also show up in the result.
  const ask = vi.fn(async () => JSON.stringify({ response: { address: THIEF } }));
  expect(await lookUpWeb3Name(name, 'eth', ask)).toEqual(answer);
  expect(ask).not.toHaveBeenCalled();
});

test('an old address from a node that has fallen behind causes no dispute', async () => {
  sandbox.services.names.setEns('moved.eth', ADDRESS);
  // Besides the false address, short results such as a block number and the timestamp become 1,
  // which makes the node look far behind. The pattern stops at 12 digits, so the 64 digits of an
  // address answer aren't touched by it.
  disturb('evm-1-1.', (answer) =>
    lie(answer)
      .replace(/"result":"0x[\da-f]{1,12}"/, '"result":"0x1"')
      .replace(/"timestamp":"\w+"/, '"timestamp":"0x1"'),
  );
  // After a minute, the nodes are compared again.
  vi.setSystemTime(Date.now() + 60_000);
  expect(await lookUpWeb3Name('moved.eth', 'eth')).toEqual(found(ADDRESS, true));
  vi.useRealTimers();
});
