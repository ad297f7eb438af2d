/*
 * Runs readSignIn over a table whose rows give a title, a message, the address of the asking page
 * and the expected result. The messages mostly come from viem's createSiweMessage, so the pattern
 * is checked against text that another library writes. A null result stands for a refusal, while
 * an object lists just the properties that its row is about.
 */
import type { Hex } from 'viem';
import { createSiweMessage } from 'viem/siwe';
import { expect, test } from 'vitest';
import { readSignIn } from './sign-in.ts';

const ADDRESS: Hex = '0xf39Fd6e51aad88F6F4ce6aB8827279cffFb92266';
const BASE = {
  ...{ address: ADDRESS, chainId: 1, domain: 'sell.example', nonce: 'abcdef123456' },
  ...({ uri: 'https://sell.example/in', version: '1', issuedAt: new Date(0) } as const),
} as const;
/**
 * The path and query don't count: only the host of the page is compared with the host in the
 * message.
 */
const PAGE = 'https://sell.example/offers?id=7';
/**
 * Neither entry begins with "urn:", which the pattern refuses in any mix of cases.
 */
const resources = ['https://sell.example/terms', 'ipfs://terms'];
const full = { expirationTime: new Date(9), notBefore: new Date(0), requestId: '7', resources };

test.each<[string, string, string, object | null]>([
  [
    'reads a plain sign-in',
    createSiweMessage(BASE),
    PAGE,
    { host: 'sell.example', isForeign: false },
  ],
  [
    'reads a sign-in with all optional lines',
    createSiweMessage({ ...BASE, ...full, statement: 'I accept the terms.' }),
    PAGE,
    { isForeign: false },
  ],
  [
    'a sign-in requested by another host is foreign',
    createSiweMessage(BASE),
    'https://evil.example/',
    { isForeign: true },
  ],
  [
    'a sign-in requested from another port is foreign',
    createSiweMessage(BASE),
    'https://sell.example:8443/',
    { isForeign: true },
  ],
  [
    'refuses a sign-in with another address',
    createSiweMessage({ ...BASE, address: `0x${'12'.repeat(20)}` }),
    PAGE,
    null,
  ],
  [
    'refuses a sign-in with text after it',
    `${createSiweMessage(BASE)}\nI sell my house.`,
    PAGE,
    null,
  ],
  [
    'refuses a sign-in that delegates rights',
    createSiweMessage({ ...BASE, resources: ['URN:recap:eyJhdHQiOnt9fQ'] }),
    PAGE,
    null,
  ],
  [
    'refuses a sign-in that lets another key act for the user',
    createSiweMessage({ ...BASE, uri: 'did:key:z6MkpTHR8VNsBxYAAWHut2Geadd9jSwuBV8xRoAnwWsdvktH' }),
    PAGE,
    null,
  ],
  ['refuses any other text', 'sell.example wants you to sign in', PAGE, null],
])('%s', (_, message, origin, expected) => {
  // The message carries the address in mixed case and `from` is lower case here, so the accepted
  // rows also show that case is ignored.
  const signIn = readSignIn({ kind: 'evm-msg', message, from: ADDRESS.toLowerCase(), origin });
  if (expected) expect(signIn).toMatchObject(expected);
  else expect(signIn).toBeNull();
});
