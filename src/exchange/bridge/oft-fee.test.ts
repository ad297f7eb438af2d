/*
 * Checks how LayerZero's fee is read from the raw answer to `eth_call` and how amounts are rounded
 * down. The replaced HTTP client supplies the answer, so no node is needed.
 */
import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { cutToShared, quoteOftSend } from './oft-fee.ts';

/**
 * One 32-byte word of a contract's answer: 258 becomes 102 in hex, after 61 zeros.
 */
const word = (value: number) => value.toString(16).padStart(64, '0');

/** Requests a quote while the contract gives this result. */
function quote(result: string): Promise<bigint> {
  replaceHttpClient(async () => Response.json({ jsonrpc: '2.0', id: 1, result }));
  return quoteOftSend({ chainId: 1, toChain: 10, recipient: `0x${'12'.repeat(20)}`, amount: 100n });
}

test('reads the fee in coins from the first word of the answer', async () => {
  expect(await quote(`0x${word(258)}${word(0)}${word(7)}`)).toBe(258n);
});

// The second row has a fee in coins but is still too short, because the ZRO fee must be read too.
test.each([
  ['0x', 'short payload'],
  [`0x${word(258)}`, 'short payload'],
  [`0x${word(258)}${word(1)}`, 'ZRO-token fee'],
])('rejects the fee answer %s', async (result, reason) => {
  await expect(quote(result)).rejects.toThrow(reason);
});

// With 8 decimals the step is 10^(8-6) = 100, so the remainder 1 is dropped.
test.each([
  ['12345678901', 8, '12345678900'],
  ['99', 8, '0'],
  ['99', 6, '99'],
])(
  'LayerZero cuts the amount %s of a token with %i decimals to %s',
  (amount, decimals, carried) => {
    expect(cutToShared(amount, decimals)).toBe(carried);
  },
);
