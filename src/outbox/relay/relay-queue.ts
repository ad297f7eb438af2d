import { msSince } from '../../core/ms-since.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { carried as queue } from '../engine/carried.ts';
import type { OutboxStatus } from '../engine/entry.ts';
import { type SignedPacket, validatePacket } from '../hand-off/packet.ts';

/** A signed payment that this phone carries for another person. */
export type RelayEntry = {
  readonly id: string;
  readonly packet: SignedPacket;
  readonly status: OutboxStatus;
  readonly addedAt: number;
  /** The payment came over the mesh, without a decision by the user. */
  readonly isUnasked?: true;
  /** The number of temporary failures so far. */
  readonly attempts: number;
  /** The reason in English. It is translated when it is shown. */
  readonly lastError?: string;
};

const MAX_RELAY = 10;
/** Two places are reserved for payments that are handed over in person. */
const MOST_UNASKED = MAX_RELAY - 2;
const RELAY_TTL_MS = 24 * 60 * 60_000;
/** After this time, a payment from the mesh may be replaced by a new one. */
const UNASKED_STAY_MS = 60 * 60_000;

let added = 0;

/** Sorted by arrival, the oldest payment first. */
export const getRelayQueue = queue.get;
export const subscribeRelay = queue.subscribe;

/**
 * Adds a payment to the queue. Null if the phone already carries it or has no room. A full queue drops an
 * old payment, because without a network the phone can't find out which ones were mined.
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

/**
 * Chooses the payment that a full queue drops: a stranger's payment if possible, else one that is older than
 * a day. Failed payments of strangers go first.
 */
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
 * A friend hands over a payment that had already come over the mesh. Now the user has promised to deliver
 * it, so it is tried again even if it was given up. The friend's packet replaces the stranger's.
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

/**
 * Compares the chain and the expiry too. A copy of the same bytes with a wrong chain or expiry can't be
 * delivered, and must not block the true packet.
 */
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

/** If `alter` returns null, the entry is removed. If it returns the same object, nothing changes. */
export function changeRelay(id: string, alter: (entry: RelayEntry) => RelayEntry | null): void {
  replaceQueue(
    getRelayQueue().flatMap((entry) => (entry.id === id ? (alter(entry) ?? []) : entry)),
  );
}

/** Drops payments after a day. By then their senders have found another way. */
export const dropOldRelays = (): void =>
  replaceQueue(getRelayQueue().filter(({ addedAt }) => Date.now() - addedAt <= RELAY_TTL_MS));

/** Called when the user erases the wallet. */
export const clearRelay = (): void => replaceQueue([]);

export const relayToJson = (): string => JSON.stringify(getRelayQueue());

/** Loads the saved queue. Damaged entries are dropped. If the text is no list, nothing changes. */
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
