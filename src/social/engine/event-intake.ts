import type { NostrEvent } from '../../core/nostr/events.ts';
import type { RelayFilter } from '../../core/nostr/relay-client.ts';
import { nowSec } from '../../core/now-sec.ts';
import { NOTE_KIND } from '../parse-social.ts';

/** "early": notes out of what is still being told. "all": the relay has said that this is everything it had stored. */
export type Stage = 'early' | 'part' | 'all';

type Options = {
  /** Null for an event that doesn't count. */
  readonly check: (event: NostrEvent) => Promise<NostrEvent | null>;
  /** Gets the oldest event first. Early notes come again with the rest. */
  readonly deliver: (name: string, events: readonly NostrEvent[], stage: Stage) => void;
  /** Subscriptions whose notes are wanted as they come. */
  readonly isFeed: (name: string) => boolean;
};

type Filters = readonly RelayFilter[];

/** What came through one subscription and isn't handed over yet. */
type Batch = {
  /** How many requests wait for their end of stored events. */
  openRequests: number;
  /** When it was last asked, in seconds. */
  askedAt: number;
  /** The relay has told everything that it had stored. */
  hasAll: boolean;
  /** The connection broke while it was being told. */
  isCut: boolean;
  /** How many events are being checked. */
  checking: number;
  /** By id: a request that goes on after a break brings a few again. */
  readonly events: Map<string, NostrEvent>;
  earlyNotes: NostrEvent[];
  earlyTimer?: ReturnType<typeof setTimeout> | undefined;
  /** Runs while the end of stored events is awaited: a relay that says nothing for so long has told all. */
  silenceTimer?: ReturnType<typeof setTimeout> | undefined;
  /** What was asked for when this began, and when. */
  readonly whole: Filters;
  readonly beganAt: number;
};

const SILENCE_MS = 5000;
const SILENCE_AFTER_END_MS = 2000;
const EARLY_MS = 200;
/** Dated so shortly before the request or later, an event may be a new one. */
const NEW_SEC = 60;
const MOST_WAITING = 2000;

/**
 * Relays tell the newest first. Notes go on at once, but what others say of them waits until the relay has told
 * everything, or it would precede its note. After a broken connection it goes on from where it was.
 */
export class EventIntake {
  private readonly options: Options;
  private readonly batches = new Map<string, Batch>();

  constructor(options: Options) {
    this.options = options;
  }

  /** What to ask for: all that these filters want, or what is missing of what was asked for before. */
  resume(name: string, filters: Filters): Filters {
    const begun = this.batches.get(name);
    // Other authors are another question.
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
    // The newest are here already.
    if (batch.checking + batch.events.size >= MOST_WAITING) return;
    // What is being written now is no sign that the relay still tells what it had stored: on a busy square that never
    // pauses.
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
    // Of a request that was replaced or withdrawn, many relays don't tell the end.
    if (batch.openRequests > 0) this.awaitSilence(name, batch, SILENCE_AFTER_END_MS);
    else this.endSilence(batch);
    this.handOver(name, batch);
  }

  /** The connection is gone. The rest of the feeds will be asked for, everything else from the beginning. */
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

  /** Some relays never say that they have told everything. */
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

/** What the relay hasn't told yet, as it began with the newest; and what has come since. */
function restOf({ whole, events, beganAt }: Batch): Filters {
  const told = [...events.values()];
  const older = whole.flatMap((filter) => {
    const dates = told.filter((event) => isFor(filter, event)).map((event) => event.created_at);
    if (dates.length === 0) return [filter];
    const until = Math.min(...dates);
    if (filter.limit === undefined) return [{ ...filter, until }];
    // Of one second some may be here and others not: all of them come again.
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

/** Notes before what others say of them, whose clocks may be behind. */
const byDate = (a: NostrEvent, b: NostrEvent): number =>
  Number(b.kind === NOTE_KIND) - Number(a.kind === NOTE_KIND) || a.created_at - b.created_at;
