/*
 * Checks how node answers to a broadcast are classified, for EVM chains, TON and Stellar. Each
 * table row replaces the HTTP client with one that gives the row's answer, then compares the
 * resulting `kind`. Timers are stopped for the whole run, so `hurry` has to drive every broadcast.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { handOver } from '../../chains/evm/broadcast.ts';
import { CHAIN_RPC } from '../../chains/evm/rpc.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { hurry, stopTime } from '../../wallet/test-time.ts';
import { stellarFamily } from './stellar.ts';
import { BROADCAST_ANSWERS } from './test-broadcast-answers.ts';
import { tonFamily } from './ton.ts';

beforeAll(stopTime);
afterAll(() => void vi.useRealTimers());

let payments = 0;
const REFUSAL = {
  jsonrpc: '2.0',
  id: 1,
  error: { code: -32000, message: 'intrinsic gas too low' },
};

/** Broadcasts a new transaction. On EVM chains a second node refuses it. */
async function broadcast(family: string, status: number, body: unknown) {
  // A new id for each row, such as 63 zeros and a 1 for the first, keeps rows from sharing a
  // transaction.
  payments += 1;
  const signed = { txid: String(payments).padStart(64, '0'), raw: '12', slots: [] };
  replaceHttpClient(async (url) =>
    url === CHAIN_RPC[10]?.[1]
      ? Response.json(REFUSAL)
      : new Response(typeof body === 'string' ? body : JSON.stringify(body), { status }),
  );
  if (family === 'evm') return hurry(handOver(10, signed));
  return hurry((family === 'ton' ? tonFamily : stellarFamily).broadcast(signed, 0));
}

test.each(BROADCAST_ANSWERS)(
  '$family: $what ($status) means "$means"',
  async ({ family, status, body, means }) => {
    const { kind, ...answer } = await broadcast(family, status, body);
    // If the first node has surely not passed the payment on, the refusal by the second one is final.
    const turnedAway = family === 'evm' ? 'refused' : 'unanswered';
    // Only EVM rows have the refusing second node, so "turned away" becomes "refused" there and
    // stays "unanswered" elsewhere.
    expect(kind).toBe(means === 'turned away' ? turnedAway : means);
    // Without a reason the payment goes out again by itself.
    if (kind === 'unanswered') expect(answer).toEqual({});
  },
);

test('an answer that nobody knows is no refusal: the user reads it, and can send the payment again', async () => {
  const message = 'the moon is in the wrong phase';
  const odd = { ...REFUSAL, error: { code: -32000, message } };
  replaceHttpClient(async () => Response.json(odd));
  const signed = { txid: 'ab'.repeat(32), raw: '12', slots: [] };
  // Chain 10 comes twice with the same bytes: the first unknown answer must not change the outcome
  // of the second attempt.
  for (const chainId of [10, 10, 57073]) {
    expect(await hurry(handOver(chainId, signed))).toEqual({ kind: 'unanswered', reason: message });
  }
});
