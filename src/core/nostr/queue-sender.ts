import { msSince } from '../ms-since.ts';
import { dropQueuedEvents, getEventQueue, type QueuedEvent } from './event-queue.ts';
import type { RelayClient } from './relay-client.ts';

export type QueueSenderOptions = {
  readonly getRelays: () => readonly RelayClient[];
  /** Events that have become too old to be found: they are held back until they were made anew. */
  readonly isTooOld?: (entry: QueuedEvent) => boolean;
  /** Makes those anew, and the ones that every relay has refused as they are. */
  readonly renew?: (refused: ReadonlySet<string>) => Promise<void>;
};

type Accepted = { readonly entry: QueuedEvent; readonly by: Set<string>; readonly at: number };

const FIRST_PAUSE_MS = 60_000;
const LONGEST_PAUSE_MS = 3_600_000;
const MOST_ACCEPTED = 100;
const OFFER_MS = 3_600_000;

/** Sends the stored queue through relay clients: whenever one is ready, and again after a refusal. */
export class QueueSender {
  private readonly options: QueueSenderOptions;
  /** Events that needn't wait any more; relays that were away get them as well, should one drop out. */
  private readonly accepted = new Map<string, Accepted>();
  /** By relay: the ids that it has refused since it was last ready. */
  private readonly refused = new Map<string, Set<string>>();
  private retryTimer: ReturnType<typeof setTimeout> | undefined;
  private pauseMs = FIRST_PAUSE_MS;

  constructor(options: QueueSenderOptions) {
    this.options = options;
  }

  /** The relay takes events now, perhaps also such as it refused before. */
  async takeReady(relay: RelayClient): Promise<void> {
    const refused = this.listRefused();
    this.refused.delete(relay.url);
    await this.options.renew?.(refused);
    this.sendTo(relay);
  }

  /** One relay that accepts the event ends its wait. */
  takeAnswer(relay: RelayClient, eventId: string, isAccepted: boolean): void {
    const entry = getEventQueue().get(eventId);
    if (isAccepted) {
      this.noteAccepted(relay, eventId, entry);
      dropQueuedEvents([eventId]);
    } else {
      this.refused.set(relay.url, (this.refused.get(relay.url) ?? new Set()).add(eventId));
      // Another relay may drop it, or be one that lets nobody read.
      const isWanted = entry || this.accepted.has(eventId);
      if (isWanted) this.retryTimer ??= setTimeout(() => this.retry(), this.pauseMs);
    }
    this.sendTo(relay);
  }

  /** As many as the client can keep account of; the others follow with the answers. */
  sendTo(relay: RelayClient): void {
    if (relay.getStatus() !== 'open') return;
    for (const { event } of this.listFor(relay.url)) {
      if (relay.isBusy()) return;
      relay.publish(event);
    }
  }

  stop(): void {
    clearTimeout(this.retryTimer);
    this.retryTimer = undefined;
    this.accepted.clear();
  }

  private listFor(url: string): QueuedEvent[] {
    const { isTooOld = () => false } = this.options;
    const refused = this.refused.get(url);
    const waiting = [...getEventQueue().values()].filter((entry) => !isTooOld(entry));
    const others = [...this.accepted.values()].filter(({ by }) => !by.has(url));
    return [...waiting, ...others.map(({ entry }) => entry)].filter(
      ({ event, relays }) => relays.includes(url) && !refused?.has(event.id),
    );
  }

  private listRefused(): ReadonlySet<string> {
    const urls = this.options.getRelays().map(({ url }) => url);
    const isRefused = ({ event, relays }: QueuedEvent) =>
      relays
        .filter((url) => urls.includes(url))
        .every((url) => this.refused.get(url)?.has(event.id));
    const entries = [...getEventQueue().values()].filter(isRefused);
    return new Set(entries.map(({ event }) => event.id));
  }

  private noteAccepted(relay: RelayClient, eventId: string, entry: QueuedEvent | undefined): void {
    this.pauseMs = FIRST_PAUSE_MS;
    const known = this.accepted.get(eventId);
    if (known) known.by.add(relay.url);
    else if (entry) {
      this.accepted.set(eventId, { entry, by: new Set([relay.url]), at: Date.now() });
    }
    for (const [id, { entry, by, at }] of this.accepted) {
      const isOver = by.size >= entry.relays.length || msSince(at) > OFFER_MS;
      if (isOver || this.accepted.size > MOST_ACCEPTED) this.accepted.delete(id);
    }
  }

  private retry(): void {
    this.retryTimer = undefined;
    this.pauseMs = Math.min(LONGEST_PAUSE_MS, this.pauseMs * 2);
    for (const relay of this.options.getRelays()) void this.takeReady(relay);
  }
}
