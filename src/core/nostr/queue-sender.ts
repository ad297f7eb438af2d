import { msSince } from '../ms-since.ts';
import {
  dropOldTaken,
  dropQueuedEvents,
  getEventQueue,
  getTakenEvents,
  needsRelay,
  noteTaken,
  type QueuedEvent,
} from './event-queue.ts';
import type { NostrEvent } from './events.ts';
import type { RelayClient } from './relay-client.ts';
import { isAboutClock } from './relay-refusal.ts';

type QueueSenderOptions = {
  readonly getRelays: () => readonly RelayClient[];
  /**
   * True for events that are too old for the recipient to find. They are held back until they are renewed.
   */
  readonly isTooOld?: (entry: QueuedEvent) => boolean;
  /** True for events that no relay must get yet. Call `sendTo` when that has changed. */
  readonly isHeldBack?: (entry: QueuedEvent) => boolean;
  /**
   * Renews events that are too old, that were refused by all their relays, or that a relay refused because
   * of their date.
   */
  readonly renew?: (refused: ReadonlySet<string>) => Promise<void>;
};

/** How often an event was sent to a relay, and the time of the last attempt in ms. */
type Offers = { readonly count: number; readonly lastAt: number };

const FIRST_PAUSE_MS = 60_000;
/** The first pause before an event with a refused date is renewed and sent again. */
const FIRST_DATE_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 3_600_000;
/**
 * How often an event is sent to a relay without a pause, because the connection may have broken. After
 * that, the relay itself seems to be the cause.
 */
const QUICK_OFFERS = 3;
const LONGEST_OFFER_PAUSE_MS = 600_000;

/** Sends the stored event queue to the relays: as soon as one is ready, and again after a refusal. */
export class QueueSender {
  private readonly options: QueueSenderOptions;
  /** By relay: the ids of events that it has refused since it was last ready. */
  private readonly refused = new Map<string, Set<string>>();
  /** Ids of events that a relay refused because of their date. */
  private readonly misdated = new Set<string>();
  /** By event, then by relay address. */
  private offers = new WeakMap<NostrEvent, Map<string, Offers>>();
  private newChanceAt = Number.NEGATIVE_INFINITY;
  private retryTimer: ReturnType<typeof setTimeout> | undefined;
  private pauseMs = FIRST_PAUSE_MS;
  private datePauseMs = FIRST_DATE_PAUSE_MS;

  constructor(options: QueueSenderOptions) {
    this.options = options;
  }

  /** The relay accepts events now, perhaps also events that it refused before. */
  async takeReady(relay: RelayClient): Promise<void> {
    dropOldTaken();
    const refused = this.listRefused();
    this.refused.delete(relay.url);
    await this.options.renew?.(refused);
    this.sendTo(relay);
  }

  /** An event stops waiting as soon as one relay has accepted it. */
  takeAnswer(relay: RelayClient, eventId: string, isAccepted: boolean, reason = ''): void {
    if (isAccepted) {
      this.pauseMs = FIRST_PAUSE_MS;
      this.datePauseMs = FIRST_DATE_PAUSE_MS;
      this.misdated.delete(eventId);
      noteTaken(eventId, relay.url);
    } else {
      this.refused.set(relay.url, (this.refused.get(relay.url) ?? new Set()).add(eventId));
      const isWaiting = getEventQueue().has(eventId);
      // The relay that accepted the event may still drop it, or let nobody read it.
      if (isWaiting || getTakenEvents().has(eventId)) this.planRetry();
      if (isWaiting && this.options.renew && isAboutClock(reason)) this.planRenewal(eventId);
    }
    this.sendTo(relay);
  }

  /** Withdraws events that the user has taken back. Relays that don't have them yet won't get them. */
  takeBack(eventIds: readonly string[]): void {
    for (const id of eventIds) this.misdated.delete(id);
    dropQueuedEvents(eventIds);
  }

  /** Sends as many events as the client can track. The others follow when answers arrive. */
  sendTo(relay: RelayClient): void {
    if (relay.getStatus() !== 'open') return;
    const entries = this.listFor(relay.url);
    // The relay may drop an event silently, and perhaps no other relay has it.
    if (entries.some(({ event }) => isMissing(event.id))) this.planRetry();
    for (const { event } of entries) {
      if (relay.isBusy()) return;
      if (this.isDue(event, relay.url) && relay.publish(event)) this.noteOffer(event, relay.url);
    }
  }

  /** The network or the user is back: waiting events are sent without finishing their pause. */
  takeNewChance(): void {
    this.newChanceAt = Date.now();
  }

  stop(): void {
    clearTimeout(this.retryTimer);
    this.retryTimer = undefined;
    this.misdated.clear();
    this.offers = new WeakMap();
  }

  private listFor(url: string): QueuedEvent[] {
    const { isTooOld = () => false, isHeldBack = () => false } = this.options;
    const refused = this.refused.get(url);
    const taken = [...getTakenEvents().values()].filter(({ takenBy }) => !takenBy.includes(url));
    return [...getEventQueue().values(), ...taken].filter(
      (entry) =>
        entry.relays.includes(url) &&
        !refused?.has(entry.event.id) &&
        !isTooOld(entry) &&
        !isHeldBack(entry),
    );
  }

  /**
   * Limits repeated sending: a relay that never answers would otherwise get every event at each reconnect.
   */
  private isDue(event: NostrEvent, url: string): boolean {
    const { count, lastAt } = this.offers.get(event)?.get(url) ?? { count: 0, lastAt: 0 };
    if (count < QUICK_OFFERS) return true;
    const pauseMs = FIRST_PAUSE_MS * 4 ** (count - QUICK_OFFERS);
    // Another relay has accepted the event, so there is no hurry.
    if (!getEventQueue().has(event.id)) return msSince(lastAt) >= pauseMs;
    const isOver = msSince(lastAt) >= Math.min(LONGEST_OFFER_PAUSE_MS, pauseMs);
    return isOver || lastAt < this.newChanceAt;
  }

  private noteOffer(event: NostrEvent, url: string): void {
    const byRelay = this.offers.get(event) ?? new Map<string, Offers>();
    const count = (byRelay.get(url)?.count ?? 0) + 1;
    this.offers.set(event, byRelay.set(url, { count, lastAt: Date.now() }));
  }

  private listRefused(): ReadonlySet<string> {
    const urls = this.options.getRelays().map(({ url }) => url);
    const isRefused = ({ event, relays }: QueuedEvent) =>
      this.misdated.has(event.id) ||
      relays
        .filter((url) => urls.includes(url))
        .every((url) => this.refused.get(url)?.has(event.id));
    const entries = [...getEventQueue().values()].filter(isRefused);
    return new Set(entries.map(({ event }) => event.id));
  }

  /**
   * Plans the renewal of events whose dates were refused. It waits a moment to collect them, because relays
   * may refuse several events if the phone's clock is ahead.
   */
  private planRenewal(eventId: string): void {
    if (this.misdated.size === 0) {
      clearTimeout(this.retryTimer);
      this.retryTimer = setTimeout(() => this.retry(), this.datePauseMs);
      this.datePauseMs = Math.min(LONGEST_PAUSE_MS, this.datePauseMs * 2);
    }
    this.misdated.add(eventId);
  }

  private planRetry(): void {
    if (this.retryTimer !== undefined) return;
    this.retryTimer = setTimeout(() => this.retry(), this.pauseMs);
    this.pauseMs = Math.min(LONGEST_PAUSE_MS, this.pauseMs * 2);
  }

  private retry(): void {
    this.retryTimer = undefined;
    for (const relay of this.options.getRelays()) {
      relay.forgetUnanswered();
      void this.takeReady(relay);
    }
    this.misdated.clear();
  }
}

/** True if too few relays hold the event: a single relay may have answered OK without storing it. */
function isMissing(eventId: string): boolean {
  const taken = getTakenEvents().get(eventId);
  return !taken || needsRelay(taken);
}
