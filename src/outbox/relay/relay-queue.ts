import { msSince } from '../../core/ms-since.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { carried as queue } from '../engine/carried.ts';
import type { OutboxStatus } from '../engine/entry.ts';
import { type SignedPacket, validatePacket } from '../hand-off/packet.ts';

/** A signed payment that this phone carries for somebody else. */
export type RelayEntry = {
  readonly id: string;
  readonly packet: SignedPacket;
  readonly status: OutboxStatus;
  readonly addedAt: number;
  /** It came over the mesh: nobody here was asked. */
  readonly isUnasked?: true;
  /** Failures so far that may pass. */
  readonly attempts: number;
  /** English; translated when it is shown. */
  readonly lastError?: string;
};

const MAX_RELAY = 10;
/** Two places are left for payments that people hand over in person. */
const MOST_UNASKED = MAX_RELAY - 2;
const RELAY_TTL_MS = 24 * 60 * 60_000;
/** After this time, a payment that came over the mesh gives its place to the next one. */
const UNASKED_STAY_MS = 60 * 60_000;

let added = 0;

/** The oldest first. */
export const getRelayQueue = queue.get;
export const subscribeRelay = queue.subscribe;

/**
 * Null when the phone carries this payment already, or has no room for it. A full queue makes room: without a network,
 * the phone never hears which payments have landed.
 */
export function addRelayPacket(packet: SignedPacket, isUnasked = false): RelayEntry | null {
  const known = findCarried(packet);
  if (known) {
    if (known.isUnasked && !isUnasked) keepForFriend(known, packet);
    return null;
  }
  const isFull = getRelayQueue().length >= (isUnasked ? MOST_UNASKED : MAX_RELAY);
  const leaving = isFull ? findLeaving(isUnasked) : undefined;
  if (isFull && !leaving) return null;
  const addedAt = Date.now();
  added += 1;
  const id = `rl${added}-${addedAt.toString(36)}`;
  const entry: RelayEntry = {
    id,
    packet,
    status: 'queued',
    addedAt,
    attempts: 0,
    ...(isUnasked && { isUnasked }),
  };
  queue.set([...getRelayQueue().filter((other) => other !== leaving), entry]);
  return entry;
}

/** The payment that gives its place to a new one: a stranger's payment if there is one, and the oldest first. */
function findLeaving(isForStranger: boolean): RelayEntry | undefined {
  const waiting = getRelayQueue().filter(({ status }) => status !== 'sending');
  const unasked = waiting.filter((entry) => entry.isUnasked);
  return (
    unasked.find(({ status }) => status === 'parked') ??
    unasked.find(({ addedAt }) => !isForStranger || msSince(addedAt) >= UNASKED_STAY_MS) ??
    waiting.find(({ addedAt }) => msSince(addedAt) >= RELAY_TTL_MS)
  );
}

/**
 * A friend hands over a payment that had come over the mesh before: now the user has promised to deliver it, also if it
 * was given up meanwhile. What the friend says about it replaces what strangers said.
 */
function keepForFriend({ id }: RelayEntry, packet: SignedPacket): void {
  changeRelay(id, ({ isUnasked: _, ...entry }) => ({
    ...entry,
    packet,
    addedAt: Date.now(),
    attempts: 0,
  }));
  retryRelay(id);
}

export const isCarried = (packet: SignedPacket): boolean => findCarried(packet) !== undefined;

/** Somebody may have handed the same bytes over with a wrong chain or end, which can't be delivered. */
const findCarried = ({ raw, chainId, meta }: SignedPacket): RelayEntry | undefined =>
  getRelayQueue().find(
    ({ packet }) =>
      packet.raw === raw && packet.chainId === chainId && packet.meta?.exp === meta?.exp,
  );

export const discardRelay = (id: string): void => changeRelay(id, () => null);

export function retryRelay(id: string): void {
  changeRelay(id, (entry) => {
    if (entry.status !== 'parked') return entry;
    const { lastError: _, ...rest } = entry;
    return { ...rest, status: 'queued' };
  });
}

/** Null removes the entry; the same object changes nothing. */
export function changeRelay(id: string, alter: (entry: RelayEntry) => RelayEntry | null): void {
  replaceQueue(
    getRelayQueue().flatMap((entry) => (entry.id === id ? (alter(entry) ?? []) : entry)),
  );
}

/** Whoever handed a payment over has found another way by then. */
export const dropOldRelays = (): void =>
  replaceQueue(getRelayQueue().filter(({ addedAt }) => Date.now() - addedAt <= RELAY_TTL_MS));

/** The wallet was erased. */
export const clearRelay = (): void => replaceQueue([]);

export const relayToJson = (): string => JSON.stringify(getRelayQueue());

/** Damaged entries are left out; text that is no list changes nothing. */
export function hydrateRelay(text: string | null): void {
  const saved = parseJson(text);
  if (!Array.isArray(saved)) return;
  replaceQueue(saved.flatMap((item) => parseEntry(item) ?? []).slice(0, MAX_RELAY));
}

function parseEntry(saved: unknown): RelayEntry | null {
  if (!isRecord(saved) || !isRecord(saved.packet) || typeof saved.id !== 'string') return null;
  const { id, status, addedAt, attempts, lastError } = saved;
  const packet = validatePacket({ ...saved.packet, v: 1 });
  return (
    packet && {
      id,
      packet,
      status: status === 'parked' ? status : 'queued',
      addedAt: typeof addedAt === 'number' ? addedAt : 0,
      attempts: typeof attempts === 'number' ? attempts : 0,
      ...(typeof lastError === 'string' && { lastError }),
      ...(saved.isUnasked === true && { isUnasked: true }),
    }
  );
}

function replaceQueue(next: readonly RelayEntry[]): void {
  const now = getRelayQueue();
  const isSame = next.length === now.length && next.every((entry, at) => entry === now[at]);
  if (!isSame) queue.set(next);
}
