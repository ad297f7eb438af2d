import { bytesToHex } from '../../core/bytes.ts';
import { type Line, openLine } from './line.ts';
import type { Courier, DaduNearby, Frames } from './nearby.ts';
import { NearbyError } from './nearby-error.ts';

const HAND_OFF = 1;
const MESH = 2;
type Mode = typeof HAND_OFF | typeof MESH;

/** The simulated Bluetooth answers immediately or never. */
const ANSWER_MS = 10_000;
const MESH_QUIET_MS = 2000;

type Ad = Omit<Courier, 'found'> & { readonly mode: Mode };

/**
 * The current session: an advertisement with the connection that it led to, or a connection to another
 * phone.
 */
type Meeting = { readonly line: Line; readonly mode: Mode };

/**
 * Pages can't advertise over Bluetooth, so phones in browsers meet over a simulated Bluetooth in the
 * sandbox.
 */
export function createNearby(open: (path: string) => WebSocket): DaduNearby {
  let meeting: Meeting | null = null;
  let scan: Line | null = null;
  let found: { readonly id: string; readonly ad: Ad } | null = null;

  /**
   * Starts a session and ends a running mesh session. Throws while a hand-off (one batch to one phone) is
   * running.
   */
  function meet(path: string, mode: Mode): Line {
    if (meeting?.line.isOpen && meeting.mode === HAND_OFF) throw new NearbyError('busy');
    meeting?.line.close();
    const line = openLine(open(path), mode === MESH ? MESH_QUIET_MS : 0);
    meeting = { line, mode };
    return line;
  }

  function current(): Meeting {
    if (!meeting) throw new NearbyError('link_lost');
    return meeting;
  }

  async function advertise(mode: Mode, count: number, chars: number) {
    const sessionId = bytesToHex(crypto.getRandomValues(new Uint8Array(4)));
    const ad = encodeAd({ sessionId, mode, count, chars });
    await meet(`/advertise?ad=${ad}`, mode).answer(ANSWER_MS);
    return { sessionId };
  }

  /** Finds the first phone that advertises this mode. */
  async function search(mode: Mode, ms: number): Promise<Courier> {
    scan?.close();
    found = null;
    const line = openLine(open('/scan'));
    scan = line;
    const endsAt = performance.now() + ms;
    try {
      for (;;) {
        const { id, ad: text } = await line.answer(endsAt - performance.now());
        const ad = decodeAd(text);
        if (typeof id !== 'string' || ad?.mode !== mode) continue;
        found = { id, ad };
        return { found: true, sessionId: ad.sessionId, count: ad.count, chars: ad.chars };
      }
    } catch (error) {
      if (error instanceof NearbyError && error.code === 'timeout') return NOBODY;
      throw error;
    } finally {
      line.close();
    }
  }

  const sendFrame = async (frame: string) => current().line.sendFrame(frame);

  async function finishBatch(): Promise<void> {
    const { line, mode } = current();
    await line.finishBatch();
    if (mode === HAND_OFF) line.close();
  }

  async function receive(ms: number): Promise<Frames> {
    const { line, mode } = current();
    const frames = await line.receive(ms);
    if (mode === HAND_OFF) line.close();
    return { frames };
  }

  return {
    async getState() {
      const { supported, available, permsGranted } = await askAir(open, '/state');
      return {
        supported: supported === true,
        available: available === true,
        permsGranted: permsGranted === true,
      };
    },
    async openBluetoothSettings() {
      await askAir(open, '/settings');
    },

    startAdvertise: (count, chars) => advertise(HAND_OFF, count, chars),
    startMeshAdvertise: (count, chars) => advertise(MESH, count, chars),
    async holderAwaitSession(ms) {
      const { line } = current();
      try {
        const { mtu } = await line.answer(ms);
        if (typeof mtu !== 'number') throw new NearbyError('link_lost');
        return { mtu };
      } catch (error) {
        // Nobody waits for a phone any more, so a late connection must be closed.
        line.close();
        throw error;
      }
    },
    sendFrame,
    finishBatch,
    exchangeInBatch: receive,

    scanForCourier: (ms) => search(HAND_OFF, ms),
    scanForMesh: (ms) => search(MESH, ms),
    async connectCourier(ms) {
      if (!found) throw new NearbyError('link_lost');
      const { id, ad } = found;
      await meet(`/connect?to=${id}`, ad.mode).answer(ms);
      return { sessionId: ad.sessionId };
    },
    receiveBatch: receive,
    sendFrameIn: sendFrame,
    finishBatchIn: finishBatch,

    async endSession() {
      meeting?.line.close();
      scan?.close();
    },
  };
}

/** Sends one request to the simulated Bluetooth, which knows the phone's Bluetooth settings. */
export async function askAir(open: (path: string) => WebSocket, path: string) {
  const line = openLine(open(path));
  try {
    return await line.answer(ANSWER_MS);
  } finally {
    line.close();
  }
}

const NOBODY: Courier = { found: false, sessionId: '', count: 0, chars: 0 };

/** An advertisement has room for few bytes: session (4), mode (1), count (1), length (2). */
function encodeAd({ sessionId, mode, count, chars }: Ad): string {
  const hex = (value: number, bytes: number) =>
    Math.min(value, 256 ** bytes - 1)
      .toString(16)
      .padStart(2 * bytes, '0');
  return sessionId + hex(mode, 1) + hex(count, 1) + hex(chars, 2);
}

function decodeAd(ad: unknown): Ad | null {
  if (typeof ad !== 'string' || !/^[0-9a-f]{16}$/.test(ad)) return null;
  const field = (from: number, to: number) => Number.parseInt(ad.slice(from, to), 16);
  const mode = field(8, 10) === MESH ? MESH : HAND_OFF;
  return { sessionId: ad.slice(0, 8), mode, count: field(10, 12), chars: field(12, 16) };
}
