import { withLimit } from '../core/with-limit.ts';
import { buildBatch, chunkSizeForMtu, reassembleBatches } from '../outbox/nearby/batch.ts';
import type { DaduNearby, Frames } from '../platform/nearby/nearby.ts';
import { NearbyError } from '../platform/nearby/nearby-error.ts';
import { MESH_CHAT_EXCHANGE_CAP } from './chat-carry.ts';
import { absorbIncoming, planMeshExchange } from './exchange.ts';
import { noteHandedOver } from './handed-over.ts';
import { MESH_EXCHANGE_CAP } from './payment-strings.ts';

/** One end of a link. The Bluetooth interface has different functions for its two ends. */
type End = {
  readonly receive: (ms: number) => Promise<Frames>;
  readonly sendFrame: (frame: string) => Promise<void>;
  readonly finishBatch: () => Promise<void>;
};

/**
 * The time limit for sending and receiving, which run at the same time. Without it, one slow phone could
 * take up all the time that the user has for exchanges with phones nearby.
 */
const EXCHANGE_MS = 20_000;
/** This chunk size fits every link. */
const CHUNK = chunkSizeForMtu(247);
const MOST_STRINGS = MESH_EXCHANGE_CAP + MESH_CHAT_EXCHANGE_CAP;

let exchangeCount = 0;

/** The texts for the next phone that this one meets. */
export const planNextExchange = (): readonly string[] =>
  planMeshExchange(Date.now(), exchangeCount);

/** Exchanges texts with a phone that has connected to this one. Rejects if the link fails. */
export const exchangeAsServer = (phone: DaduNearby, sessionId: string): Promise<void> =>
  exchange(sessionId, { ...phone, receive: phone.exchangeInBatch });

/** Exchanges texts with a phone that this one has connected to. Rejects if the link fails. */
export const exchangeAsClient = (phone: DaduNearby, sessionId: string): Promise<void> =>
  exchange(sessionId, {
    receive: phone.receiveBatch,
    sendFrame: phone.sendFrameIn,
    finishBatch: phone.finishBatchIn,
  });

async function exchange(sessionId: string, end: End): Promise<void> {
  let hasDelivered = false;
  const noteDelivery = () => {
    hasDelivered = true;
  };
  // The other phone may already be sending. If sending fails here, complete texts from the other phone are
  // still kept.
  const receiving = end.receive(EXCHANGE_MS).then(({ frames }) => {
    const stream = reassembleBatches(sessionId, frames);
    if (!stream.ok || stream.strings.length === 0) return;
    absorbIncoming(stream.strings.slice(0, MOST_STRINGS), Date.now());
    noteDelivery();
  });
  const sending = sendAll(planNextExchange(), sessionId, end, noteDelivery);
  const results = await Promise.allSettled([
    receiving,
    withLimit(sending, EXCHANGE_MS, 'the other phone is too slow'),
  ]);
  const failed = results.find((result) => result.status === 'rejected');
  if (!failed || hasDelivered) exchangeCount += 1;
  if (failed) throw hasDelivered ? new NearbyError('unconfirmed') : failed.reason;
}

async function sendAll(
  strings: readonly string[],
  sessionId: string,
  { sendFrame, finishBatch }: End,
  onLastPart: () => void,
): Promise<void> {
  for (const text of strings) {
    for (const frame of buildBatch(sessionId, [text], CHUNK)) await sendFrame(frame);
    onLastPart();
    await finishBatch();
    noteHandedOver(text);
  }
  // Even without a text, the other phone waits for the end of the batch.
  if (strings.length === 0) await finishBatch();
}
