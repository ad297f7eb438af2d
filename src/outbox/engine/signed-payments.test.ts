/*
 * Runs signed hand-offs through the outbox against a simulated EVM chain and checks the answers.
 * `sign` makes the bytes as another phone would, `deliver` queues and broadcasts them, and the
 * chain then shows what arrived. The last two tests cover the choice of the next nonce and the
 * sorting of errors into transient and permanent.
 */
import { type Hex, keccak256, parseGwei } from 'viem';
import { afterEach, expect, test } from 'vitest';
import { decodeTransaction } from '../../../sandbox/evm/transaction.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { freeEvmNonce } from '../families/evm/evm-call.ts';
import { enqueueHard } from './enqueue.ts';
import { classifyError } from './exec-result.ts';
import { broadcastSignedPacket, executeOutboxEntry } from './execute.ts';
import { clearOutbox, markParked } from './outbox.ts';
import { draftTo, owner, paymentsTo } from './test-app.ts';

const world = startTestWorld();
const chain = () => world.services.evm.chain(1);
const CONTEXT = { sessionToken: '', walletCore: null, saved: async () => true };
const TO = `0x${'d0'.repeat(20)}` as const;

// One world serves the whole file, so a test that leaves the nodes answering 503 must not pass
// that on.
afterEach(() => {
  clearOutbox();
  chain().behave('normal');
  chain().mine();
});

/**
 * The default nonce is read at each call: two payments signed with nothing accepted in between
 * share a nonce and compete.
 */
const sign = (value: bigint, nonce = chain().nonceOf(owner.address, true)): Promise<Hex> =>
  owner.signTransaction({
    ...{ type: 'eip1559', chainId: 1, to: TO, value, gas: 21_000n, nonce },
    maxFeePerGas: parseGwei('50'),
    maxPriorityFeePerGas: parseGwei('5'),
  });

/** Broadcasts a payment that another phone has signed. */
function deliver(raw: Hex) {
  // The outbox keeps bytes and ids without the 0x prefix, whereas viem returns them with it.
  const [digits, txid] = [raw.slice(2), keccak256(raw).slice(2)];
  const entry = enqueueHard(draftTo(TO), { raw: digits, txid, frozenFee: 'x' });
  if (!entry) throw new Error('refused');
  return hurry(executeOutboxEntry(entry, CONTEXT));
}

test('a signed payment is delivered once, also when another phone was faster', async () => {
  const raw = await sign(1n);
  expect(await deliver(raw)).toEqual({ ok: true, txid: keccak256(raw).slice(2) });
  // Forgets the first delivery, so that the same bytes are queued afresh although the chain has
  // them already.
  clearOutbox();
  expect(await deliver(raw)).toMatchObject({ ok: true });
  expect(paymentsTo(chain(), TO).filter(({ value }) => value === 1n)).toHaveLength(1);
});

test('says whether a signed payment may still land', async () => {
  const late = await sign(2n);
  // Payment 3 takes the nonce with which payment 2 was signed, so 2 can't land any more.
  chain().accept(await decodeTransaction(await sign(3n), 1));
  chain().mine();
  expect(await deliver(late)).toMatchObject({ kind: 'unreached' });
  // Right after the block the answer is still "unreached"; two minutes later it is final.
  await passTime(120_000);
  clearOutbox();
  expect(await deliver(late)).toMatchObject({ kind: 'permanent' });

  const waiting = await sign(4n);
  const [raw, txid] = [waiting.slice(2), keccak256(waiting).slice(2)];
  // The nonce is still free here: the packet fails because it expired 1 ms ago.
  const carried = { family: 'evm', chainId: 1, raw, txid, expiresAt: Date.now() - 1 } as const;
  expect(await hurry(broadcastSignedPacket(carried))).toMatchObject({ kind: 'permanent' });
  chain().behave({ status: 503 });
  expect(await deliver(waiting)).toMatchObject({ kind: 'unreached' });
  expect(paymentsTo(chain(), TO).some(({ value }) => value === 2n || value === 4n)).toBe(false);
});

test('the next nonce is the lowest unused one, because payments above a nonce gap wait for it', async () => {
  const pending = chain().nonceOf(owner.address, true);
  const next = async () => Number(await hurry(freeEvmNonce(1, owner.address)));
  // The bytes are just the padded nonce, not a transaction. What reserves the number is the
  // `nonce` field, which becomes a slot.
  const reserve = (nonce: number) =>
    enqueueHard(draftTo(TO), {
      raw: nonce.toString(16).padStart(40, '0'),
      txid: 'a'.repeat(64),
      frozenFee: 'x',
      nonce: String(nonce),
    });
  reserve(pending + 1);
  expect(await next()).toBe(pending);
  const first = reserve(pending);
  expect(await next()).toBe(pending + 2);
  // A parked hand-off gives its nonce back. With `pending` = 5: 6 reserved gives 5, 5 and 6
  // reserved give 7, and parking 5 gives 5 again.
  markParked(first?.id ?? '', 'no');
  expect(await next()).toBe(pending);
});

// The stage counts as well as the text.
test.each([
  ['fill', 'net: all hosts failed', 'transient'],
  ['fill', 'RPC eth_estimateGas: execution reverted: paused (3)', 'permanent'],
  ['sign', 'Wallet session has ended', 'transient'],
  ['sign', 'The user cancelled', 'permanent'],
  ['sign', 'The vault timed out', 'permanent'],
] as const)('an error at the stage "%s" with the text "%s" is %s', (stage, message, kind) => {
  expect(classifyError(new Error(message), stage)).toBe(kind);
});
