import { en } from '../core/text.ts';
import { codeOf, errKey } from '../outbox/nearby/err-key.ts';
import type { DaduNearby } from '../platform/nearby/nearby.ts';
import { exchangeAsClient, exchangeAsServer, planNextExchange } from './nearby-exchange.ts';

type MeshWindow = {
  /** The time left; 0 after the user has closed the window. */
  readonly leftMs: () => number;
  /** The status in English. It is translated when it is shown. */
  readonly onStatus: (status: string) => void;
};

/** "called": another phone has connected to this one. "found": this phone has found another one. */
type Met = 'called' | 'found' | null;

export const WAITING = en('Waiting for nearby phones…');
const EXCHANGING = en('Exchanging with a nearby phone…');

const ADVERTISE_MS = 9000;
const SCAN_MS = 5000;
const CONNECT_MS = 10_000;
const SHORTEST_ADVERTISED = 600;
/**
 * The pause after a failure. The user can read the reason, and a phone whose connections keep breaking can't
 * keep this one busy.
 */
const REST_MS = 3000;

/**
 * Exchanges payments and messages with one phone after another. Each time this phone first advertises, then
 * also scans. Rejects if this phone can't advertise at all.
 */
export async function runMeshWindow(
  phone: DaduNearby,
  { leftMs, onStatus }: MeshWindow,
): Promise<void> {
  const isOpen = () => leftMs() > 0;
  const end = () => phone.endSession().catch(() => {});

  const within = (ms: number) => Math.min(ms, leftMs());

  /** Starts to advertise. Returns the id of the session that another phone may join. */
  async function advertise(): Promise<string> {
    const lengths = planNextExchange().map(({ length }) => length);
    const longest = Math.max(SHORTEST_ADVERTISED, ...lengths);
    return (await phone.startMeshAdvertise(lengths.length, longest)).sessionId;
  }

  const search = (ms: number): Promise<'found' | null> =>
    phone.scanForMesh(within(ms)).then(
      ({ found }) => (found ? 'found' : null),
      () => null,
    );

  /** Waits for a call, and after a while also scans. */
  async function waitForPhone(): Promise<Met> {
    const call = phone.holderAwaitSession(within(ADVERTISE_MS + SCAN_MS)).then(
      () => 'called' as const,
      () => null,
    );
    if (await Promise.race([call, pause(within(ADVERTISE_MS))])) return 'called';
    if (!isOpen()) return null;
    // Calls are still accepted during the scan. Two phones that only scanned at the same time would never
    // meet.
    return Promise.race([call, search(SCAN_MS)]);
  }

  /**
   * True while this phone only scans and can't be found. It does so after a failed call: a hostile phone
   * may call all others and then stay silent, which would keep them apart.
   */
  let isHidden = false;
  while (isOpen()) {
    const sessionId = isHidden ? '' : await advertise();
    const met: Met = await (isHidden ? search(ADVERTISE_MS) : waitForPhone());
    isHidden = false;
    if (!met || !isOpen()) {
      onStatus(WAITING);
      continue;
    }
    onStatus(EXCHANGING);
    try {
      if (met === 'called') await exchangeAsServer(phone, sessionId);
      else await exchangeAsClient(phone, (await phone.connectCourier(CONNECT_MS)).sessionId);
      await end();
    } catch (error) {
      await end();
      onStatus(errKey(codeOf(error)));
      // After a broken link, the phone that was called scans and the other one advertises, so they meet
      // again at once.
      isHidden = met === 'called';
      if (isHidden) continue;
      await pause(REST_MS);
    }
    onStatus(WAITING);
  }
  // Another phone may have called at the last moment.
  await end();
}

const pause = (ms: number) => new Promise<null>((resolve) => setTimeout(resolve, ms, null));
