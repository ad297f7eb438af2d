import type { NostrEvent } from '../../core/nostr/events.ts';
import { NOTE_KIND } from '../parse-social.ts';

type Options = {
  /** Null for an event that doesn't count. */
  readonly check: (event: NostrEvent) => Promise<NostrEvent | null>;
  /** Gets the oldest event first. With `hasAll`, the relay has said that this is everything it had stored. */
  readonly deliver: (name: string, events: readonly NostrEvent[], hasAll: boolean) => void;
};

/** What came through one subscription and isn't handed over yet. */
type Batch = {
  /** How many requests wait for their end of stored events. */
  asked: number;
  /** When it was last asked, in seconds. */
  askedAt: number;
  /** The relay has told everything that it had stored. */
  hasAll: boolean;
  /** How many events are being checked. */
  pending: number;
  events: NostrEvent[];
  silence?: ReturnType<typeof setTimeout> | undefined;
};

const SILENCE_MS = 5000;
const SILENCE_AFTER_END_MS = 2000;
/** Dated so shortly before the request or later, an event may be a new one. */
const NEW_SEC = 60;
const MOST_WAITING = 2000;

/**
 * Relays tell the newest first: taken as they come, reactions would precede their note, and who leaves in the
 * middle would never hear of the older ones. So what one relay had stored is handed over as a whole.
 */
export class EventIntake {
  private readonly options: Options;
  private batches = new Map<string, Batch>();

  constructor(options: Options) {
    this.options = options;
  }

  takeRequest(name: string): void {
    const batch = this.batchOf(name);
    batch.asked += 1;
    batch.askedAt = Math.floor(Date.now() / 1000);
  }

  async takeEvent(name: string, event: NostrEvent): Promise<void> {
    const batch = this.batchOf(name);
    // The newest are here already.
    if (batch.pending + batch.events.length >= MOST_WAITING) return;
    // On a busy square new notes never pause.
    const isNew = event.created_at > batch.askedAt - NEW_SEC;
    if (batch.asked > 0 && !(isNew && batch.silence)) this.awaitSilence(name, batch, SILENCE_MS);
    batch.pending += 1;
    const checked = await this.options.check(event);
    batch.pending -= 1;
    if (checked) batch.events.push(checked);
    this.handOver(name, batch);
  }

  takeEose(name: string): void {
    const batch = this.batchOf(name);
    if (batch.asked === 0) return;
    batch.asked -= 1;
    batch.hasAll = true;
    // Of a request that was replaced or withdrawn, many relays don't tell the end.
    if (batch.asked > 0) this.awaitSilence(name, batch, SILENCE_AFTER_END_MS);
    else this.endSilence(batch);
    this.handOver(name, batch);
  }

  /** The connection is gone, and with it the rest: all of it will be asked for again. */
  clear(): void {
    for (const { silence } of this.batches.values()) clearTimeout(silence);
    this.batches = new Map();
  }

  private batchOf(name: string): Batch {
    const known = this.batches.get(name);
    if (known) return known;
    const batch = { asked: 0, askedAt: 0, hasAll: false, pending: 0, events: [] };
    this.batches.set(name, batch);
    return batch;
  }

  /** Some relays never say that they have told everything. */
  private awaitSilence(name: string, batch: Batch, limitMs: number): void {
    clearTimeout(batch.silence);
    batch.silence = setTimeout(() => {
      batch.asked = 0;
      this.endSilence(batch);
      this.handOver(name, batch);
    }, limitMs);
  }

  private endSilence(batch: Batch): void {
    clearTimeout(batch.silence);
    batch.silence = undefined;
  }

  private handOver(name: string, batch: Batch): void {
    const isCleared = this.batches.get(name) !== batch;
    if (isCleared || batch.asked > 0 || batch.pending > 0) return;
    const { events, hasAll } = batch;
    batch.events = [];
    batch.hasAll = false;
    if (events.length > 0 || hasAll) this.options.deliver(name, events.sort(byDate), hasAll);
  }
}

/** Notes before what others say of them, whose clocks may be behind. */
const byDate = (a: NostrEvent, b: NostrEvent): number =>
  Number(b.kind === NOTE_KIND) - Number(a.kind === NOTE_KIND) || a.created_at - b.created_at;
