import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';
import { en } from '../../core/text.ts';
import { type ExecResult, fail, wordsOf } from '../engine/exec-result.ts';
import { broadcastSignedPacket } from '../engine/execute.ts';
import { DELAY_TEXTS } from '../engine/trouble-texts.ts';
import { readPacket } from '../families/families.ts';
import type { SignedPacket } from '../hand-off/packet.ts';
import { changeRelay, dropOldRelays, getRelayQueue, subscribeRelay } from './relay-queue.ts';

const MOST_ATTEMPTS = 5;
/** The pause after a temporary failure. */
const REST_MS = 60_000;

/** When the next attempt for a carried payment may start, in ms, by the payment's id. */
const restsUntil = new Map<string, number>();
let pass: Promise<boolean> | null = null;

/**
 * Delivers the payments that this phone carries for other people. Returns a function that stops it. The
 * wallet may be locked.
 */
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
 * Tries to deliver the next payment, or waits for the attempt in progress. False if no payment is due. It
 * never rejects.
 */
export function pumpRelay(): Promise<boolean> {
  pass ??= deliverNext().finally(() => {
    pass = null;
  });
  return pass;
}

async function deliverNext(): Promise<boolean> {
  // Listeners of the changes below call this again. By then `pass` must be set, so that they find the
  // attempt in progress.
  await null;
  if (!isOnline()) return false;
  dropOldRelays();
  const isAwake = (id: string) => {
    const leftMs = (restsUntil.get(id) ?? 0) - Date.now();
    // The time left can exceed a whole pause only if the phone's clock was set back.
    return leftMs <= 0 || leftMs > REST_MS;
  };
  const waiting = getRelayQueue().filter(({ id, status }) => status === 'queued' && isAwake(id));
  // Payments from friends go first, because payments from strangers may be junk.
  const entry = waiting.find(({ isUnasked }) => !isUnasked) ?? waiting[0];
  if (!entry) return false;
  restsUntil.delete(entry.id);
  changeRelay(entry.id, (now) => ({ ...now, status: 'sending' }));
  const failed = (error: unknown) => fail('transient', wordsOf(error));
  record(entry.id, await deliver(entry.packet).catch(failed));
  return true;
}

/**
 * Reads the id from the signed bytes. With a forged id, the network's answer about another payment would
 * count for this one.
 */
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
    // Nodes may drop the payment from their mempool before fees fall, so it is sent again later.
    restsUntil.set(id, Date.now() + REST_MS);
    const lastError = DELAY_TEXTS[result.delay];
    changeRelay(id, (entry) => ({ ...entry, status: 'queued', lastError }));
    return;
  }
  if (result.ok) {
    // Other payments may have waited for this one, such as those with a higher nonce.
    restsUntil.clear();
    changeRelay(id, () => null);
    return;
  }
  const { kind, error: lastError } = result;
  changeRelay(id, (entry) => {
    // An attempt doesn't count if no node of the chain could be reached.
    const attempts = entry.attempts + (kind === 'unreached' ? 0 : 1);
    const mayPass = (kind === 'unreached' || kind === 'transient') && attempts < MOST_ATTEMPTS;
    if (!mayPass) return { ...entry, status: 'parked', lastError };
    restsUntil.set(id, Date.now() + REST_MS);
    return { ...entry, status: 'queued', attempts, lastError };
  });
}
