import type { NostrEvent } from '../../core/nostr/events.ts';
import type { RelayFilter } from '../../core/nostr/relay-subscriptions.ts';
import { nowSec } from '../../core/now-sec.ts';
import { NOTE_KIND } from '../parse-social.ts';

/**
 * "early": notes that are delivered while the relay is still sending stored events. "all": the relay has
 * sent an EOSE, so these are all its stored events. "part": new events, or events of a relay that sent no
 * EOSE.
 */
export type Stage = 'early' | 'part' | 'all';

type Options = {
  /** Returns null for an event that must be ignored. */
  readonly check: (event: NostrEvent) => Promise<NostrEvent | null>;
  /**
   * Events are sorted, the oldest first. Notes that were delivered early are delivered again with the rest.
   */
  readonly deliver: (name: string, events: readonly NostrEvent[], stage: Stage) => void;
  /** True for subscriptions whose notes should be delivered early. */
  readonly isFeed: (name: string) => boolean;
};

type Filters = readonly RelayFilter[];

/** The events of one subscription that aren't delivered yet. */
type Batch = {
  /** The number of requests without an EOSE (end of stored events) so far. */
  openRequests: number;
  /** The time of the last request, in seconds. */
  askedAt: number;
  /** True once the relay has sent an EOSE. */
  hasAll: boolean;
  /** True if the connection broke before everything was delivered. */
  isCut: boolean;
  /** The number of events whose signatures are being checked. */
  checking: number;
  /** By event id, because a request that is resumed after a break delivers some events again. */
  readonly events: Map<string, NostrEvent>;
  earlyNotes: NostrEvent[];
  earlyTimer?: ReturnType<typeof setTimeout> | undefined;
  /** Runs while an EOSE is missing. If the relay is silent until it fires, that counts as the end. */
  silenceTimer?: ReturnType<typeof setTimeout> | undefined;
  /** The filters of the first request, and its time in seconds. */
  readonly whole: Filters;
  readonly beganAt: number;
};

const SILENCE_MS = 5000;
const SILENCE_AFTER_END_MS = 2000;
const EARLY_MS = 200;
/** An event may be new, not stored, if its date is at most this long before the request. */
const NEW_SEC = 60;
const MOST_WAITING = 2000;

/**
 * Collects the events of each subscription until the relay has sent all stored ones. Relays send the newest
 * first, so a reaction would otherwise arrive before its note. Notes of a feed are also delivered early.
 * After a broken connection, a feed's request is resumed where it stopped.
 */
export class EventIntake {
  private readonly options: Options;
  private readonly batches = new Map<string, Batch>();

  constructor(options: Options) {
    this.options = options;
  }

  /**
   * Returns the filters for the next request: the given ones, or only the missing rest of an interrupted
   * request.
   */
  resume(name: string, filters: Filters): Filters {
    const begun = this.batches.get(name);
    // An interrupted request can only be resumed for the same authors.
    const isUnfinished = begun && begun.events.size > 0 && begun.whole.length > 0;
    if (isUnfinished && authorsOf(begun.whole) === authorsOf(filters)) return restOf(begun);
    this.forget(name);
    this.batches.set(name, { ...createBatch(filters), openRequests: begun?.openRequests ?? 0 });
    return filters;
  }

  takeRequest(name: string): void {
    const batch = this.batchOf(name);
    batch.isCut = false;
    batch.openRequests += 1;
    batch.askedAt = nowSec();
  }

  async takeEvent(name: string, event: NostrEvent): Promise<void> {
    const batch = this.batchOf(name);
    // The batch is full. Relays send the newest events first, so only older ones are dropped.
    if (batch.checking + batch.events.size >= MOST_WAITING) return;
    // New events don't restart the silence timer: in a busy feed they never pause, so they don't show that
    // the relay is still sending stored events.
    const isNew = event.created_at > batch.askedAt - NEW_SEC;
    if (batch.openRequests > 0 && (!isNew || !batch.silenceTimer)) {
      this.awaitSilence(name, batch, SILENCE_MS);
    }
    batch.checking += 1;
    const checked = await this.options.check(event);
    batch.checking -= 1;
    if (checked) {
      batch.events.set(checked.id, checked);
      const isEarly = batch.openRequests > 0 || batch.isCut;
      if (isEarly && checked.kind === NOTE_KIND && this.options.isFeed(name)) {
        this.tellEarly(name, batch, checked);
      }
    }
    this.handOver(name, batch);
  }

  takeEose(name: string): void {
    const batch = this.batchOf(name);
    if (batch.openRequests === 0) return;
    batch.openRequests -= 1;
    batch.hasAll = true;
    // Many relays send no EOSE for a request that was replaced or closed.
    if (batch.openRequests > 0) this.awaitSilence(name, batch, SILENCE_AFTER_END_MS);
    else this.endSilence(batch);
    this.handOver(name, batch);
  }

  /** The connection broke. Requests of feeds will be resumed; all others start again from the beginning. */
  interrupt(): void {
    for (const [name, batch] of this.batches) {
      this.endSilence(batch);
      batch.openRequests = 0;
      batch.hasAll = false;
      batch.isCut = true;
      if (!this.options.isFeed(name)) this.forget(name);
    }
  }

  end(): void {
    for (const name of [...this.batches.keys()]) this.forget(name);
  }

  private batchOf(name: string): Batch {
    const known = this.batches.get(name);
    if (known) return known;
    const batch = createBatch([]);
    this.batches.set(name, batch);
    return batch;
  }

  private forget(name: string): void {
    const batch = this.batches.get(name);
    clearTimeout(batch?.silenceTimer);
    clearTimeout(batch?.earlyTimer);
    this.batches.delete(name);
  }

  private tellEarly(name: string, batch: Batch, note: NostrEvent): void {
    batch.earlyNotes.push(note);
    batch.earlyTimer ??= setTimeout(() => {
      batch.earlyTimer = undefined;
      const notes = batch.earlyNotes.sort(byDate);
      batch.earlyNotes = [];
      if (notes.length > 0) this.options.deliver(name, notes, 'early');
    }, EARLY_MS);
  }

  /** Treats silence as the end of stored events, because some relays never send an EOSE. */
  private awaitSilence(name: string, batch: Batch, limitMs: number): void {
    clearTimeout(batch.silenceTimer);
    batch.silenceTimer = setTimeout(() => {
      batch.openRequests = 0;
      this.endSilence(batch);
      this.handOver(name, batch);
    }, limitMs);
  }

  private endSilence(batch: Batch): void {
    clearTimeout(batch.silenceTimer);
    batch.silenceTimer = undefined;
  }

  private handOver(name: string, batch: Batch): void {
    const isForgotten = this.batches.get(name) !== batch;
    if (isForgotten || batch.isCut || batch.openRequests > 0 || batch.checking > 0) return;
    const { events, hasAll } = batch;
    this.forget(name);
    if (events.size === 0 && !hasAll) return;
    this.options.deliver(name, [...events.values()].sort(byDate), hasAll ? 'all' : 'part');
  }
}

const createBatch = (whole: Filters): Batch => ({
  ...{ openRequests: 0, askedAt: 0, hasAll: false, isCut: false, checking: 0 },
  ...{ events: new Map(), earlyNotes: [], whole, beganAt: nowSec() },
});

/** Filters for the missing events: those older than the ones received, and those written since. */
function restOf({ whole, events, beganAt }: Batch): Filters {
  const told = [...events.values()];
  const older = whole.flatMap((filter) => {
    const dates = told.filter((event) => isFor(filter, event)).map((event) => event.created_at);
    if (dates.length === 0) return [filter];
    const until = Math.min(...dates);
    if (filter.limit === undefined) return [{ ...filter, until }];
    // Events with the same second as the oldest one may be missing, so that second is requested again.
    const limit = filter.limit - dates.filter((date) => date > until).length;
    return limit > 0 ? [{ ...filter, until, limit }] : [];
  });
  const newest = Math.max(...told.map((event) => event.created_at));
  const since = Math.min(beganAt, newest) - NEW_SEC;
  return [...older, ...whole.map(({ limit, until, ...filter }) => ({ ...filter, since }))];
}

const isFor = ({ kinds, authors }: RelayFilter, { kind, pubkey }: NostrEvent): boolean =>
  kinds?.includes(kind) !== false && authors?.includes(pubkey) !== false;

const authorsOf = (filters: Filters): string =>
  filters.flatMap(({ authors = [] }) => authors).join();

/** Sorts notes before all other events, because the clock of somebody who reacts may be behind. */
const byDate = (a: NostrEvent, b: NostrEvent): number =>
  Number(b.kind === NOTE_KIND) - Number(a.kind === NOTE_KIND) || a.created_at - b.created_at;
