import { en } from '../core/text.ts';
import { codeOf, errKey } from '../outbox/nearby/err-key.ts';
import type { DaduNearby } from '../platform/nearby/nearby.ts';
import { exchangeAsClient, exchangeAsServer, planNextExchange } from './nearby-exchange.ts';

type MeshWindow = {
  /** 0 once the user has closed it. */
  readonly leftMs: () => number;
  /** English; translated when it is shown. */
  readonly onStatus: (status: string) => void;
};

/** Which of the two phones has found the other; null when nobody is near. */
type Met = 'called' | 'found' | null;

export const WAITING = en('Waiting for nearby phones…');
const EXCHANGING = en('Exchanging with a nearby phone…');

const ADVERTISE_MS = 9000;
const SCAN_MS = 5000;
const CONNECT_MS = 10_000;
const SHORTEST_ADVERTISED = 600;
/** After a failure: long enough to read why, and no phone can keep this one busy by breaking off. */
const REST_MS = 3000;

/**
 * Trades with one phone after another: waits to be found, then looks for others. Rejects when this phone
 * can't be found at all.
 */
export async function runMeshWindow(
  phone: DaduNearby,
  { leftMs, onStatus }: MeshWindow,
): Promise<void> {
  const isOpen = () => leftMs() > 0;
  const end = () => phone.endSession().catch(() => {});

  const within = (ms: number) => Math.min(ms, leftMs());

  /** Gives the session for whoever calls. */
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

  /** Waits to be found, then looks around as well. */
  async function waitForPhone(): Promise<Met> {
    const call = phone.holderAwaitSession(within(ADVERTISE_MS + SCAN_MS)).then(
      () => 'called' as const,
      () => null,
    );
    if (await Promise.race([call, pause(within(ADVERTISE_MS))])) return 'called';
    if (!isOpen()) return null;
    // Others can still call: two phones that only looked at the same time would never meet.
    return Promise.race([call, search(SCAN_MS)]);
  }

  /**
   * This phone only searches and can't be found. It does so after a call that failed: a hostile phone may call everybody
   * and then say nothing, which would keep all others apart.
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
      // After a broken link, the phone that called waits to be found: the two meet again at once.
      isHidden = met === 'called';
      if (isHidden) continue;
      await pause(REST_MS);
    }
    onStatus(WAITING);
  }
  // Somebody may have called at the last moment.
  await end();
}

const pause = (ms: number) => new Promise<null>((resolve) => setTimeout(resolve, ms, null));
