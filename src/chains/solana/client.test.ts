import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { hurry, stopTime } from '../../wallet/test-time.ts';
import { LedgerError } from '../ledger-error.ts';
import { findSolTransaction, getSolBlockHeight, sendSolTransaction } from './client.ts';

const status = (value: object | null) => ({ result: { value: [value] } });
const UNKNOWN = status(null);
const LANDED = status({ err: null, confirmationStatus: 'confirmed' });
const FAILED = status({ err: { InstructionError: [0, 1] }, confirmationStatus: 'finalized' });
const REFUSED = { error: { code: -32002, message: 'Transaction simulation failed' } };
const NO_HISTORY = { error: { code: -32011, message: 'Transaction history is not available' } };
/** What gateways say whose node may have it all the same. */
const BUSY = { error: { code: -32603, message: 'Internal error: request timed out' } };
const SILENT = null;

beforeAll(stopTime);
afterAll(() => void vi.useRealTimers());

const answer = (...nodes: readonly (object | null)[]) =>
  replaceHttpClient(async (url) => {
    const reply = nodes[settings.solanaRpc.indexOf(url)];
    if (!reply) throw new Error('connection refused');
    return Response.json(reply);
  });

test.each([
  ['one node knows it', [UNKNOWN, LANDED], 'landed'],
  ['it has failed', [FAILED, UNKNOWN], 'failed'],
  ['nobody knows it', [UNKNOWN, UNKNOWN], null],
  ['one keeps no history', [NO_HISTORY, UNKNOWN], null],
])('a transaction is looked for everywhere: %s', async (_, nodes, fate) => {
  answer(...nodes);
  expect(await hurry(findSolTransaction('id'))).toBe(fate);
});

test.each([
  ['a silent node', [UNKNOWN, SILENT]],
  ['nodes without a history', [NO_HISTORY, NO_HISTORY]],
  ['a busy node', [BUSY, UNKNOWN]],
  ['a node that lists nothing', [{ result: { value: [] } }, UNKNOWN]],
  ['a node that tells no status', [status({}), UNKNOWN]],
])('%s may know it', async (_, nodes) => {
  answer(...nodes);
  await expect(hurry(findSolTransaction('id'))).rejects.toThrow();
});

test.each([
  ['both refuse', [REFUSED, REFUSED], true],
  ['one is silent, and may have it', [SILENT, REFUSED], false],
  ['a gateway waited for its node in vain', [BUSY, REFUSED], false],
])('a payment is refused only when no node has it: %s', async (_, nodes, isRefused) => {
  answer(...nodes);
  const failure = await hurry(sendSolTransaction(new Uint8Array(3)).catch((error) => error));
  expect(failure instanceof LedgerError).toBe(isRefused);
});

test('a payment is too late only when the node that is furthest behind says so', async () => {
  answer({ result: 900 }, { result: 500 });
  expect(await hurry(getSolBlockHeight())).toBe(500);
  answer({ result: 900 }, SILENT);
  await expect(hurry(getSolBlockHeight())).rejects.toThrow();
});
