/*
 * Checks how the deposit address is computed and when the nodes' answers suffice to name one. The
 * pure computation is compared with a fixed result and with viem's own CREATE2 function. The
 * lookup runs against a replaced HTTP client that plays both the proxy's configuration and the
 * nodes of Base.
 */
import { getCreate2Address, type Hex, pad } from 'viem';
import { expect, test } from 'vitest';
import { CHAIN_RPC } from '../../chains/evm/rpc.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { findDeposit, forwarderDepositAddress } from './forwarder.ts';

const FACTORY: Hex = '0x00000000000000000000000000000000deadbeef';
const BUYER: Hex = '0x00000000000000000000000000000000cafebabe';
const HASH: Hex = '0xd4fd4e189132273036449fc9e11198c739161b4c0116a9a2dccdfa1c492006f1';

test('the deposit address is the CREATE2 address of the buyer’s contract', () => {
  expect(forwarderDepositAddress(FACTORY, BUYER, HASH)).toBe(
    '0x60f3f640a8508fc6a86d45df051962668e1e8ac7',
  );
  // Upper-case digits must give the same bytes. `pad` fills the salt with 12 zero bytes on the
  // left, and viem's mixed-case result is lowered because the app's is lower-case.
  const buyer: Hex = `0x${'AB'.repeat(20)}`;
  const created = getCreate2Address({ from: FACTORY, salt: pad(buyer), bytecodeHash: HASH });
  expect(forwarderDepositAddress(FACTORY, buyer, HASH)).toBe(created.toLowerCase());
});

// Each case misses the pattern narrowly: a capital X, a trailing line break, 63 digits instead of
// 64, and no digits at all.
test.each([
  [FACTORY.replace('0x', '0X'), BUYER, HASH, 'invalid factory address'],
  [FACTORY, `${BUYER}\n`, HASH, 'invalid eoa address'],
  [FACTORY, BUYER, HASH.slice(0, -1), 'invalid initCodeHash'],
  [FACTORY, BUYER, '0x', 'invalid initCodeHash'],
])(
  'refuses to compute a deposit address from factory %s, buyer %s and code hash %s',
  (factory, eoa, hash, fault) => {
    expect(() => forwarderDepositAddress(factory, eoa, hash)).toThrow(fault);
  },
);

const SAYS = (hash: string) => ({ jsonrpc: '2.0', id: 1, result: hash });
/**
 * Replaces only the first "d", so this is still a well-formed hash, but a different one.
 */
const OTHER = HASH.replace('d', '0');

// Answers stand in the order of the nodes, and null means a 503. One usable hash is enough, two
// different ones are refused, and with none the empty hash fails the length check.
test.each([
  ['the first node is down', true, [null, SAYS(HASH)]],
  ['one node does not know the factory', true, [SAYS(HASH), SAYS('0x')]],
  ['the nodes disagree', false, [SAYS(HASH), SAYS(OTHER)]],
  ['no node knows the factory', false, [SAYS('0x'), null]],
])('if %s, a deposit address is found: %s', async (_, isThere, answers) => {
  const nodes = CHAIN_RPC[8453] ?? [];
  // The cases hold one answer per node, so another number of nodes would no longer fit them.
  expect(nodes).toHaveLength(2);
  replaceHttpClient(async (url) => {
    if (url.includes('dex-proxy')) return Response.json({ vendingForwarderFactory: FACTORY });
    const answer = answers[nodes.findIndex((node) => url.startsWith(node))];
    return answer ? Response.json(answer) : new Response('busy', { status: 503 });
  });
  // A refusal becomes null, so one comparison serves both outcomes.
  const deposit = await findDeposit(BUYER).catch(() => null);
  expect(deposit).toBe(isThere ? forwarderDepositAddress(FACTORY, BUYER, HASH) : null);
});
