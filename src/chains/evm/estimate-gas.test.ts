/*
 * Runs the gas estimate against two scripted nodes and checks when a revert counts, when a second
 * attempt follows and which node is asked first. In the table, both nodes draw on one list of
 * answers in the order of the requests, so it doesn't matter which node comes first. The other
 * tests script the nodes by delay or by address. A silent node is remembered for 60 seconds, so
 * these tests first let 120 seconds pass.
 */
import { beforeAll, expect, test } from 'vitest';
import { pause } from '../../core/pace.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { hurry, passTime, stopTime } from '../../wallet/test-time.ts';
import { estimateGas } from './estimate-gas.ts';
import { endpointsOf } from './rpc.ts';

const CHAIN_ID = 8453;
const REVERT = { error: { code: 3, message: 'execution reverted: allowance' } };
const LIMIT = { error: { code: -32005, message: 'limit exceeded' } };
const FAULT = { error: { code: 19, message: 'Temporary internal error. Please retry' } };
const GAS = { result: '0x5208' };

const CALL = { from: '0x1', to: '0x2', value: '0x0', data: '0x12345678' };

beforeAll(stopTime);

test.each([
  ['one node is behind, and the other one accepts it', [REVERT, GAS], '0x5208'],
  ['both nodes revert it', [REVERT, REVERT], 'execution reverted'],
  [
    'the only node that answers reverts it, but accepts it seconds later',
    [REVERT, null, GAS],
    '0x5208',
  ],
  ['the only node that answers reverts it twice', [LIMIT, REVERT, LIMIT, REVERT], 'reverted'],
  [
    'one node is behind for some seconds, and the other one has a fault of its own',
    [REVERT, FAULT, GAS],
    '0x5208',
  ],
  ['one node reverts it twice, and the other one has a fault', [FAULT, REVERT, REVERT], 'reverted'],
  ['both nodes are busy at first', [LIMIT, null, GAS], '0x5208'],
  ['no node answers', [null, null, null, null], 'Failed to fetch'],
])('the gas estimate for a call if %s', async (_, answers, outcome) => {
  expect(endpointsOf(CHAIN_ID)).toHaveLength(2);
  const left = [...answers];
  replaceHttpClient(async (_url, init) => {
    const { method } = JSON.parse(String(init?.body));
    // Only estimates use up the list. Other requests get a fixed quantity, so they don't shift the
    // sequence.
    const answer = method === 'eth_estimateGas' ? left.shift() : { result: '0x10' };
    if (!answer) throw new TypeError('Failed to fetch');
    return Response.json({ jsonrpc: '2.0', id: 1, ...answer });
  });
  const result = await hurry(estimateGas(CHAIN_ID, CALL).catch(String));
  expect(result).toContain(outcome);
  // Four nulls, for example, are used up only if both nodes are asked in two rounds.
  expect(left).toEqual([]);
});

test('on a connection that takes six seconds for each answer, the gas is still estimated', async () => {
  replaceHttpClient(async () => {
    await pause(6000);
    return Response.json({ jsonrpc: '2.0', id: 1, ...GAS });
  });
  await passTime(120_000);
  const startedAt = Date.now();
  expect(await hurry(estimateGas(CHAIN_ID, CALL))).toBe('0x5208');
  // One wait of six seconds fits in here, but two in a row would take twelve.
  expect(Date.now() - startedAt).toBeLessThan(10_000);
});

test('a node that does not answer is asked last for the next estimate', async () => {
  const [first] = endpointsOf(CHAIN_ID);
  const asked: string[] = [];
  replaceHttpClient(async (url, init) => {
    const isEstimate = String(init?.body).includes('eth_estimateGas');
    if (isEstimate) asked.push(url);
    if (isEstimate && url.startsWith(first)) throw new TypeError('Failed to fetch');
    return Response.json({ jsonrpc: '2.0', id: 1, result: '0x10' });
  });
  await passTime(120_000);
  for (const _ of ['first', 'second']) await hurry(estimateGas(CHAIN_ID, CALL));
  // The first estimate fails on the first node and moves to the second. The next estimate starts
  // with the second, whose 0x10 passes as a gas limit.
  expect(asked.map((url) => url.startsWith(first))).toEqual([true, false, false]);
});
