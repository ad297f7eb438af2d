import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/sandbox.ts';
import { requestLocal } from '../../sandbox/test-client.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { looksLikeWeb3Name, namehash, resolveEns, resolveWeb3Name } from './names.ts';

const ADDRESS = '0x00000000000000000000000000000000000a11ce';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
  replaceHttpClient(requestLocal(sandbox.port));
});
afterAll(() => sandbox.close());

test.each([
  ['', '0'.repeat(64)],
  ['eth', '93cdeb708b7545dc668eb9280176169d1c33cfd8ed6f04690a0bcc88a93fc4ae'],
  ['foo.eth', 'de9b09fd7c5f901e23a3f19fecc54828e9c848539801e86591bd9801b019f84f'],
])('the hash of "%s", as published', (name, hash) => {
  expect(namehash(name)).toBe(hash);
});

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

test('ENS names resolve on chain 1; what ENS leaves open goes to the pay service', async () => {
  sandbox.services.names.setEns('carol.eth', ADDRESS);
  expect(await resolveWeb3Name(' Carol.ETH ', 'eth')).toBe(ADDRESS);
  await expect(resolveEns('Nobody.eth')).rejects.toThrow('No ENS resolver for Nobody.eth');
  sandbox.services.names.setEns('xn--ls8h.eth', ADDRESS);
  for (const name of ['empty.eth', 'xn--ls8h.eth']) {
    await expect(resolveEns(name)).rejects.toThrow(`ENS name did not resolve: ${name}`);
  }

  const ask = vi.fn(async () => JSON.stringify({ success: true, response: { address: ADDRESS } }));
  expect(await resolveWeb3Name('nobody.eth', 'eth')).toBeNull();
  expect(await resolveWeb3Name('nobody.eth', 'eth', ask)).toBe(ADDRESS);
  expect(await resolveWeb3Name('alice.crypto', 'eth')).toBeNull();
  expect(await resolveWeb3Name('alice.crypto', 'eth', ask)).toBe(ADDRESS);
  expect(ask).toHaveBeenLastCalledWith(
    'function=dadu-resolve-web3-name&name=alice.crypto&code=eth',
  );
  for (const answer of ['', 'sorry', '{}', '{"response":{"address":""}}']) {
    expect(await resolveWeb3Name('alice.crypto', 'eth', async () => answer)).toBeNull();
  }
});

test('FIO handles resolve per chain, at the second node when the first cannot tell', async () => {
  const [first, second] = sandbox.services.names.fioHosts;
  const bitcoin = 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu';
  sandbox.services.names.setFio('dave@dadu', { ETH: ADDRESS, BTC: bitcoin });
  sandbox.services.names.setFio('short@dadu', { ETH: 'x'.repeat(20) });
  expect(await resolveWeb3Name('Dave@dadu', 'eth')).toBe(ADDRESS);
  expect(second?.requestCount).toBe(0);
  first?.behave('gone');
  expect(await resolveWeb3Name('dave@dadu', 'btc')).toBe(bitcoin);
  first?.behave('normal');

  const ask = vi.fn(async () => '');
  expect(await resolveWeb3Name('short@dadu', 'eth', ask)).toBeNull();
  expect(second?.requestCount).toBe(2);
  expect(ask).not.toHaveBeenCalled();
});
