/*
 * Covers the token list fetch in two ways: against a running sandbox, for the request and its HTTP
 * errors, and against canned JSON, for the filter on single entries. A test chooses between them
 * with `replaceHttpClient`, which therefore has to run before the fetch.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/sandbox.ts';
import { requestLocal } from '../../sandbox/test-client.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { fetchChainTokens } from './chain-tokens.ts';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());

test("fetches a chain's token list with the service's details", async () => {
  replaceHttpClient(requestLocal(sandbox.port));
  const tokens = await fetchChainTokens('base');
  expect(tokens[0]).toMatchObject({ address: '', symbol: 'ETH', decimals: 18 });
  expect(tokens.find(({ symbol }) => symbol === 'AERO')).toMatchObject({ featured: true });
  await expect(fetchChainTokens('moon')).rejects.toThrow('HTTP 400');
});

test('skips invalid entries', async () => {
  const good = { address: '', symbol: 'ETH', decimals: 18 };
  const answer = async (body: unknown) => {
    replaceHttpClient(async () => Response.json(body));
    return fetchChainTokens('base');
  };
  const wrong = [
    null,
    { ...good, address: '0x12' },
    { ...good, symbol: '' },
    { ...good, decimals: '18' },
    { ...good, decimals: 1.5 },
  ];
  // A wrong optional field costs only that field: `name: null` and `featured: 'yes'` are left out,
  // and the token itself stays.
  expect(await answer({ tokens: [...wrong, { ...good, name: null, featured: 'yes' }] })).toEqual([
    good,
  ]);
  expect(await answer({ tokens: [] })).toEqual([]);
  await expect(answer({ error: 'busy' })).rejects.toThrow('no list');
});
