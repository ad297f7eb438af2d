import { msSince } from '../ms-since.ts';
import { isRecord, parseJson } from '../parse.ts';
import { createStore } from '../store.ts';
import { type NostrEvent, readEvent } from './events.ts';
import { sealOf } from './gift-wrap.ts';

/** A signed event that no relay has accepted yet. */
export type QueuedEvent = {
  readonly event: NostrEvent;
  /** The addresses of the relays that should get the event. */
  readonly relays: readonly string[];
  /** In ms. */
  readonly queuedAt: number;
  /** The seal inside a gift wrap, from which a new wrap can be made. */
  readonly seal?: NostrEvent;
};

/**
 * An event that some relays have accepted. The other relays still get it: a relay may answer OK without
 * storing it.
 */
type TakenEvent = QueuedEvent & {
  readonly takenBy: readonly string[];
  /** In ms. */
  readonly takenAt: number;
};

/** By event id, oldest first. Only the user's own actions add events, so there is no limit. */
type Queue = ReadonlyMap<string, QueuedEvent>;
type TakenEvents = ReadonlyMap<string, TakenEvent>;

/**
 * An event is deleted from the disk once this many relays have accepted it, or all its relays if it has
 * fewer.
 */
const ENOUGH_RELAYS = 2;
/** How long an accepted event is still offered to further relays. */
const OFFER_MS = 3_600_000;
/** A deletion is offered for this long: a relay that was away still shows what the user has deleted. */
const OFFER_DELETION_MS = 30 * 86_400_000;
/**
 * After a restart, an accepted event is offered for another hour, unless it was accepted longer ago than
 * this.
 */
const OLDEST_TAKEN_MS = 86_400_000;

const events = createStore<{ readonly waiting: Queue; readonly taken: TakenEvents }>({
  waiting: new Map(),
  taken: new Map(),
});

/** The events that no relay has accepted yet. */
export const getEventQueue = (): Queue => events.get().waiting;
export const getTakenEvents = (): TakenEvents => events.get().taken;
export const subscribeEventQueue = events.subscribe;

/** Stores an event until relays have accepted it. It survives restarts. */
export function enqueueEvent(event: NostrEvent, relays: readonly string[]): void {
  if (getEventQueue().has(event.id) || getTakenEvents().has(event.id)) return;
  const seal = sealOf(event);
  const entry = { event, relays, queuedAt: Date.now(), ...(seal && { seal }) };
  setWaiting(new Map(getEventQueue()).set(event.id, entry));
}

/** Notes that a relay has accepted the event. */
export function noteTaken(id: string, url: string): void {
  const { waiting, taken } = events.get();
  const before = taken.get(id);
  const entry = before ?? waiting.get(id);
  if (!entry) return;
  const takenBy = [...(before?.takenBy ?? []), url];
  const now = { ...entry, takenBy, takenAt: before?.takenAt ?? Date.now() };
  events.set({ waiting: without(waiting, [id]), taken: new Map(taken).set(id, now) });
  dropOldTaken();
}

/** Forgets accepted events that all their relays have, or that were offered for long enough. */
export function dropOldTaken(): void {
  const old = [...getTakenEvents()].flatMap(([id, entry]) => (isOffered(entry) ? [] : id));
  dropQueuedEvents(old);
}

/** True if too few relays hold the event. */
export const needsRelay = ({ event, takenBy, relays }: TakenEvent): boolean =>
  takenBy.length < (isDeletion(event) ? relays.length : Math.min(ENOUGH_RELAYS, relays.length));

/** Removes events from the queue. No relay gets them any more. */
export function dropQueuedEvents(ids: readonly string[]): void {
  const { waiting, taken } = events.get();
  const next = { waiting: without(waiting, ids), taken: without(taken, ids) };
  if (next.waiting !== waiting || next.taken !== taken) events.set(next);
}

/** Replaces an event that can't be sent any more, in the same place of the queue. */
export function replaceQueuedEvent(id: string, event: NostrEvent): void {
  const entries = [...getEventQueue()].map(([key, entry]) =>
    key === id ? ([event.id, { ...entry, event }] as const) : ([key, entry] as const),
  );
  setWaiting(new Map(entries));
}

export const clearEventQueue = (): void => events.set({ waiting: new Map(), taken: new Map() });

/** The queue as it is stored: one part for each event. */
export function eventQueueToParts(): ReadonlyMap<string, QueuedEvent> {
  const taken = [...getTakenEvents()].filter(([, entry]) => needsRelay(entry));
  return new Map<string, QueuedEvent>([...getEventQueue(), ...taken]);
}

export function hydrateEventQueue(parts: ReadonlyMap<string, string>): void {
  const early = getEventQueue();
  const stored = [...parts.values()].flatMap((text) => readEntry(parseJson(text)) ?? []);
  stored.sort((a, b) => a.queuedAt - b.queuedAt);
  const byId = <Entry extends QueuedEvent>(entries: readonly Entry[]) =>
    new Map(entries.map((entry) => [entry.event.id, entry]));
  events.set({
    waiting: byId(stored.filter((entry) => !isTaken(entry))),
    taken: byId(
      stored
        .filter(isTaken)
        .filter((entry) => isDeletion(entry.event) || msSince(entry.takenAt) < OLDEST_TAKEN_MS)
        .map((entry) => (isDeletion(entry.event) ? entry : { ...entry, takenAt: Date.now() })),
    ),
  });
  // The storage regards the state right after this call as stored. Events that were queued before the call
  // are added later, so that they are written, too.
  if (early.size > 0) queueMicrotask(() => setWaiting(new Map([...getEventQueue(), ...early])));
}

const setWaiting = (waiting: Queue): void => events.set({ ...events.get(), waiting });

const isTaken = (entry: QueuedEvent): entry is TakenEvent => 'takenBy' in entry;

const isOffered = ({ event, takenBy, takenAt, relays }: TakenEvent): boolean =>
  takenBy.length < relays.length &&
  msSince(takenAt) <= (isDeletion(event) ? OFFER_DELETION_MS : OFFER_MS);

/** A request to delete other events (NIP-09). */
const isDeletion = ({ kind }: NostrEvent): boolean => kind === 5;

/** Returns the same map if it contains none of the ids, so that screens don't render again. */
function without<Entry>(
  all: ReadonlyMap<string, Entry>,
  ids: readonly string[],
): ReadonlyMap<string, Entry> {
  if (!ids.some((id) => all.has(id))) return all;
  return new Map([...all].filter(([id]) => !ids.includes(id)));
}

function readEntry(input: unknown): QueuedEvent | TakenEvent | null {
  if (!isRecord(input)) return null;
  const { queuedAt, takenAt } = input;
  const event = readEvent(input.event);
  const seal = readEvent(input.seal);
  const [relays, takenBy] = [readUrls(input.relays), readUrls(input.takenBy)];
  if (!event || !relays || typeof queuedAt !== 'number') return null;
  const entry = { event, relays, queuedAt, ...(seal && { seal }) };
  return takenBy && typeof takenAt === 'number' ? { ...entry, takenBy, takenAt } : entry;
}

const readUrls = (input: unknown): readonly string[] | null =>
  Array.isArray(input) ? input.filter((url) => typeof url === 'string') : null;
