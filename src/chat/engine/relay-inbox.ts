import { eventHashValid, type NostrEvent } from '../../core/nostr/events.ts';
import { WRAP_KIND, wrapAddressedTo } from '../../core/nostr/gift-wrap.ts';
import type { RelayClient } from '../../core/nostr/relay-client.ts';
import { nowSec } from '../../core/now-sec.ts';
import { advanceRelayCursor, getRelayCursor, isWrapHandled } from '../inbox.ts';
import { listGaps, type Span } from './date-gaps.ts';
import { GivenWraps } from './given-wraps.ts';
import { RelayReading } from './relay-reading.ts';
import type { Outcome } from './wrap-opener.ts';

export type InboxOptions = {
  readonly relay: RelayClient;
  /** Whether another relay has brought the same wrap: nothing of it is read then. */
  readonly isCopy: (wrap: NostrEvent) => boolean;
  readonly open: (wrap: NostrEvent, source: string, hadWaited: boolean) => Promise<Outcome>;
  /** Whether this is the relay that gives again today what it has given before. */
  readonly isItsDay: () => boolean;
};

/** What the relay was asked for, and when, in seconds. */
type Look = { readonly at: number; readonly isReview: boolean };

const CLOCKS_DIFFER_SEC = 3600;
/** So far behind is the clock of somebody who set it by hand in the wrong time zone. */
const ZONES_DIFFER_SEC = 14 * 3600;
const DAY_SEC = 86_400;
/** Senders date their wraps back by up to two days. */
const BACKDATING_SEC = 2 * DAY_SEC;
const OVERLAP_SEC = BACKDATING_SEC + ZONES_DIFFER_SEC;
/** Relays may keep a message back for days: once a week they are asked for two more weeks. */
const WEEK_SEC = 604_800;
const REVIEW_SEC = 2 * WEEK_SEC;
/** A relay may drop a live message without a word: so often it is asked on a connection that stands. */
const LOOK_SEC = 2 * 3600;
/** The name under which a relay's last review stands among the cursors. */
const reviewOf = (url: string): string => `review of ${url}`;
/** So does its last repetition. */
const repeatOf = (url: string): string => `repeat of ${url}`;
/** So much is repeated in one go: a phone that is closed meanwhile goes on from there. */
const PART_SEC = 6 * 3600;
/** A relay that pours out more than it was asked for leaves room for the others. */
const MOST_WAITING = 2500;
/** Relays take no larger event. */
const LONGEST_CONTENT = 65_536;
const ASK_AGAIN_MS = 60_000;

/** Gets from one relay every wrap for the owner: live ones, and at each connection all that came meanwhile. */
export class RelayInbox {
  private readonly options: InboxOptions;
  private ownKey = '';
  private given: GivenWraps;
  /** Made for a connection and thrown away with it. */
  private reading: RelayReading | null = null;
  /** What comes now comes live. */
  private isLive = false;
  /** The relay has given all, and some of it may still wait to be opened. */
  private finished: Look | null = null;
  private lookedAt = 0;
  /** Runs after a wrap was dropped. */
  private againTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(options: InboxOptions) {
    this.options = options;
    this.given = new GivenWraps(options.relay.url);
  }

  /** Asks for what comes from now on. With that the look for what came before begins. */
  listen(ownKey: string): void {
    const { relay } = this.options;
    this.endReading();
    if (ownKey !== this.ownKey) this.given = new GivenWraps(relay.url);
    this.ownKey = ownKey;
    // A live wrap may be dated by a clock that is days behind.
    const since = Math.max(0, getRelayCursor(relay.url) - OVERLAP_SEC - REVIEW_SEC);
    relay.subscribe([{ kinds: [WRAP_KIND], '#p': [ownKey], since, limit: 0 }]);
  }

  /** Relays drop live messages now and then. */
  lookIfOverdue(): void {
    if (this.reading && isLongAgo(this.lookedAt, LOOK_SEC)) void this.look();
  }

  /** The connection is gone, or the relay shows more from now on: the next request begins a new look. */
  endReading(): void {
    this.stopLook();
    this.reading = null;
    this.isLive = false;
  }

  takeRequest(subscriptionId: string): void {
    if (subscriptionId !== this.options.relay.subId) return;
    this.isLive = false;
    if (!this.reading) void this.look();
  }

  takeEose(subscriptionId: string): void {
    if (subscriptionId === this.options.relay.subId) this.isLive = true;
    else this.reading?.takeEnd(subscriptionId, true);
  }

  takeClosed(subscriptionId: string): void {
    // What comes until the client asks again doesn't come live.
    if (subscriptionId === this.options.relay.subId) this.endReading();
    else this.reading?.takeEnd(subscriptionId, false);
  }

  takeNotice(): void {
    this.reading?.takeNotice();
  }

  async takeEvent(event: NostrEvent, subscriptionId: string): Promise<void> {
    const { relay, isCopy, open } = this.options;
    const { given, reading } = this;
    const { id, created_at: second, content } = event;
    if (!wrapAddressedTo(event, this.ownKey) || !Number.isSafeInteger(second)) return;
    const hadWaited = !this.isLive || subscriptionId !== relay.subId;
    const isSound = isCopy(event) || eventHashValid(event);
    const isNew = isSound && content.length <= LONGEST_CONTENT && !isWrapHandled(id);
    if (isNew) given.hold(second);
    if (!isSound) reading?.spoil(second);
    reading?.takeDate(second, subscriptionId);
    if (!isNew) return;

    const hasRoom = given.waitingCount <= MOST_WAITING;
    const outcome = hasRoom ? await open(event, relay.url, hadWaited) : 'dropped';
    const isDealtWith = outcome !== 'dropped' && outcome !== 'forged';
    if (!isDealtWith) reading?.spoil(second);
    given.release(second, isDealtWith);
    if (outcome === 'dropped' && this.reading) this.lookAgainSoon();
    this.noteFinished();
  }

  /** Asks for all seconds of which nothing is known: a wrap that has just come can have any date. */
  private async look(): Promise<void> {
    const { relay } = this.options;
    this.stopLook();
    const at = nowSec();
    this.lookedAt = at;
    const cursor = getRelayCursor(relay.url);
    // When the clock was ahead, nobody knows when the relay was really read.
    const isReview = isLongAgo(getRelayCursor(reviewOf(relay.url)), WEEK_SEC) || isAhead(cursor);
    const known = this.given.listSeconds();
    // While the clock is ahead, new messages are older than the last look. The newest known one tells the true date.
    const last = Math.min(cursor, at, known.at(-1) ?? at);
    const since = last - OVERLAP_SEC - (isReview ? REVIEW_SEC : 0);
    const hasAll = await this.read(listGaps(Math.max(0, since), known));
    const hasDropped = this.againTimer !== undefined;
    if (!hasAll || hasDropped) return;
    this.finished = { at, isReview };
    this.noteFinished();
    await this.repeat(known, at);
  }

  /**
   * A message can be dated in a second that was known before it came: the look has left it out. So each relay gives
   * everything once more, when nothing new can be dated then any longer.
   */
  private async repeat(known: readonly number[], at: number): Promise<void> {
    const { relay, isItsDay } = this.options;
    const name = repeatOf(relay.url);
    const last = getRelayCursor(name);
    // It may have refused on its day, or the phone was off.
    if (!isLongAgo(last, isItsDay() ? DAY_SEC : WEEK_SEC)) return;
    const end = at - OVERLAP_SEC;
    let next = isAhead(last) ? 0 : last - OVERLAP_SEC;
    for (const second of known) {
      if (second < next || second > end) continue;
      const until = Math.min(second + PART_SEC, end);
      if (!(await this.read([{ since: second, until }]))) return;
      advanceRelayCursor(name, until + OVERLAP_SEC);
      next = until + 1;
    }
    advanceRelayCursor(name, at);
  }

  /** False when the relay hasn't given all. */
  private async read(spans: readonly Span[]): Promise<boolean> {
    const { ownKey, given } = this;
    const { relay } = this.options;
    const reading = new RelayReading({ relay, ownKey, given, spans });
    this.reading = reading;
    return (await reading.run()) && !relay.mayHide();
  }

  private stopLook(): void {
    this.reading?.stop();
    this.finished = null;
    clearTimeout(this.againTimer);
    this.againTimer = undefined;
  }

  private lookAgainSoon(): void {
    this.finished = null;
    this.againTimer ??= setTimeout(() => void this.look(), ASK_AGAIN_MS);
  }

  private noteFinished(): void {
    if (!this.finished || this.given.waitingCount > 0) return;
    const { at, isReview } = this.finished;
    const { url } = this.options.relay;
    this.finished = null;
    if (isReview) advanceRelayCursor(reviewOf(url), at);
    // A relay that has never given anything may have lost its way: it is asked for everything again.
    if (this.given.listSeconds().length > 0) advanceRelayCursor(url, at);
  }
}

/** By a clock that was set back since. */
const isAhead = (atSec: number): boolean => atSec > nowSec() + CLOCKS_DIFFER_SEC;

const isLongAgo = (atSec: number, spanSec: number): boolean =>
  nowSec() - atSec >= spanSec || isAhead(atSec);
