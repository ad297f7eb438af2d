/*
 * Pairs a phone with a simulated node and checks which status comes back and whether the node is
 * released again. Time is faked, so a pairing moves on only when the clock is advanced: the tests
 * start the promise, advance the time and await the result last. Failures come from replacing
 * single radio functions, and the slow node is a link written by hand.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createTestNodes } from '../../../sandbox/lora/test-nodes.ts';
import { b64decodeBytes, b64encode } from '../../core/bytes.ts';
import { pause } from '../../core/pace.ts';
import type { DaduMeshtastic } from '../../platform/meshtastic/meshtastic.ts';
import { NearbyError } from '../../platform/nearby/nearby-error.ts';
import {
  findRevivChannel,
  REVIV_CHANNEL_PSK,
  revivManualPskB64,
  revivShareUrl,
} from './channel.ts';
import { runHandshake } from './handshake.ts';
import { pairWithNode } from './pairing.ts';
import { PbWriter } from './protobuf.ts';
import { encodeToRadioWantConfig } from './radio-messages.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const NONCE = 77;
const PUBLIC = { psk: Uint8Array.of(1) };
/**
 * It has the app's channel name with another key, so it must give a mismatch and not count as
 * absent.
 */
const FOREIGN = { name: 'REVIV', psk: new Uint8Array(32) };

type Phone = ReturnType<typeof createTestNodes>['phones'][number];

function start() {
  const phone = createTestNodes(1).phones[0] as Phone;
  async function pair() {
    const pairing = pairWithNode('', NONCE, phone.radio);
    await vi.advanceTimersByTimeAsync(3000);
    return pairing;
  }
  return { ...phone, pair };
}

test('a node can be used after its user added the channel, by hand or by the link', async () => {
  const { node, pair, radio } = start();
  node.setChannels([PUBLIC]);
  expect(await pair()).toEqual({ status: 'absent' });
  expect(node.isTaken).toBe(false);
  node.setChannels([PUBLIC, FOREIGN]);
  expect(await pair()).toEqual({ status: 'psk_mismatch' });

  const byHand = { name: 'REVIV', psk: b64decodeBytes(revivManualPskB64()) };
  // The search must go past the foreign channel of the same name at position 1 to the one with the
  // right key at position 2.
  node.setChannels([PUBLIC, FOREIGN, byHand]);
  expect(await pair()).toMatchObject({ status: 'ok', channelIndex: 2, myNodeNum: node.num });
  // A successful pairing keeps its connection open, so it is ended here before the next one.
  await radio.endSession();
  node.importLink(revivShareUrl());
  expect(await pair()).toMatchObject({ status: 'ok', channelIndex: 0 });
});

const psk = REVIV_CHANNEL_PSK;
// Each row spoils one property and leaves the key right. The name must match exactly, including
// case and trailing spaces.
test.each([
  ['is turned off', { role: 0 }],
  ['has another name', { name: 'reviv' }],
  ['has a longer name', { name: 'REVIV ' }],
])('a channel that %s is not accepted', (_, difference) => {
  const channel = { index: 1, role: 2, name: 'REVIV', psk, ...difference };
  expect(findRevivChannel([channel])).toEqual({ status: 'absent' });
});

test.each<[string, string, (radio: DaduMeshtastic) => Partial<DaduMeshtastic>]>([
  [
    'without Bluetooth',
    'bluetooth_off',
    () => ({ connectNode: () => Promise.reject(new NearbyError('bluetooth_off')) }),
  ],
  ['with a node that doesn’t answer', 'timeout', () => ({ writeToRadio: async () => {} })],
  [
    'with the answer to another request',
    'timeout',
    ({ writeToRadio }) => ({
      // The node answers with the nonce 5, but the handshake waits for 77, so this answer doesn't
      // complete it.
      writeToRadio: () => writeToRadio(b64encode(encodeToRadioWantConfig(5) as Uint8Array)),
    }),
  ],
  [
    'when the user closes the window in the meantime',
    'link_lost',
    ({ endSession }) => ({ writeToRadio: endSession }),
  ],
])('pairing fails %s', async (_, code, change) => {
  const { node, radio } = start();
  const pairing = pairWithNode('', NONCE, { ...radio, ...change(radio) });
  await vi.advanceTimersByTimeAsync(25_000);
  expect(await pairing).toEqual({ status: 'error', code });
  expect(node.isTaken).toBe(false);
});

test('a node that knows hundreds of others may take longer to answer', async () => {
  const startedAt = performance.now();
  const nodeInfo = new PbWriter().bytesField(4, new Uint8Array(60)).finish();
  const end = new PbWriter().varintField(7, NONCE).finish();
  const handshake = runHandshake(
    {
      sendFrame: async () => {},
      async readFrames() {
        await pause(80);
        // Messages keep coming for 30 seconds, longer than the 25 within which a silent node times
        // out above, so the handshake must not give up while the node is still sending. Field 7
        // with the nonce ends the answer.
        return [performance.now() - startedAt < 30_000 ? nodeInfo : end];
      },
      waitEdge: pause,
    },
    NONCE,
  );
  await vi.advanceTimersByTimeAsync(31_000);
  expect(await handshake).toEqual({ myNodeNum: 0, channels: [] });
});
