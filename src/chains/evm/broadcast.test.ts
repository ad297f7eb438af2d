import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { broadcastTransaction, hasTransactionAnywhere } from './broadcast.ts';
import { CHAIN_RPC } from './rpc.ts';

type Answer = { readonly result: unknown } | { readonly error: unknown };

/** Gives each request its answer by the node and the method; null stands for no answer. */
function answer(give: (method: string, node: number) => Answer | null): void {
  replaceHttpClient(async (url, init) => {
    const { method } = JSON.parse(String(init?.body));
    const reply = give(method, CHAIN_RPC[1]?.indexOf(url) ?? -1);
    if (!reply) throw new TypeError('Failed to fetch');
    return Response.json({ jsonrpc: '2.0', id: 1, ...reply });
  });
}

test.each([
  ['already known', 'sent'],
  ['ALREADY_EXISTS: already imported', 'sent'],
  ['insufficient funds for gas * price + value', 'refused'],
  ['nonce too low', 'refused'],
  // The node may have taken it before it gave up.
  ['request timed out', 'unanswered'],
  ['upstream timeout', 'unanswered'],
  ['Internal error', 'unanswered'],
])('a node that says "%s" and does not show the payment: %s', async (message, kind) => {
  answer((method) =>
    method === 'eth_sendRawTransaction' ? { error: { code: -32000, message } } : { result: null },
  );
  expect(await broadcastTransaction(1, '0x12')).toMatchObject({ kind });
});

test('one node that knows a transaction is enough, and silence is no answer', async () => {
  const isThere = () => hasTransactionAnywhere(1, '0x12');
  answer((_, node) => (node === 0 ? null : { result: node === 2 ? { hash: '0x12' } : null }));
  expect(await isThere()).toBe(true);
  answer((_, node) => (node === 0 ? null : { result: null }));
  expect(await isThere()).toBe(false);
  answer(() => null);
  await expect(isThere()).rejects.toThrow();
});
