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

/** By event id, the oldest first. Only what the user does fills it, so it has no limit. */
type Queue = ReadonlyMap<string, QueuedEvent>;

const queue = createStore<Queue>(new Map());

export const getEventQueue = queue.get;
export const subscribeEventQueue = queue.subscribe;

/** Keeps an event, over restarts, until a relay has accepted it. */
export function enqueueEvent(event: NostrEvent, relays: readonly string[]): void {
  if (queue.get().has(event.id)) return;
  const seal = sealOf(event);
  const entry = { event, relays, queuedAt: Date.now(), ...(seal && { seal }) };
  queue.set(new Map(queue.get()).set(event.id, entry));
}

/** Ends the wait for these events. */
export function dropQueuedEvents(ids: readonly string[]): void {
  const waiting = ids.filter((id) => queue.get().has(id));
  if (waiting.length === 0) return;
  const next = new Map(queue.get());
  for (const id of waiting) next.delete(id);
  queue.set(next);
}

/** Puts an event in the place of one that can't be sent any more. */
export function replaceQueuedEvent(id: string, event: NostrEvent): void {
  const entries = [...queue.get()].map(([key, entry]) =>
    key === id ? ([event.id, { ...entry, event }] as const) : ([key, entry] as const),
  );
  queue.set(new Map(entries));
}

export const clearEventQueue = (): void => queue.set(new Map());

/** One part for each event. */
export const eventQueueToParts = queue.get;

export function hydrateEventQueue(parts: ReadonlyMap<string, string>): void {
  const early = queue.get();
  const stored = [...parts.values()].flatMap((text) => readEntry(parseJson(text)) ?? []);
  stored.sort((a, b) => a.queuedAt - b.queuedAt);
  queue.set(new Map(stored.map((entry) => [entry.event.id, entry])));
  // What holds right after the reading counts as stored; what came before it is not.
  if (early.size > 0) queueMicrotask(() => queue.set(new Map([...queue.get(), ...early])));
}

function readEntry(input: unknown): QueuedEvent | null {
  if (!isRecord(input)) return null;
  const { relays, queuedAt } = input;
  const event = readEvent(input.event);
  const seal = readEvent(input.seal);
  if (!event || !Array.isArray(relays) || typeof queuedAt !== 'number') return null;
  const urls = relays.filter((url) => typeof url === 'string');
  return { event, relays: urls, queuedAt, ...(seal && { seal }) };
}
