/*
 * Checks how the answers of several nodes are combined into one verdict, with a replaced HTTP
 * client that plays the nodes of chain 10. `handOver` broadcasts a transaction and tells whether
 * it was taken, refused, left unanswered or met a used nonce. `findTransaction` looks for it
 * afterwards and names its fate. In both, a definite "no" needs care: a transaction that may have
 * reached the network must not be reported as refused.
 */
import { expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { findTransaction, handOver } from './broadcast.ts';
import { CHAIN_RPC } from './rpc.ts';

type Answer = { readonly result: unknown } | { readonly error: unknown };

/**
 * The app's id has no prefix, but nodes return and expect the hash with "0x".
 */
const TXID = 'ab'.repeat(32);
const HASH = `0x${TXID}`;

/**
 * Sets the nodes' answers. `call` is the method and its last parameter. Null means that the node doesn't
 * answer.
 */
function answer(give: (call: string, node: number) => Answer | null): void {
  replaceHttpClient(async (url, init) => {
    const { method, params } = JSON.parse(String(init?.body));
    // The node's number is its position in the chain's list, so the order of that list decides
    // which endpoint is the first one.
    const reply = give(`${method} ${params.at(-1)}`, CHAIN_RPC[10]?.indexOf(url) ?? -1);
    if (!reply) throw new TypeError('Failed to fetch');
    return Response.json({ jsonrpc: '2.0', id: 1, ...reply });
  });
}

/**
 * The code is the same for each refusal, so in these tests only the message can tell the kinds
 * apart.
 */
const refuse = (message: string): Answer => ({ error: { code: -32000, message } });

// A foreign or absent id doesn't prove that the node took this transaction, so it counts as no
// answer. A rate limit also ends as "unanswered" here, because all nodes report it and none has
// judged the transaction.
test.each<[string, Answer | null, string]>([
  ['its id', { result: HASH }, 'taken'],
  ['another id', { result: `0x${'cd'.repeat(32)}` }, 'unanswered'],
  ['no id', { result: null }, 'unanswered'],
  ['no result', null, 'unanswered'],
  ['“already known”', refuse('already known'), 'taken'],
  ['“already imported”', refuse('ALREADY_EXISTS: already imported'), 'taken'],
  ['“AlreadyKnown”', refuse('AlreadyKnown'), 'taken'],
  ['“already in mempool”', refuse('tx already in mempool'), 'taken'],
  [
    '“known transaction” and a hash',
    refuse('known transaction. transaction with hash 0x1 is already'),
    'taken',
  ],
  ['too little money', refuse('insufficient funds for gas * price + value'), 'refused'],
  ['an unknown transaction type', refuse('unknown transaction type'), 'refused'],
  ['a used nonce', refuse('nonce too low: next nonce 5, tx nonce 4'), 'used'],
  ['an old nonce', refuse('OldNonce, Current nonce: 5, nonce of rejected tx: 4'), 'used'],
  ['an expected nonce', refuse('invalid nonce; got 4, expected 5: invalid sequence'), 'used'],
  [
    'another transaction with the same nonce',
    refuse('replacement transaction underpriced'),
    'used',
  ],
  // The node may have passed the transaction on before the time-out.
  ['a time-out', refuse('request timed out'), 'unanswered'],
  ["a gateway's time-out", refuse('upstream timeout'), 'unanswered'],
  ['an exceeded deadline', refuse('context deadline exceeded'), 'unanswered'],
  ['a rate limit', refuse('50/second request limit reached'), 'unanswered'],
  ['an internal error', refuse('Internal error'), 'unanswered'],
])('a node that answers a broadcast with %s', async (_, reply, kind) => {
  answer(() => reply);
  expect(await handOver(10, { txid: TXID, raw: '12', slots: [] })).toMatchObject({ kind });
});

let offers = 0;

// The second node always refuses, so the first one decides whether that refusal is final. After a
// broken connection, a 503 or a time-out, the first node may still have the transaction, so the
// result stays open. A rate limit means that it didn't accept the request, and the refusal stands.
// The message about the free tier contains signs of both, and the time-out wins.
test.each<[string, () => Response | Promise<Response>, string]>([
  ['breaks the connection', () => Promise.reject(new TypeError('Failed to fetch')), 'unanswered'],
  ['hasn’t answered yet', () => new Promise(() => {}), 'unanswered'],
  ['returns HTTP status 503', () => new Response('', { status: 503 }), 'unanswered'],
  ['returns HTTP status 429', () => new Response('', { status: 429 }), 'refused'],
  ['returns HTTP status 408', () => new Response('', { status: 408 }), 'unanswered'],
  [
    'reports a time-out of its free tier',
    () => Response.json(refuse('Request timeout on the free tier, please upgrade')),
    'unanswered',
  ],
  ['returns a rate limit error', () => Response.json(refuse('request limit reached')), 'refused'],
])('the first node %s, and the second refuses', async (_, first, kind) => {
  // Gives each case its own id, such as 63 zeros and a 1, so that no case repeats the broadcast of
  // another.
  offers += 1;
  vi.useFakeTimers();
  const body = refuse('insufficient funds for gas * price + value');
  const hosts = CHAIN_RPC[10] ?? [];
  replaceHttpClient(async (url) => (url === hosts[0] ? first() : Response.json(body)));
  const txid = String(offers).padStart(64, '0');
  const answer = handOver(10, { txid, raw: '12', slots: [] });
  // One node may never answer, so the verdict has to come within these 3 s. The clock stands still
  // afterwards, and a later verdict would leave the test hanging.
  await vi.advanceTimersByTimeAsync(3000);
  expect(await answer).toMatchObject({ kind });
  vi.useRealTimers();
});

test('after a repeated broadcast, a refusal isn’t final if one node broke the connection', async () => {
  const body = refuse('insufficient funds for gas * price + value');
  const [first] = CHAIN_RPC[10] ?? [];
  const payment = { txid: 'ef'.repeat(32), raw: '12', slots: [] };
  replaceHttpClient(async () => Response.json(body));
  expect(await handOver(10, payment)).toMatchObject({ kind: 'refused' });
  replaceHttpClient(async (url) => {
    if (url === first) throw new TypeError('Failed to fetch');
    return Response.json(body);
  });
  // The verdict is open, but the reason still carries the refusal of the node that answered.
  const reason = expect.stringContaining('insufficient funds');
  expect(await handOver(10, payment)).toEqual({ kind: 'unanswered', reason });
});

test('a refusal also counts with HTTP status 400', async () => {
  const body = refuse('insufficient funds for gas * price + value');
  replaceHttpClient(async () => Response.json(body, { status: 400 }));
  const answer = await handOver(10, { txid: TXID, raw: '12', slots: [] });
  expect(answer).toMatchObject({ kind: 'refused', reason: expect.stringContaining('funds') });
});

/**
 * The payment has nonce 4. A count of 4 means that nonces 0 to 3 are used and 4 is free; a count
 * of 5 means that 4 is taken. `mined` counts transactions in blocks, `waiting` also those that are
 * pending.
 */
const UNKNOWN = { tx: null, mined: 4, waiting: 4 };
const PASSED = { tx: null, mined: 5, waiting: 5 };
const SHOWN = { tx: { hash: HASH, blockNumber: null }, mined: 4, waiting: 5 };
const MINED = { tx: { hash: HASH, blockNumber: '0x1' }, mined: 5, waiting: 5 };

// One node that shows the transaction outweighs one that doesn't know it, but a transaction with
// another hash is ignored, even if it is mined. "held" means that nonce 4 is taken by a pending
// transaction that the nodes don't show. If one node counts the nonce as used and the other as
// free, the fate is "unclear".
test.each([
  [MINED, UNKNOWN, 'landed'],
  [null, { ...MINED, status: '0x0' }, 'failed'],
  // The transaction is mined, but no node has its receipt yet.
  [{ ...MINED, status: null }, null, 'waiting'],
  [UNKNOWN, SHOWN, 'waiting'],
  [UNKNOWN, { ...UNKNOWN, tx: { hash: '0x12', blockNumber: '0x1' } }, 'missing'],
  [UNKNOWN, null, 'missing'],
  // "missing" leads to a new broadcast, which reaches both nodes.
  [null, UNKNOWN, 'missing'],
  [UNKNOWN, { ...UNKNOWN, waiting: 5 }, 'held'],
  // The nodes may have counted this very transaction before they find it.
  [PASSED, PASSED, 'doubtful'],
  [PASSED, UNKNOWN, 'unclear'],
  [PASSED, null, 'doubtful'],
  [null, null, 'silent'],
] as const)('the first endpoint says %j, the second %j: %s', async (first, second, fate) => {
  answer((call, node) => {
    const says = node === 0 ? first : second;
    if (!says) return null;
    // The keys have the form that `answer` builds from the method and the last parameter, so the
    // sender's address doesn't matter. The receipt reports success, 0x1, unless the row sets a
    // status.
    const results: Record<string, unknown> = {
      [`eth_getTransactionByHash ${HASH}`]: says.tx,
      [`eth_getTransactionReceipt ${HASH}`]: { status: 'status' in says ? says.status : '0x1' },
      'eth_getTransactionCount latest': `0x${says.mined}`,
      'eth_getTransactionCount pending': `0x${says.waiting}`,
    };
    return { result: results[call] };
  });
  expect(await findTransaction(10, TXID, { from: '0x1', nonce: 4n })).toBe(fate);
});
