/*
 * Runs the relay queue and its pump against a simulated chain, with signed payments from one test
 * account. Each test starts with a running pump, which reacts to changes of the queue and to its
 * own timer. Tests that check the queue's rules stop the pump first, because it would otherwise
 * deliver or park the entries under inspection. The queue and the chain are shared, so the queue
 * is cleared and the chain is mined after each test. Time is moved by hand, which makes pauses of
 * a minute and limits of a day testable.
 */
import { type Hex, keccak256, parseGwei } from 'viem';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { decodeTransaction } from '../../../sandbox/evm/transaction.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { owner, paymentsTo, waitUntil } from '../engine/test-app.ts';
import type { SignedPacket } from '../hand-off/packet.ts';
import { driveRelayPump, pumpRelay } from './pump-relay.ts';
import {
  addRelayPacket,
  clearRelay,
  discardRelay,
  getRelayQueue,
  hydrateRelay,
  relayToJson,
  retryRelay,
} from './relay-queue.ts';

const world = startTestWorld();
const chain = () => world.services.evm.chain(1);
const TO = `0x${'d2'.repeat(20)}` as const;
const isEmpty = () => getRelayQueue().length === 0;
/**
 * On a busy machine, answers may come too late for the test clock, and the payments pause before the next
 * attempt.
 */
const untilEmpty = async () => {
  while (!isEmpty()) await passTime(1000);
};
const first = () => getRelayQueue()[0];

let stop = () => {};
beforeEach(() => {
  stop = driveRelayPump();
});
afterEach(() => {
  stop();
  clearRelay();
  chain().behave('normal');
  chain().mine();
});

/**
 * `ahead` leaves a gap before the nonce: with a next nonce of 7, an `ahead` of 1 signs nonce 8.
 * `chainId` only labels the packet. The bytes are signed for chain 1 whatever it says, so 56 gives
 * a packet whose label contradicts its bytes.
 */
async function signPacket(value: bigint, ahead = 0, chainId = 1): Promise<SignedPacket> {
  const raw: Hex = await owner.signTransaction({
    ...{ type: 'eip1559', chainId: 1, to: TO, value, gas: 21_000n },
    nonce: chain().nonceOf(owner.address, true) + ahead,
    maxFeePerGas: parseGwei('50'),
    maxPriorityFeePerGas: parseGwei('5'),
  });
  // Packets hold hex without "0x". The id of an EVM transaction is the hash of its signed bytes.
  return { v: 1, fam: 'evm', chainId, raw: raw.slice(2), txid: keccak256(raw).slice(2) };
}

test('delivers payments in the order of their nonces, also with forged ids', async () => {
  const landed = await signPacket(1n);
  chain().accept(await decodeTransaction(`0x${landed.raw}`, 1));
  chain().mine();
  const [next, afterNext] = [await signPacket(2n), await signPacket(3n, 1)];
  // With the forged id, the carrier would believe that the payment has already been mined.
  addRelayPacket({ ...afterNext, txid: landed.txid });
  // Added second although its nonce is lower. Its delivery clears all pauses, so the payment with
  // the higher nonce becomes due again at once.
  addRelayPacket({ ...next, txid: landed.txid });
  await untilEmpty();
  chain().mine();
  const values = paymentsTo(chain(), TO).map(({ value }) => value);
  expect(values).toEqual(expect.arrayContaining([2n, 3n]));
});

test('an unreachable chain costs no attempt, and the payment is tried for a day', async () => {
  chain().behave({ status: 503 });
  addRelayPacket(await signPacket(4n));
  // Ten minutes span several pauses of a minute. Five counted failures would have parked the
  // payment, but an unreached chain leaves `attempts` at 0.
  await passTime(10 * 60_000);
  expect(first()).toMatchObject({ status: 'queued', attempts: 0 });
  chain().behave('normal');
  await untilEmpty();
  expect(paymentsTo(chain(), TO).some(({ value }) => value === 4n)).toBe(true);

  chain().behave({ status: 503 });
  addRelayPacket(await signPacket(5n));
  vi.setSystemTime(Date.now() + 24 * 60 * 60_000);
  // An entry that is exactly a day old is still kept. This minute takes it past the limit and also
  // lets the pump's timer fire, which starts the pass that drops it.
  await passTime(60_000);
  expect(isEmpty()).toBe(true);
});

test('a payment whose fee is too low waits until fees fall, even if the clock is set back', async () => {
  chain().raiseFees(50);
  const packet = await signPacket(9n);
  addRelayPacket(packet);
  await waitUntil(() => /fees have risen/.test(first()?.lastError ?? ''));
  expect(first()).toMatchObject({ status: 'queued', attempts: 0 });
  // Once the chain has forgotten the payment, it can only land if the pump sends it again.
  chain().drop(`0x${packet.txid}`);
  chain().fees = chain().network.fees;
  // The pause now seems to end a day from now. Time left beyond a whole pause counts as none, so
  // the payment is due at the next timer.
  vi.setSystemTime(Date.now() - 24 * 60 * 60_000);
  // Longer than the pause of 60 seconds, so that the timer fires once within it.
  await passTime(70_000);
  expect(isEmpty()).toBe(true);
  expect(paymentsTo(chain(), TO).filter(({ value }) => value === 9n)).toHaveLength(1);
});

test('a friend’s payment is delivered before payments of strangers', async () => {
  // Without the driver, the single call of `pumpRelay` below makes exactly one attempt, which
  // shows which payment is chosen.
  stop();
  for (const digits of ['ab', 'cd']) {
    // These bytes are no transaction, so an attempt would park the entry. That both are still
    // queued at the end proves that neither was tried.
    addRelayPacket({ ...(await signPacket(11n)), raw: digits.repeat(50) }, true);
  }
  addRelayPacket(await signPacket(12n));
  await hurry(pumpRelay());
  expect(getRelayQueue().map(({ status }) => status)).toEqual(['queued', 'queued']);
  expect(paymentsTo(chain(), TO).some(({ value }) => value === 12n)).toBe(true);
});

test('a payment that can’t be delivered waits for the user’s decision', async () => {
  // Malformed bytes fail permanently, so the entry is parked on its first attempt and not after
  // five.
  const damaged = { ...(await signPacket(6n)), raw: 'ab'.repeat(50) };
  addRelayPacket(damaged);
  // Two copies of the same bytes, one with a past expiry and one with a wrong chain. Neither blocks the
  // other.
  addRelayPacket({ ...(await signPacket(7n)), meta: { exp: Date.now() - 1 } });
  addRelayPacket(await signPacket(7n, 0, 56));
  await waitUntil(() => getRelayQueue().every(({ status }) => status === 'parked'));
  expect(getRelayQueue().map(({ lastError }) => lastError)).toEqual([
    'This packet is malformed and can never be delivered.',
    'Nothing was sent: this payment window has closed (the packet expired).',
    'This packet is malformed and can never be delivered.',
  ]);
  // A parked payment is still carried, so another copy of it is refused and doesn't start a new
  // attempt.
  expect(addRelayPacket(damaged)).toBeNull();
  retryRelay(first()?.id ?? '');
  // There must be no `await` between the retry and these checks: the pump yields once before it
  // marks the entry as sending, and would later park it again.
  expect(first()).toMatchObject({ status: 'queued' });
  expect(first()).not.toHaveProperty('lastError');
  discardRelay(first()?.id ?? '');
  expect(getRelayQueue()).toHaveLength(2);
});

test('a payment from the mesh that was given up is tried again after a friend hands it over', async () => {
  const packet = await signPacket(14n, 0, 56);
  // The id differs from that in the friend's packet. Ids aren't compared when looking for a
  // carried payment, so both packets count as the same one. The wrong chain makes the delivery
  // fail for good.
  addRelayPacket({ ...packet, txid: '0'.repeat(64) }, true);
  await waitUntil(() => first()?.status === 'parked');
  stop();
  // Null means that no entry was added, yet the existing one has changed: it holds the friend's
  // packet, and its attempts start again at 0.
  expect(addRelayPacket(packet)).toBeNull();
  expect(first()).toMatchObject({ packet, status: 'queued', attempts: 0 });
  expect(first()).not.toHaveProperty('isUnasked');
});

test('the queue keeps ten payments, also after a restart', async () => {
  stop();
  const packet = await signPacket(8n);
  // Two more hex digits make each `raw` different. Equal bytes with the same chain and expiry
  // would be taken for one payment.
  const packets = Array.from({ length: 11 }, (_, at) => ({
    ...packet,
    raw: packet.raw + at.toString(16).padStart(2, '0'),
  }));
  // The eleventh finds no room: no entry is from a stranger, and none is a day old.
  expect(packets.map((one) => addRelayPacket(one) !== null)).toEqual([
    ...Array(10).fill(true),
    false,
  ]);
  const saved = JSON.parse(relayToJson());
  // An attempt that was cut off by the restart is restored as queued. The missing version does no
  // harm, because loading sets it to 1.
  saved[0] = { ...saved[0], status: 'sending', packet: { ...saved[0].packet, v: undefined } };
  // JSON leaves out undefined fields, so this packet comes back without a chain. It is dropped,
  // and nine of the ten remain.
  saved[1].packet.chainId = undefined;
  hydrateRelay(JSON.stringify(saved));
  expect(getRelayQueue()).toHaveLength(9);
  expect(first()).toMatchObject({ status: 'queued', packet: packets[0] });
  // This text is no list, so the queue in memory stays as it is.
  hydrateRelay('{');
  expect(getRelayQueue()).toHaveLength(9);
});

test('a full queue makes room for a friend’s payment at once, and for a stranger’s after an hour', async () => {
  stop();
  const { raw, ...rest } = await signPacket(10n);
  const take = (letter: string, isUnasked = false) =>
    addRelayPacket({ ...rest, raw: raw + letter }, isUnasked) !== null;
  const takeFromStranger = (letter: string) => take(letter, true);
  const kept = () => getRelayQueue().map(({ packet }) => packet.raw.at(-1));
  const pass = (hours: number) => void vi.setSystemTime(Date.now() + hours * 60 * 60_000);

  // Strangers may fill eight of the ten places. The ninth is refused, since none of the eight has
  // stayed for an hour.
  expect([...'12345678'].every(takeFromStranger)).toBe(true);
  expect(takeFromStranger('9')).toBe(false);
  // Payments a and b take the two reserved places. For c, the oldest stranger's payment leaves,
  // which is 1.
  expect([...'abc'].every((letter) => take(letter))).toBe(true);
  expect(kept()).toEqual([...'2345678abc']);
  // A friend hands over a payment that had come over the mesh. From now on it counts as the friend's.
  expect(take('2')).toBe(false);
  // Payment 2 now belongs to a friend, so 3 is the oldest from a stranger and makes room for 9.
  pass(1);
  expect(takeFromStranger('9')).toBe(true);
  expect(kept()).toEqual([...'245678abc9']);
  // These six push out the last six from strangers: 4, 5, 6, 7, 8 and 9. Only friends' payments
  // remain, none a day old, so j is refused from either side.
  expect([...'defghi'].every((letter) => take(letter))).toBe(true);
  expect([take('j'), takeFromStranger('j')]).toEqual([false, false]);
  // Now 24 hours have passed since 2 was handed over and a, b and c were added. Payment j replaces
  // 2, and k replaces a.
  pass(23);
  expect([take('j'), takeFromStranger('k')]).toEqual([true, true]);
  expect(kept()).toEqual([...'bcdefghijk']);
});

test('a valid payment stays in the queue when the app’s code for its chain does not load', async () => {
  vi.doMock('../families/evm/evm-bytes.ts', () => Promise.reject(new TypeError('Failed to fetch')));
  addRelayPacket(await signPacket(13n));
  // Unlike an unreached chain, code that fails to load counts as an attempt. It is still a
  // temporary failure, so the payment stays queued.
  await waitUntil(() => first()?.attempts === 1);
  expect(first()).toMatchObject({
    status: 'queued',
    lastError: expect.stringMatching(/internet once/),
  });
  vi.doUnmock('../families/evm/evm-bytes.ts');
  await untilEmpty();
});
