/*
 * Checks what the Solana client concludes when its nodes disagree, fail or send damaged answers. A
 * fake HTTP client gives each configured host its own reply, and the calls run through `hurry`
 * while time is stopped. The common rule is that a payment, refusal or nonce is only given up on
 * sufficient evidence; otherwise the result is an error or false.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { hurry, stopTime } from '../../wallet/test-time.ts';
import { LedgerError } from '../ledger-error.ts';
import {
  findSolTransaction,
  getSolAccounts,
  isNonceGone,
  isSolTransactionLost,
  sendSolTransaction,
} from './client.ts';
import { SYSTEM_PROGRAM, TOKEN_PROGRAM } from './programs.ts';

/**
 * The value is a list with one entry because the tests ask for a single id. A null entry means
 * that the node doesn't know the transaction.
 */
const status = (value: object | null) => ({ result: { value: [value] } });
const UNKNOWN = status(null);
const LANDED = status({ err: null, confirmationStatus: 'confirmed' });
const FAILED = status({ err: { InstructionError: [0, 1] }, confirmationStatus: 'finalized' });
const REFUSED = { error: { code: -32002, message: 'Transaction simulation failed' } };
const NO_HISTORY = { error: { code: -32011, message: 'Transaction history is not available' } };
/** An error from a gateway. The node behind it may still have taken the transaction. */
const BUSY = { error: { code: -32603, message: 'Internal error: request timed out' } };
/**
 * Stands for a node that can't be reached: the fake clients throw for it instead of replying.
 */
const SILENT = null;

beforeAll(stopTime);
afterAll(() => void vi.useRealTimers());

const answer = (...nodes: readonly (object | null)[]) =>
  replaceHttpClient(async (url) => {
    // Replies belong to hosts by position in the settings. A host without a reply at its position
    // fails like a silent one.
    const reply = nodes[settings.solanaRpc.indexOf(url)];
    if (!reply) throw new Error('connection refused');
    return Response.json(reply);
  });

// One node that knows the transaction settles its fate, whatever the other says. A node without a
// history doesn't prevent the answer null as long as another node has looked and found nothing.
test.each([
  ['one node knows it', [UNKNOWN, LANDED], 'landed'],
  ['it was mined but failed', [FAILED, UNKNOWN], 'failed'],
  ['no node knows it', [UNKNOWN, UNKNOWN], null],
  ['one node keeps no history', [NO_HISTORY, UNKNOWN], null],
])('all nodes are asked for a transaction: %s', async (_, nodes, fate) => {
  answer(...nodes);
  expect(await hurry(findSolTransaction('id'))).toBe(fate);
});

// These cases must throw and not return null, because null would tell the caller that the
// transaction is in no block.
test.each([
  ['a node that doesn’t answer', [UNKNOWN, SILENT]],
  ['nodes without a history', [NO_HISTORY, NO_HISTORY]],
  ['a busy node', [BUSY, UNKNOWN]],
  ['a node that returns an empty list', [{ result: { value: [] } }, UNKNOWN]],
  ['a node that returns no status', [status({}), UNKNOWN]],
])('%s may know the transaction', async (_, nodes) => {
  answer(...nodes);
  await expect(hurry(findSolTransaction('id'))).rejects.toThrow();
});

test.each([
  ['both nodes refuse', [REFUSED, REFUSED], true],
  ['one node doesn’t answer, and may have it', [SILENT, REFUSED], false],
  ['a gateway’s request to its node timed out', [BUSY, REFUSED], false],
])('a refusal only counts if all nodes refuse: %s', async (_, nodes, isRefused) => {
  answer(...nodes);
  // The rejection is caught and becomes a value, so that one assertion covers both kinds of error.
  // Only a `LedgerError` stands for a definite refusal.
  const failure = await hurry(sendSolTransaction(new Uint8Array(3)).catch((error) => error));
  expect(failure instanceof LedgerError).toBe(isRefused);
});

// The heights lie on both sides of the 800 that is passed below. A node at 900 that doesn't know
// the payment proves the loss; one at 500 can't, since the payment could still land in a later
// block.
test.each<[string, (number | object | null)[], boolean]>([
  ['a node with all blocks doesn’t have the payment', [900, UNKNOWN, 500, UNKNOWN], true],
  ['the only node with a history has fallen behind', [900, NO_HISTORY, 500, UNKNOWN], false],
  ['the only node with all blocks doesn’t answer', [SILENT, SILENT, 500, UNKNOWN], false],
])('whether a payment is lost: %s', async (_, [height, status, otherHeight, other], isLost) => {
  replaceHttpClient(async (url, init) => {
    const isFirst = url === settings.solanaRpc[0];
    const isHeight = String(init?.body).includes('getBlockHeight');
    const result = isFirst ? height : otherHeight;
    // Checked before the kind of request, so a silent node fails for the height and for the status
    // alike.
    if (result === SILENT) throw new Error('connection refused');
    return Response.json(isHeight ? { result } : isFirst ? status : other);
  });
  expect(await hurry(isSolTransactionLost('id', 800))).toBe(isLost);
});

test.each([
  ['a negative balance', { lamports: -1 }],
  ['an invalid owner', { owner: 'x' }],
  ['incomplete data', { data: ['AAAA', 'base64'] }],
])('an account with %s is unknown, not empty', async (_, damage) => {
  // Forty zero bytes are the complete data here, and give the token amount 0. The damaged text
  // AAAA decodes to only three bytes.
  const data = [btoa('\0'.repeat(40)), 'base64'];
  const account = { lamports: 1, owner: TOKEN_PROGRAM, space: 165, data };
  const read = (value: object) => {
    answer(...settings.solanaRpc.map(() => ({ result: { value: [value] } })));
    return hurry(getSolAccounts(['id']));
  };
  // The intact account must be readable first. Otherwise the rejection below could have a cause
  // other than the damage.
  expect(await read(account)).toMatchObject([{ lamports: 1n, tokenAmount: 0n }]);
  await expect(read({ ...account, ...damage })).rejects.toThrow();
});

test('a nonce only counts as used when no node has it any more', async () => {
  const data = [btoa(`\0\0\0\0\x01${'\0'.repeat(75)}`), 'base64'];
  const account = { lamports: 1, owner: SYSTEM_PROGRAM, space: 80, data };
  // A nonce of 32 zero bytes has the same text as the address of the System program.
  const isGone = () => hurry(isNonceGone('id', SYSTEM_PROGRAM));
  // The first node lacks the account, but the second still has it with the same nonce, so the
  // nonce may yet be used.
  answer({ result: { value: [null] } }, { result: { value: [account] } });
  expect(await isGone()).toBe(false);
  answer({ result: { value: [null] } }, { result: { value: [null] } });
  expect(await isGone()).toBe(true);
});
