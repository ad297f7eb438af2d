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

export const MAX_RELAY = 10;
const RELAY_TTL_MS = 24 * 60 * 60_000;

let added = 0;

/** The oldest first. */
export const getRelayQueue = queue.get;
export const subscribeRelay = queue.subscribe;

/** Null when there is no room, or the phone carries this payment already. */
export function addRelayPacket(packet: SignedPacket, isUnasked = false): RelayEntry | null {
  if (getRelayQueue().length >= MAX_RELAY || isCarried(packet)) return null;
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
  queue.set([...getRelayQueue(), entry]);
  return entry;
}

/** Somebody may have handed the same bytes over with a wrong chain or end, which can't be delivered. */
export const isCarried = ({ raw, chainId, meta }: SignedPacket): boolean =>
  getRelayQueue().some(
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
