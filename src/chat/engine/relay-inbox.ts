import { eventHashValid, type NostrEvent } from '../../core/nostr/events.ts';
import { WRAP_KIND, wrapAddressedTo } from '../../core/nostr/gift-wrap.ts';
import type { RelayClient } from '../../core/nostr/relay-client.ts';
import { nowSec } from '../../core/now-sec.ts';
import { advanceRelayCursor, getRelayCursor, isWrapHandled } from '../inbox.ts';
import { listGaps, type Span } from './date-gaps.ts';
import { GivenWraps } from './given-wraps.ts';
import { RelayReading } from './relay-reading.ts';
import type { Outcome } from './wrap-opener.ts';

type InboxOptions = {
  readonly relay: RelayClient;
  /** Whether another relay has already brought the same wrap, so that it needn't be checked again. */
  readonly isCopy: (wrap: NostrEvent) => boolean;
  readonly open: (wrap: NostrEvent, source: string, hadWaited: boolean) => Promise<Outcome>;
  /** The addresses of all connected relays. They share the work for which one relay is enough. */
  readonly listOpen: () => readonly string[];
};

/** One search for missed wraps. `at` is its time in seconds. It isn't whole if another relay did the rest. */
type Look = { readonly at: number; readonly isReview: boolean; readonly isWhole: boolean };

const CLOCKS_DIFFER_SEC = 3600;
/** The largest error of a clock that was set by hand in the wrong time zone. */
const ZONES_DIFFER_SEC = 14 * 3600;
const DAY_SEC = 86_400;
/** Senders backdate their wraps by up to two days. */
const BACKDATING_SEC = 2 * DAY_SEC;
const OVERLAP_SEC = BACKDATING_SEC + ZONES_DIFFER_SEC;
/** Relays may hold back a message for days. So once a week, two more weeks are searched. */
const WEEK_SEC = 604_800;
const REVIEW_SEC = 2 * WEEK_SEC;
/**
 * Relays may drop live messages silently. So even on a stable connection, the relay is searched this often.
 */
const LOOK_SEC = 2 * 3600;
/** The name under which the time of a relay's last weekly review is stored among the cursors. */
const reviewOf = (url: string): string => `review of ${url}`;
/** The name under which it is stored when all gaps of the relay were searched. */
const wholeOf = (url: string): string => `whole of ${url}`;
/** A stranger can cause thousands of gaps. All relays search the newest ones, and one relay the others. */
const GAPS_FOR_ALL = 300;
/** At a start, the relays begin to search within this time of each other. */
const START_SEC = 5;
/** The name under which it is stored how far the relay's known wraps were requested again. */
const repeatOf = (url: string): string => `repeat of ${url}`;
/** The name under which it is stored when that was last completed. */
const repeatedOf = (url: string): string => `repeated ${url}`;
const REPEAT_PAUSE_SEC = 12 * 3600;
/** Known wraps are requested again in parts of this length. After a restart, the next part follows. */
const PART_SEC = 6 * 3600;
/** More known seconds than the last days of a busy user have. Strangers' wraps aren't loaded many times. */
const MOST_REPEATED = 2000;
/**
 * The most wraps of one relay that may wait. It keeps a relay that sends too much from using up all the
 * memory.
 */
const MOST_WAITING = 2500;
/** Relays don't accept longer events. */
const LONGEST_CONTENT = 65_536;
const ASK_AGAIN_MS = 60_000;

/**
 * Fetches every gift wrap for the owner from one relay: live ones, and after each connect those that were
 * missed.
 */
export class RelayInbox {
  private readonly options: InboxOptions;
  private ownKey = '';
  private given: GivenWraps;
  /** The running request for old wraps. Each connection has its own. */
  private reading: RelayReading | null = null;
  /** True once the relay has sent the stored events: later ones are live. */
  private isLive = false;
  /** The completed search, until all of its wraps are opened. */
  private finished: Look | null = null;
  private lookedAt = 0;
  /** Set after a wrap was dropped, to request it again. */
  private againTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(options: InboxOptions) {
    this.options = options;
    this.given = new GivenWraps(options.relay.url);
  }

  /** Subscribes to live wraps. This also starts the search for missed ones. */
  listen(ownKey: string): void {
    const { relay } = this.options;
    this.endReading();
    if (ownKey !== this.ownKey) this.given = new GivenWraps(relay.url);
    this.ownKey = ownKey;
    // The sender's clock may be days behind, so live wraps can have old dates.
    const since = Math.max(0, getRelayCursor(relay.url) - OVERLAP_SEC - REVIEW_SEC);
    relay.subscribe([{ kinds: [WRAP_KIND], '#p': [ownKey], since, limit: 0 }]);
  }

  /** Searches again if the last time is long ago, because relays sometimes drop live messages. */
  lookIfOverdue(): void {
    if (this.reading && isLongAgo(this.lookedAt, LOOK_SEC)) void this.look();
  }

  /**
   * Called when the connection was lost, or when the relay shows more after a log-in. The next subscription
   * starts a new search.
   */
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
    // Until the client subscribes again, incoming wraps aren't live.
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

  /** Searches all seconds that aren't known yet, because a new wrap can have any date. */
  private async look(): Promise<void> {
    const { relay } = this.options;
    this.stopLook();
    const at = nowSec();
    this.lookedAt = at;
    const cursor = getRelayCursor(relay.url);
    // If the clock was ahead, the stored cursors don't tell when the relay was really read.
    const isReview = isLongAgo(getRelayCursor(reviewOf(relay.url)), WEEK_SEC) || isAhead(cursor);
    const known = this.given.listSeconds();
    // While the clock is ahead, new messages seem older than the last search. The newest known second shows
    // the true date.
    const last = Math.min(getRelayCursor(wholeOf(relay.url)) || cursor, at, known.at(-1) ?? at);
    const since = last - OVERLAP_SEC - (isReview ? REVIEW_SEC : 0);
    const gaps = listGaps(Math.max(0, since), known);
    if (!(await this.read(gaps.slice(0, GAPS_FOR_ALL)))) return;
    const rest = gaps.slice(GAPS_FOR_ALL);
    const isWhole = rest.length === 0 || this.isItsTurn(wholeOf, at - START_SEC);
    if (isWhole && rest.length > 0 && !(await this.read(rest))) return;
    const hasDropped = this.againTimer !== undefined;
    if (hasDropped) return;
    this.finished = { at, isReview, isWhole };
    this.noteFinished();
    await this.repeat(known, at);
  }

  /**
   * Requests known seconds a second time. A search skips them, so it misses a message that reached the relay
   * after its second was marked as known.
   */
  private async repeat(known: readonly number[], at: number): Promise<void> {
    const { url } = this.options.relay;
    const isOverdue = isLongAgo(getRelayCursor(repeatedOf(url)), WEEK_SEC);
    if (!isOverdue && !this.isItsTurn(repeatedOf, at - REPEAT_PAUSE_SEC)) return;
    const recent = at - OVERLAP_SEC;
    const isFlooded = known.filter((second) => second > recent).length > MOST_REPEATED;
    const end = isFlooded ? recent : at;
    const last = getRelayCursor(repeatOf(url));
    let next = isAhead(last) ? 0 : last - OVERLAP_SEC;
    for (const second of known) {
      if (second < next || second > end) continue;
      const until = Math.min(second + PART_SEC, end);
      if (!(await this.read([{ since: second, until }]))) return;
      // New messages can still have later dates, so those are requested again next time.
      if (until <= recent) advanceRelayCursor(repeatOf(url), until + OVERLAP_SEC);
      next = until + 1;
    }
    for (const name of [repeatOf, repeatedOf]) advanceRelayCursor(name(url), at);
  }

  /**
   * Whether this relay has to do some work that one relay is enough for: the one that did it longest ago,
   * unless any has done it since `doneSince`. `nameOf` gives the name under which its last time is stored.
   */
  private isItsTurn(nameOf: (url: string) => string, doneSince: number): boolean {
    const { relay, listOpen } = this.options;
    const open = listOpen();
    const times = open.map((url) => getRelayCursor(nameOf(url)));
    const isDone = times.some((time) => time >= doneSince && !isAhead(time));
    return !isDone && open[times.indexOf(Math.min(...times))] === relay.url;
  }

  /** Requests these spans. False if the relay hasn't sent everything. */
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
    const { at, isReview, isWhole } = this.finished;
    const { url } = this.options.relay;
    this.finished = null;
    if (isReview && isWhole) advanceRelayCursor(reviewOf(url), at);
    // A relay that has never sent anything may have a fault. It is asked for everything again next time.
    if (this.given.listSeconds().length === 0) return;
    advanceRelayCursor(url, at);
    if (isWhole) advanceRelayCursor(wholeOf(url), at);
  }
}

/** True if the time is in the future, because the clock was ahead when it was stored. */
const isAhead = (atSec: number): boolean => atSec > nowSec() + CLOCKS_DIFFER_SEC;

const isLongAgo = (atSec: number, spanSec: number): boolean =>
  nowSec() - atSec >= spanSec || isAhead(atSec);
