import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';
import { en } from '../../core/text.ts';
import { type ExecResult, fail, wordsOf } from '../engine/exec-result.ts';
import { broadcastSignedPacket } from '../engine/execute.ts';
import { DELAY_TEXTS } from '../engine/trouble-texts.ts';
import { readPacket } from '../families/families.ts';
import type { SignedPacket } from '../hand-off/packet.ts';
import { changeRelay, dropOldRelays, getRelayQueue, subscribeRelay } from './relay-queue.ts';

const MOST_ATTEMPTS = 5;
/** After a failure that may pass. */
const REST_MS = 60_000;

/** Until when a carried payment is left alone, in ms. */
const restsUntil = new Map<string, number>();
let pass: Promise<boolean> | null = null;

/** Delivers what this phone carries for others, until it is ended. It needs no key of the user. */
export function driveRelayPump(): () => void {
  let timer: ReturnType<typeof setTimeout>;
  let isEnded = false;

  async function drain(): Promise<void> {
    while (!isEnded && (await pumpRelay()));
    clearTimeout(timer);
    if (!isEnded && restsUntil.size > 0) timer = setTimeout(drain, REST_MS);
  }

  const endings = [
    subscribeRelay(() => void drain()),
    subscribeConnectivity(() => {
      restsUntil.clear();
      void drain();
    }),
  ];
  void drain();
  return () => {
    isEnded = true;
    clearTimeout(timer);
    for (const end of endings) end();
  };
}

/**
 * Tries to deliver the next payment, or waits for the try that is under way; false when there is
 * nothing to do. Never rejects.
 */
export function pumpRelay(): Promise<boolean> {
  pass ??= deliverNext().finally(() => {
    pass = null;
  });
  return pass;
}

async function deliverNext(): Promise<boolean> {
  // Whoever hears of the changes below finds the pass under way.
  await null;
  if (!isOnline()) return false;
  dropOldRelays();
  const isAwake = (id: string) => {
    const leftMs = (restsUntil.get(id) ?? 0) - Date.now();
    // More than a whole rest is left only when the clock was set back.
    return leftMs <= 0 || leftMs > REST_MS;
  };
  const waiting = getRelayQueue().filter(({ id, status }) => status === 'queued' && isAwake(id));
  // A friend's payment doesn't wait for those of strangers, which may be junk.
  const entry = waiting.find(({ isUnasked }) => !isUnasked) ?? waiting[0];
  if (!entry) return false;
  restsUntil.delete(entry.id);
  changeRelay(entry.id, (now) => ({ ...now, status: 'sending' }));
  const failed = (error: unknown) => fail('transient', wordsOf(error));
  record(entry.id, await deliver(entry.packet).catch(failed));
  return true;
}

/** The id is read from the bytes: with a forged one, another payment would pass for this one. */
async function deliver(packet: SignedPacket): Promise<ExecResult> {
  const { fam, chainId, raw, meta } = packet;
  const signed = await readPacket(packet);
  if (!signed) {
    return fail('permanent', en('This packet is malformed and can never be delivered.'));
  }
  return broadcastSignedPacket({
    family: fam,
    ...(chainId !== undefined && { chainId }),
    raw,
    txid: signed.txid,
    expiresAt: meta?.exp,
    signedAt: meta?.at,
  });
}

function record(id: string, result: ExecResult): void {
  if (result.ok && result.delay) {
    // Nodes may drop it before fees fall.
    restsUntil.set(id, Date.now() + REST_MS);
    const lastError = DELAY_TEXTS[result.delay];
    changeRelay(id, (entry) => ({ ...entry, status: 'queued', lastError }));
    return;
  }
  if (result.ok) {
    // Others may have waited for this one.
    restsUntil.clear();
    changeRelay(id, () => null);
    return;
  }
  const { kind, error: lastError } = result;
  changeRelay(id, (entry) => {
    // A chain out of reach costs no attempt.
    const attempts = entry.attempts + (kind === 'unreached' ? 0 : 1);
    const mayPass = (kind === 'unreached' || kind === 'transient') && attempts < MOST_ATTEMPTS;
    if (!mayPass) return { ...entry, status: 'parked', lastError };
    restsUntil.set(id, Date.now() + REST_MS);
    return { ...entry, status: 'queued', attempts, lastError };
  });
}
