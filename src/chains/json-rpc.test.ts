/*
 * Checks which JSON-RPC errors count as the chain's own refusal. The first of two hosts returns an
 * error and the second one a result, so a 7 shows that readRpc moved on, while payRpc has to
 * settle for the first host.
 */
import { expect, test } from 'vitest';
import { replaceHttpClient } from '../platform/http.ts';
import { payRpc, readRpc } from './json-rpc.ts';

const call = { hosts: ['https://one.example', 'https://two.example'], method: 'm', params: [] };

test('a gateway’s rate limit doesn’t count as a refusal by the chain', async () => {
  let first = { code: 429, message: 'Too many requests for a specific RPC call' };
  replaceHttpClient(async (url) =>
    Response.json(url === call.hosts[0] ? { error: first } : { result: 7 }),
  );
  expect(await readRpc(call)).toBe(7);
  // The payment gets a plain error here, so callers can't mistake the rate limit for a refusal by
  // the chain.
  await expect(payRpc(call)).rejects.not.toMatchObject({ name: 'LedgerError' });
  first = { code: 1010, message: 'Invalid Transaction' };
  await expect(payRpc(call)).rejects.toMatchObject({ name: 'LedgerError', code: '1010' });
});

test('if a node has pruned the state of a block, another one is asked', async () => {
  const error = { code: 4003, message: 'Client error: UnknownBlock: State already discarded' };
  let second: object = { result: 7 };
  replaceHttpClient(async (url) => Response.json(url === call.hosts[0] ? { error } : second));
  expect(await readRpc(call)).toBe(7);
  // With no host left to ask, the node's own error reaches the caller.
  second = { error };
  await expect(readRpc(call)).rejects.toMatchObject({ name: 'LedgerError', code: '4003' });
});
