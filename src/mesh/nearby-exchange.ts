import { withLimit } from '../core/with-limit.ts';
import { buildBatch, chunkSizeForMtu, reassembleBatches } from '../outbox/nearby/batch.ts';
import type { DaduNearby, Frames } from '../platform/nearby/nearby.ts';
import { NearbyError } from '../platform/nearby/nearby-error.ts';
import { MESH_CHAT_EXCHANGE_CAP } from './chat-carry.ts';
import { absorbIncoming, planMeshExchange } from './exchange.ts';
import { noteHandedOver } from './handed-over.ts';
import { MESH_EXCHANGE_CAP } from './payment-strings.ts';

/** One end of a link; the two have different calls for the same. */
type End = {
  readonly receive: (ms: number) => Promise<Frames>;
  readonly sendFrame: (frame: string) => Promise<void>;
  readonly finishBatch: () => Promise<void>;
};

/** For sending, and for receiving at the same time: a phone that confirms slowly would use up the whole window. */
const EXCHANGE_MS = 20_000;
/** Fits every link. */
const CHUNK = chunkSizeForMtu(247);
const MOST_STRINGS = MESH_EXCHANGE_CAP + MESH_CHAT_EXCHANGE_CAP;

let exchangeCount = 0;

/** What this phone has for the next one that it meets. */
export const planNextExchange = (): readonly string[] =>
  planMeshExchange(Date.now(), exchangeCount);

/** Trades with the phone that has connected. Rejects when the link fails. */
export const exchangeAsServer = (phone: DaduNearby, sessionId: string): Promise<void> =>
  exchange(sessionId, { ...phone, receive: phone.exchangeInBatch });

/** Trades with the phone that this one has connected to. */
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
  // The other phone may send already. What came whole from it is kept also when sending fails.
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
  // The other phone waits for an end.
  if (strings.length === 0) await finishBatch();
}
