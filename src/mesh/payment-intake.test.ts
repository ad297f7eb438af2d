import { expect, test } from 'vitest';
import { readCarried } from '../outbox/engine/carried.ts';
import { usedUpBy } from '../outbox/engine/signatures.ts';
import { readPacket } from '../outbox/families/families.ts';
import type { SignedPacket } from '../outbox/hand-off/packet.ts';
import { addRelayPacket, hydrateRelay, relayToJson } from '../outbox/relay/relay-queue.ts';
import { intakePayment } from './payment-intake.ts';

/** A transaction that spends an output without a valid signature of its owner. */
function forge(output: string): SignedPacket {
  const input = `${output.repeat(32)}00000000${'00'}ffffffff`;
  const payment = `e803000000000000${'16'}0014${'cc'.repeat(20)}`;
  const witness = `02${'40'}${'ee'.repeat(64)}${'21'}02${'dd'.repeat(32)}`;
  const raw = `020000000001${'01'}${input}${'01'}${payment}${witness}00000000`;
  return { v: 1, fam: 'bitcoin', raw, txid: '0'.repeat(64) };
}

test('a stranger nearby can’t lock the user’s coins with a forged payment', async () => {
  expect(intakePayment(forge('aa'))).toBe('added');
  hydrateRelay(relayToJson());
  // The user accepted this payment in person. It may come from his own other phone, so its coins are locked.
  addRelayPacket(forge('bb'));
  await readCarried(readPacket);
  expect([...usedUpBy('bitcoin:bc1q')]).toEqual([expect.stringContaining('bb'.repeat(32))]);
});
