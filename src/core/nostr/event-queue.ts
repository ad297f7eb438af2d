import { msSince } from '../ms-since.ts';
import { isRecord, parseJson } from '../parse.ts';
import { createStore } from '../store.ts';
import { type NostrEvent, readEvent } from './events.ts';
import { sealOf } from './gift-wrap.ts';

/** A signed event that no relay has accepted yet. */
export type QueuedEvent = {
  readonly event: NostrEvent;
  /** The relays that it is for. */
  readonly relays: readonly string[];
  /** In ms. */
  readonly queuedAt: number;
  /** What a gift wrap holds, so that it can be wrapped anew. */
  readonly seal?: NostrEvent;
};

/** An event that some relays have accepted. The others get it, too: a relay may say OK and keep nothing. */
export type TakenEvent = QueuedEvent & {
  readonly takenBy: readonly string[];
  /** In ms. */
  readonly takenAt: number;
};

/** By event id, the oldest first. Only what the user does fills it, so it has no limit. */
type Queue = ReadonlyMap<string, QueuedEvent>;
type TakenEvents = ReadonlyMap<string, TakenEvent>;

/** So many relays have to hold an event before it leaves the disk, unless it is for fewer. */
const ENOUGH_RELAYS = 2;
/** So long an event is offered to further relays. */
const OFFER_MS = 3_600_000;
/** After a restart that hour begins anew, unless the event is older than this. */
const OLDEST_TAKEN_MS = 86_400_000;

const events = createStore<{ readonly waiting: Queue; readonly taken: TakenEvents }>({
  waiting: new Map(),
  taken: new Map(),
});

/** What no relay has accepted yet. */
export const getEventQueue = (): Queue => events.get().waiting;
export const getTakenEvents = (): TakenEvents => events.get().taken;
export const subscribeEventQueue = events.subscribe;

/** Keeps an event, over restarts, until relays have accepted it. */
export function enqueueEvent(event: NostrEvent, relays: readonly string[]): void {
  if (getEventQueue().has(event.id) || getTakenEvents().has(event.id)) return;
  const seal = sealOf(event);
  const entry = { event, relays, queuedAt: Date.now(), ...(seal && { seal }) };
  setWaiting(new Map(getEventQueue()).set(event.id, entry));
}

/** A relay has accepted the event: it waits no longer. */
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

/** Whether too few relays hold the event. */
export const needsRelay = ({ takenBy, relays }: TakenEvent): boolean =>
  takenBy.length < Math.min(ENOUGH_RELAYS, relays.length);

/** No relay is given these events any more. */
export function dropQueuedEvents(ids: readonly string[]): void {
  const { waiting, taken } = events.get();
  const next = { waiting: without(waiting, ids), taken: without(taken, ids) };
  if (next.waiting !== waiting || next.taken !== taken) events.set(next);
}

/** Puts an event in the place of one that can't be sent any more. */
export function replaceQueuedEvent(id: string, event: NostrEvent): void {
  const entries = [...getEventQueue()].map(([key, entry]) =>
    key === id ? ([event.id, { ...entry, event }] as const) : ([key, entry] as const),
  );
  setWaiting(new Map(entries));
}

export const clearEventQueue = (): void => events.set({ waiting: new Map(), taken: new Map() });

/** One part for each event. */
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
        .filter(({ takenAt }) => msSince(takenAt) < OLDEST_TAKEN_MS)
        .map((entry) => ({ ...entry, takenAt: Date.now() })),
    ),
  });
  // What holds right after the reading counts as stored; what came before it is not.
  if (early.size > 0) queueMicrotask(() => setWaiting(new Map([...getEventQueue(), ...early])));
}

const setWaiting = (waiting: Queue): void => events.set({ ...events.get(), waiting });

const isTaken = (entry: QueuedEvent): entry is TakenEvent => 'takenBy' in entry;

const isOffered = ({ takenBy, takenAt, relays }: TakenEvent): boolean =>
  takenBy.length < relays.length && msSince(takenAt) <= OFFER_MS;

/** The same map when none of them is in it: screens listen to it. */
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
