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
  /** Whether this is the relay that is read whole today. */
  readonly isItsDay: () => boolean;
};

/** What the relay was asked for, and when, in seconds. */
type Look = { readonly at: number; readonly isReview: boolean; readonly isWhole: boolean };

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
/**
 * So does the last whole reading, of whichever relay. A message can be dated in a second that was known before it came:
 * so once a day one relay gives again what it has given before, each day another relay.
 */
const WHOLE = 'whole reading';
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
    const { ownKey, given } = this;
    const { relay } = this.options;
    this.stopLook();
    const { spans, ...look } = this.planLook();
    const reading = new RelayReading({ relay, ownKey, given, spans });
    this.reading = reading;
    this.lookedAt = look.at;
    const hasAll = await reading.run();
    const hasDropped = this.againTimer !== undefined;
    if (!hasAll || relay.mayHide() || hasDropped) return;
    this.finished = look;
    this.noteFinished();
  }

  private planLook(): Look & { readonly spans: readonly Span[] } {
    const { relay, isItsDay } = this.options;
    const at = nowSec();
    const cursor = getRelayCursor(relay.url);
    // When the clock was ahead, nobody knows when the relay was really read.
    const isReview = isLongAgo(getRelayCursor(reviewOf(relay.url)), WEEK_SEC) || isAhead(cursor);
    const since = Math.min(cursor, at) - OVERLAP_SEC - (isReview ? REVIEW_SEC : 0);
    const known = this.given.listSeconds();
    const wholeAt = getRelayCursor(WHOLE);
    const isWhole = isItsDay() && isLongAgo(wholeAt, DAY_SEC);
    if (!isWhole) return { at, isReview, isWhole, spans: listGaps(Math.max(0, since), known) };
    // Everything that may have come since the last whole reading, known or not.
    const wholeSince = Math.min(at, wholeAt || cursor) - BACKDATING_SEC;
    const older = known.filter((second) => second < wholeSince);
    const spans = listGaps(Math.max(0, Math.min(since, wholeSince)), older);
    return { at, isReview, isWhole, spans };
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
    const { at, isReview, isWhole } = this.finished;
    const { url } = this.options.relay;
    this.finished = null;
    if (isReview) advanceRelayCursor(reviewOf(url), at);
    if (isWhole) advanceRelayCursor(WHOLE, at);
    // A relay that has never given anything may have lost its way: it is asked for everything again.
    if (this.given.listSeconds().length > 0) advanceRelayCursor(url, at);
  }
}

/** By a clock that was set back since. */
const isAhead = (atSec: number): boolean => atSec > nowSec() + CLOCKS_DIFFER_SEC;

const isLongAgo = (atSec: number, spanSec: number): boolean =>
  nowSec() - atSec >= spanSec || isAhead(atSec);
