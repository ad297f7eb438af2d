import { settings } from '../../settings.ts';
import { openWebSocket } from '../http.ts';
import { askAir, createNearby } from './air-nearby.ts';

/**
 * Bluetooth LE between two phones with this app. Data is sent in batches of short texts (frames). Failed
 * calls reject, usually with a `NearbyError`.
 */
export type DaduNearby = {
  getState(): Promise<NearbyState>;
  openBluetoothSettings(): Promise<void>;

  /** Advertises one batch to nearby phones until one connects or the session ends. */
  startAdvertise(count: number, chars: number): Promise<Session>;
  /** Advertises a mesh exchange, in which both phones can send several batches. */
  startMeshAdvertise(count: number, chars: number): Promise<Session>;
  /** Waits for another phone to connect. */
  holderAwaitSession(ms: number): Promise<{ readonly mtu: number }>;
  /** Resolves when the other phone has received the frame. */
  sendFrame(frame: string): Promise<void>;
  /** Resolves when the other phone has received the whole batch. */
  finishBatch(): Promise<void>;
  /**
   * All frames that the connected phone has sent. If the connection fails, the frames of its complete
   * batches.
   */
  exchangeInBatch(ms: number): Promise<Frames>;

  /** Searches for a phone that hands a batch over. */
  scanForCourier(ms: number): Promise<Courier>;
  /** Searches for a phone that advertises a mesh exchange. */
  scanForMesh(ms: number): Promise<Courier>;
  /** Connects to the phone that the last scan has found. */
  connectCourier(ms: number): Promise<Session>;
  /** All frames that the advertising phone has sent. */
  receiveBatch(ms: number): Promise<Frames>;
  sendFrameIn(frame: string): Promise<void>;
  finishBatchIn(): Promise<void>;

  endSession(): Promise<void>;
};

type NearbyState = {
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

/** Null if the phone can't connect to nearby phones. */
export const nearby: DaduNearby | null = settings.nearbyAir ? createNearby(openAir) : null;

if (!nearby) console.warn('DaduNearby native module not linked (expected in JS-only dev).');

/** Asks the user for all missing permissions at once. True if the app has all of them. */
export async function requestBluetooth(names: readonly BluetoothPermission[]): Promise<boolean> {
  const query = names.map((name) => `name=${name}`).join('&');
  const { isGranted } = await askAir(openAir, `/permissions?${query}`);
  return isGranted === true;
}
