/*
 * Takes one handoff from start to end, for the holder or for the receiver. The bluetooth calls
 * move the data, while a session object tracks phase and deadline; the two advance in step, and
 * several session methods throw when called in the wrong phase. Once a handoff or a receipt has
 * begun, errors of either kind come back as a code instead of an exception. A failed scan, by
 * contrast, rejects.
 */
import { type DaduNearby, nearby } from '../../platform/nearby/nearby.ts';
import type { SignedPacket } from '../hand-off/packet.ts';
import { codeOf } from './err-key.ts';
import { createHolderSession } from './holder-session.ts';
import { createRelaySession, type NearbyOffer } from './relay-session.ts';
import { SESSION_MS } from './session.ts';

const SCAN_MS = 15_000;

export type HandoffStep = 'advertising' | 'transferring' | 'delivered';
type Failure = { readonly ok: false; readonly code: string };

/** Hands a signed payment to the next phone that connects. The payment also stays in this phone's outbox. */
export async function runHolderHandoff(
  envelope: string,
  onStep: (step: HandoffStep, sessionId: string) => void,
  bluetooth: DaduNearby | null = nearby,
): Promise<{ readonly ok: true } | Failure> {
  if (!bluetooth) return { ok: false, code: 'not_supported' };
  const session = createHolderSession(envelope);
  session.grantConsent();
  // True once every frame is sent. From then on the receiver may hold the whole payment, so any
  // error counts as 'unconfirmed', whatever its own code.
  let isLastPart = false;
  try {
    const { sessionId } = await bluetooth.startAdvertise(1, envelope.length);
    session.beginAdvertising(sessionId);
    onStep('advertising', sessionId);
    const { mtu } = await bluetooth.holderAwaitSession(SESSION_MS);
    session.onOpen(mtu);
    onStep('transferring', sessionId);
    // sendFrame is passed without its object, so it must work without `this`.
    await session.drive(bluetooth.sendFrame);
    isLastPart = true;
    await bluetooth.finishBatch();
    session.markDelivered();
    onStep('delivered', sessionId);
    return { ok: true };
  } catch (error) {
    return giveUp(bluetooth, session, isLastPart ? 'unconfirmed' : codeOf(error));
  }
}

/** Looks for a phone nearby that offers a payment; null if there is none. */
export async function scanForOffer(
  bluetooth: DaduNearby | null = nearby,
): Promise<NearbyOffer | null> {
  // Without bluetooth the result is undefined, which ends as null like a scan that found nobody.
  const courier = await bluetooth?.scanForCourier(SCAN_MS);
  if (!courier?.found) return null;
  const { sessionId, count, chars } = courier;
  return { sessionId, count, chars };
}

/** Receives the payment from the phone that the last scan found. It is neither stored nor broadcast here. */
export async function receiveFromOffer(
  offer: NearbyOffer,
  bluetooth: DaduNearby | null = nearby,
): Promise<{ readonly ok: true; readonly packet: SignedPacket } | Failure> {
  if (!bluetooth) return { ok: false, code: 'not_supported' };
  const session = createRelaySession();
  session.grantConsent();
  session.beginScanning();
  session.offer(offer);
  // An offer with too many payments doesn't throw; it only fails the session, so the error must be
  // read here.
  if (session.state.error) return giveUp(bluetooth, session, session.state.error);
  try {
    session.accept();
    const { sessionId } = await bluetooth.connectCourier(SESSION_MS);
    session.onOpen(sessionId);
    session.beginReceiving();
    const { frames } = await bluetooth.receiveBatch(SESSION_MS);
    const result = session.onFrames(frames);
    return result.ok ? result : { ok: false, code: result.reason };
  } catch (error) {
    return giveUp(bluetooth, session, codeOf(error));
  }
}

async function giveUp(
  bluetooth: DaduNearby,
  session: { fail(code: string): void },
  code: string,
): Promise<Failure> {
  session.fail(code);
  // Frees the phone for the next handoff. An error from this call is swallowed, so the caller
  // still gets the code of the first failure.
  await bluetooth.endSession().catch(() => {});
  return { ok: false, code };
}
