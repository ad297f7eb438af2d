/*
 * Tests token lookups against a local sandbox of chain nodes, and the decoding of symbols on its
 * own. The sandbox and the remembered answers last for the whole run, so the tests use different
 * contracts, and request counts reveal whether an answer came from memory.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/sandbox.ts';
import { requestLocal } from '../../sandbox/test-client.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { decodeSymbolBytes, resolveToken } from './resolve-token.ts';

const contract = (end: string) => `0x${end.padStart(40, '0')}`;

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
  replaceHttpClient(requestLocal(sandbox.port));
});
afterAll(() => sandbox.close());

test('known tokens need no request, and others are looked up once', async () => {
  const chain = sandbox.services.evm.chain(1);
  const requests = () => chain.nodes[0]?.requestCount;
  const usdc = { symbol: 'USDC', decimals: 6 };
  expect(await resolveToken('0xA0b86991c6218b36c1d19D4a2e9Eb0cE3606eB48', 1)).toEqual(usdc);
  expect(requests()).toBe(0);

  chain.deployToken({ address: contract('c0de'), symbol: 'ODD', name: 'Öre', decimals: 3 });
  const odd = { symbol: 'ODD', decimals: 3 };
  // Both spellings become one lower-case key, so the second call shares the first one's pending
  // promise. The 3 requests are decimals, symbol and name.
  const all = [contract('c0de'), contract('C0DE')].map((address) => resolveToken(address, 1));
  expect(await Promise.all(all)).toEqual([odd, odd]);
  expect(requests()).toBe(3);
});

test('a contract that is no token isn’t looked up again, unless its chain couldn’t be reached', async () => {
  const chain = sandbox.services.evm.chain(130);
  const requests = () => chain.nodes[0]?.requestCount;
  // 37 is one above the accepted maximum of 36, so the answer is null, and that null is
  // remembered.
  chain.deployToken({ address: contract('37'), symbol: 'BIG', decimals: 37 });
  for (const address of [contract('37'), contract('dead')]) {
    expect(await resolveToken(address, 130)).toBeNull();
    const asked = requests();
    expect(await resolveToken(address, 130)).toBeNull();
    expect(requests()).toBe(asked);
  }

  chain.deployToken({ address: contract('36'), symbol: 'LATE', decimals: 36 });
  // A failed connection removes the remembered answer, so the same contract resolves once the
  // chain is back.
  chain.behave('gone');
  expect(await resolveToken(contract('36'), 130)).toBeNull();
  chain.behave('normal');
  expect(await resolveToken(contract('36'), 130)).toMatchObject({ symbol: 'LATE', decimals: 36 });
  expect(await resolveToken(contract('36'), 3)).toBeNull();
});

const word = (digits: string) => digits.padStart(64, '0');
const fixed = (digits: string) => digits.padEnd(64, '0');
/**
 * Builds the offset word, the length word and then the data, which therefore starts at digit 128.
 */
const text = (length: number, digits: string) =>
  `0x${word('20')}${word(length.toString(16))}${digits}`;

// At 64 characters the decoder falls back to the first word, whose zero bytes aren't printable,
// giving "?". Padding is stripped in whole bytes, so 414250 keeps its final 50, the letter P.
test.each([
  ['as an ABI-encoded string', text(3, fixed('414243')), 'ABC'],
  ['of 63 characters', text(63, '41'.repeat(63)), 'A'.repeat(63)],
  ['of 64 characters', text(64, '41'.repeat(64)), '?'],
  ['that is shorter than its length field', text(4, '414243'), '?'],
  ['in 32 fixed bytes', `0x${fixed('414243')}`, 'ABC'],
  ['in fixed bytes, with a zero in its last character', `0x${fixed('414250')}`, 'ABP'],
  ['that isn’t plain ASCII', text(2, fixed('c396')), '?'],
  ['that is missing', '0x', '?'],
  ['that isn’t hex', '0xzz', '?'],
])('decodes a symbol %s', (_, answer, symbol) => {
  expect(decodeSymbolBytes(answer)).toBe(symbol);
});
