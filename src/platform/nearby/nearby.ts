import { settings } from '../../settings.ts';
import { openWebSocket } from '../http.ts';
import { askAir, createNearby } from './air-nearby.ts';

/** Bluetooth LE between two phones that run this app. Whatever fails rejects, mostly with a `NearbyError`. */
export type DaduNearby = {
  getState(): Promise<NearbyState>;
  openBluetoothSettings(): Promise<void>;

  /** Offers one batch to phones around, until somebody connects or the session ends. */
  startAdvertise(count: number, chars: number): Promise<Session>;
  /** The same as a phone of the mesh: it may have several batches, and takes some. */
  startMeshAdvertise(count: number, chars: number): Promise<Session>;
  /** Waits for somebody to connect. */
  holderAwaitSession(ms: number): Promise<{ readonly mtu: number }>;
  /** Resolves when the other phone has the frame. */
  sendFrame(frame: string): Promise<void>;
  /** Resolves when the other phone has the batch. */
  finishBatch(): Promise<void>;
  /** All frames that the phone that connected has sent. If the link fails, those of the batches that came whole. */
  exchangeInBatch(ms: number): Promise<Frames>;

  /** Looks for somebody who hands a batch over, */
  scanForCourier(ms: number): Promise<Courier>;
  /** or for a phone of the mesh. */
  scanForMesh(ms: number): Promise<Courier>;
  /** Connects to what the last scan has found. */
  connectCourier(ms: number): Promise<Session>;
  /** All frames that the phone that advertised has sent. */
  receiveBatch(ms: number): Promise<Frames>;
  sendFrameIn(frame: string): Promise<void>;
  finishBatchIn(): Promise<void>;

  endSession(): Promise<void>;
};

export type NearbyState = {
  readonly supported: boolean;
  readonly available: boolean;
  readonly permsGranted: boolean;
};
export type Session = { readonly sessionId: string };
export type Frames = { readonly frames: readonly string[] };
export type Courier = Session & {
  readonly found: boolean;
  readonly count: number;
  readonly chars: number;
};

export type BluetoothPermission = 'advertise' | 'scan' | 'connect';

const openAir = (path: string) => openWebSocket(settings.nearbyAir + path);

/** Null where the phone has no such Bluetooth. */
export const nearby: DaduNearby | null = settings.nearbyAir ? createNearby(openAir) : null;

if (!nearby) console.warn('DaduNearby native module not linked (expected in JS-only dev).');

/** Asks the user in one go for what isn't granted yet; true when the app may do all of it. */
export async function requestBluetooth(names: readonly BluetoothPermission[]): Promise<boolean> {
  const query = names.map((name) => `name=${name}`).join('&');
  const { isGranted } = await askAir(openAir, `/permissions?${query}`);
  return isGranted === true;
}
