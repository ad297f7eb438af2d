/*
 * Builds simulated phones and the signed data that they exchange. A phone is one object with the
 * exports of freshly loaded mesh, outbox and chat modules, so a test calls them directly. Payments
 * signed on a phone go to its payment list, those from others show up in its relay queue, and
 * incoming messages end in a list of ids.
 */
import { schnorr } from '@noble/curves/secp256k1.js';
import { vi } from 'vitest';
import { bytesToHex, hexToBytes } from '../core/bytes.ts';
import { eventId, type NostrEvent } from '../core/nostr/events.ts';
import { ETH } from '../outbox/engine/test-app.ts';
import type { SignedPacket } from '../outbox/hand-off/packet.ts';

export type TestPhone = Awaited<ReturnType<typeof startPhone>>;

/** A simulated phone of the mesh. It loads the modules anew, so that each phone has its own stores. */
export async function startPhone() {
  // Must run before the imports. Otherwise they would return the modules of the previous phone,
  // and both would share one queue.
  vi.resetModules();
  const [exchange, nearby, window, carry, chat, outbox, payments, relay, messages, engine, store] =
    await Promise.all([
      import('./exchange.ts'),
      import('./nearby-exchange.ts'),
      import('./mesh-window.ts'),
      import('./carry.ts'),
      import('./chat-carry.ts'),
      import('../outbox/engine/outbox.ts'),
      import('../outbox/engine/payment-list.ts'),
      import('../outbox/relay/relay-queue.ts'),
      import('../chat/mesh-outbox.ts'),
      import('../chat/engine/chat-engine.ts'),
      import('../chat/chat-store.ts'),
    ]);
  const filed: string[] = [];
  // Stands in for the real chat engine, on this phone's copy of the module only.
  vi.spyOn(engine.chatEngine, 'ingestExternal').mockImplementation(async ({ id }) => {
    filed.push(id);
    return true;
  });
  return {
    ...exchange,
    ...nearby,
    ...window,
    ...carry,
    ...chat,
    ...outbox,
    ...relay,
    ...messages,
    ...store,
    /** The ids of the messages that the chat has received. */
    filed,
    /** Adds a payment that the user has signed without a network. Returns its signed bytes. */
    sign(number: number, rawLength?: number): string {
      const { raw, txid } = packet(number, rawLength);
      payments.appendPayment({
        ...{ id: `sh${number}`, kind: 'hard', status: 'queued', family: 'evm', asset: ETH },
        ...{ fromAddress: `0x${'aa'.repeat(20)}`, to: `0x${'bb'.repeat(20)}`, amountBase: '1000' },
        ...{ attempts: 0, queuedAt: number, raw, txid, frozenFee: '1 ETH' },
      });
      return raw;
    },
    // Reads the queue anew at each call, so a test can poll it.
    carried: () => relay.getRelayQueue().map((entry) => entry.packet.raw),
  };
}

export const packet = (number: number, rawLength = 240): SignedPacket => {
  // The number in hex, padded with zeros: 26 becomes 238 zeros and "1a". The same number gives the
  // same bytes, so a test can foretell what arrives.
  const raw = number.toString(16).padStart(rawLength, '0');
  return { v: 1, fam: 'evm', chainId: 1, raw, txid: raw.slice(-64) };
};

const SENDER = new Uint8Array(32).fill(1);

export function wrap(number: number, recipient = 'c'.repeat(64), content = ''): NostrEvent {
  const pubkey = bytesToHex(schnorr.getPublicKey(SENDER));
  const event = { pubkey, created_at: number, kind: 1059, tags: [['p', recipient]], content };
  // The id is computed from the other fields, and the signature covers the id, so this order is
  // fixed.
  const id = eventId(event);
  return { id, ...event, sig: bytesToHex(schnorr.sign(hexToBytes(id), SENDER)) };
}
