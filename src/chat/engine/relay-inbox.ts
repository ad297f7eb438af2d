import { eventHashValid, type NostrEvent } from '../../core/nostr/events.ts';
import { WRAP_KIND, wrapAddressedTo } from '../../core/nostr/gift-wrap.ts';
import type { RelayClient, RelayFilter } from '../../core/nostr/relay-client.ts';
import { nowSec } from '../../core/now-sec.ts';
import { createPace } from '../../core/pace.ts';
import { IdLister } from './id-lister.ts';
import type { Outcome } from './wrap-opener.ts';

export type InboxOptions = {
  readonly relay: RelayClient;
  /** Whether another relay has brought the same one: nothing of it is read then. */
  readonly isCopy: (wrap: NostrEvent) => boolean;
  /** Whether a wrap with this id is here, opened or not. */
  readonly isKnown: (id: string) => boolean;
  /** Whether it was dealt with. */
  readonly isHandled: (id: string) => boolean;
  readonly open: (wrap: NostrEvent, source: string, hadWaited: boolean) => Promise<Outcome>;
  readonly getCursor: (url: string) => number;
  readonly advanceCursor: (url: string, sec: number) => void;
  /** It listens now, has ended a look or needs one. */
  readonly onChange: () => void;
  /** What it gave under some id was false: the others may have the true one. */
  readonly onForged: () => void;
};

/** What a relay gives of its stored events in one go, the newest first. */
type Page = { count: number; newCount: number; readonly dates: number[] };
type Request = {
  readonly ids?: readonly string[];
  readonly until?: number;
  readonly limit?: number;
};

const CLOCKS_DIFFER_SEC = 3600;
/** So far behind is the clock of somebody who set it by hand in the wrong time zone. */
const ZONES_DIFFER_SEC = 14 * 3600;
/** Senders date their wraps back by up to two days. */
const OVERLAP_SEC = 172_800 + ZONES_DIFFER_SEC;
/** Relays may keep a message back for days: once a week they are asked for two more. */
const WEEK_SEC = 604_800;
const REVIEW_SEC = 2 * WEEK_SEC;
/** A relay may drop a live message without a word: so often each of them is looked through. */
const LOOK_SEC = 2 * 3600;
/** One that can't list what it holds has to give all of it again, and is looked through less often. */
const LONG_LOOK_SEC = 5 * 3600;
/** The names under which the last review and the last look stand among the cursors. */
const reviewOf = (url: string): string => `review of ${url}`;
const lookOf = (url: string): string => `look at ${url}`;
/** Hundreds of events at once would hold up the page. */
const FIRST_PAGE_SIZE = 10;
const PAGE_SIZE = 25;
const PAGE_GAP_MS = 5;
/** What is older than so many pages would fall out of the store anyway. */
const MOST_PAGES = 2000;
const MOST_LISTED = MOST_PAGES * PAGE_SIZE;
/** After so many the relay is asked for none for a while: it costs some seconds each time. */
const MOST_FAILED_LISTS = 2;
const LIST_AGAIN_SEC = 3600;
/** The next page is asked for when no more than this many wraps wait. */
const ROOM = 100;
/** A relay that pours out more than it was asked for leaves room for the others. */
const MOST_PENDING = 1000;
/** Relays take no larger event. */
const LONGEST_CONTENT = 65_536;
const ASK_AGAIN_MS = 60_000;
/** The subscription for what a relay holds. */
const OLDER = 'older';

export const inboxFilters = (ownKey: string, since: number): readonly RelayFilter[] => [
  { kinds: [WRAP_KIND], '#p': [ownKey], since },
];

const paceOfPages = createPace();

/** Gets from one relay what comes for the owner, and on a look every wrap that it holds and nobody has brought. */
export class RelayInbox {
  /** What comes from now on comes. */
  isLive = false;
  /** Whatever came before is here, too, or on its way, as far as this relay knows. */
  isComplete = false;
  /** This relay has to be looked through, whatever the others have. */
  isOwed = false;
  /** It was asked for a list, or is, since it went live. */
  hasTried = false;
  /** It would have been read without a list, too. */
  hasTriedAll = false;
  isLooking = false;
  /** When it last answered or was asked during a look, in ms. */
  movedAt = 0;

  private readonly options: InboxOptions;
  private readonly lister: IdLister;
  private ownKey = '';
  private since = 0;
  private isReview = false;
  /** How often in a row the relay listed no ids, perhaps because the network was slow. */
  private failedLists = 0;
  /** When it was last asked for them, in seconds. */
  private listAskedAt = 0;
  /** On this look, also if it can't list. */
  private readsAll = false;
  private listed: readonly string[] = [];
  /** Of those listed, what nobody has brought yet; null where the relay can't list. */
  private missing: string[] | null = null;
  /** The ids for which it gave something false. */
  private readonly forged = new Set<string>();
  private page: Page = startPage();
  private pageCount = 0;
  /** The ids on all pages so far. */
  private readonly seen = new Set<string>();
  private request: Request = {};
  /** The page that isn't asked for yet, for want of room. */
  private nextRequest: Request | null = null;
  /** The relay has given all that it had, and this isn't noted yet. */
  private hasAll = false;
  /** False once a wrap was dropped for want of room since the relay was last asked. */
  private isWhole = true;
  /** How often the reading began anew. */
  private round = 0;
  private pending = 0;
  /** When the relay was last asked, and the newest date of what it had stored; both in seconds. */
  private askedAt = 0;
  private newest = 0;

  constructor(options: InboxOptions) {
    this.options = options;
    this.lister = new IdLister({
      relay: options.relay,
      mostIds: MOST_LISTED,
      onPart: () => {
        this.movedAt = Date.now();
      },
      onEnd: (ids) => {
        if (ids) this.readListed(ids);
        else this.readPages();
      },
    });
  }

  /** Asks only for what comes from now on. */
  listen(ownKey: string): void {
    if (ownKey !== this.ownKey) this.askedAt = 0;
    this.ownKey = ownKey;
    this.since = this.findStart();
    // What comes from now on may be dated by a clock that is days behind.
    const [filter] = inboxFilters(ownKey, Math.max(0, this.since - REVIEW_SEC));
    this.options.relay.subscribe([{ ...filter, limit: 0 }]);
  }

  /** The socket is gone. */
  takeClose(): void {
    this.reset();
    this.options.onChange();
  }

  /** The look goes on once the wraps that are here were opened: the wallet may be locked. */
  waitsForRoom(): boolean {
    return this.nextRequest !== null;
  }

  isOverdue(): boolean {
    return this.isUnseenFor(this.failedLists > 0 ? LONG_LOOK_SEC : LOOK_SEC);
  }

  /**
   * Asks for everything that may have come since the relay last gave all it had. A list of it costs little; a relay
   * that has none is left alone, unless it has to be read or wasn't for long.
   */
  look(readsAll = true): void {
    this.readsAll = readsAll || this.isUnseenFor(LONG_LOOK_SEC);
    this.isLooking = true;
    this.hasTried = true;
    this.hasTriedAll ||= this.readsAll;
    this.isOwed = false;
    this.since = this.findStart();
    this.askedAt = nowSec();
    this.movedAt = Date.now();
    this.startReading();
    const [filter = {}] = inboxFilters(this.ownKey, this.since);
    if (this.failedLists < MOST_FAILED_LISTS || isLongAgo(this.listAskedAt, LIST_AGAIN_SEC)) {
      this.listAskedAt = this.askedAt;
      this.lister.start(filter);
    } else this.readPages();
  }

  /** What comes up to the end of stored events is a new page; the main subscription begins anew. */
  takeRequest(subscriptionId: string): void {
    this.page = startPage();
    if (subscriptionId === this.options.relay.subId) this.reset();
  }

  takeOther(frame: readonly unknown[]): void {
    this.lister.takeFrame(frame);
  }

  takeNotice(): void {
    this.lister.takeNotice();
  }

  async takeEvent(event: NostrEvent, subscriptionId: string): Promise<void> {
    const { relay, isCopy, open } = this.options;
    const { round } = this;
    const hadWaited = !this.isLive || subscriptionId !== relay.subId;
    if (hadWaited) this.page.count += 1;
    if (!wrapAddressedTo(event, this.ownKey) || this.forged.has(event.id)) return;
    const isSound = isCopy(event) || eventHashValid(event);
    if (!isSound || event.content.length > LONGEST_CONTENT) return this.noteForged(event.id);
    if (hadWaited) {
      this.page.dates.push(event.created_at);
      if (!this.seen.has(event.id)) this.page.newCount += 1;
      this.seen.add(event.id);
    }
    this.pending += 1;
    const hasRoom = this.pending <= MOST_PENDING;
    const outcome = hasRoom ? await open(event, relay.url, hadWaited) : 'dropped';
    this.pending -= 1;
    if (outcome === 'dropped') this.isWhole &&= round !== this.round;
    else if (outcome === 'forged') this.noteForged(event.id);
    else if (hadWaited) this.newest = Math.max(this.newest, event.created_at);
    this.goOn();
  }

  takeEose(subscriptionId: string): void {
    if (subscriptionId === this.options.relay.subId) {
      this.isLive = true;
      this.options.onChange();
      return;
    }
    this.movedAt = Date.now();
    this.pageCount += 1;
    this.planNext();
  }

  /** Some wraps were dealt with. */
  settle(): void {
    if (this.hasAll) this.goOn();
  }

  private isUnseenFor(spanSec: number): boolean {
    const { relay, getCursor } = this.options;
    return isLongAgo(this.askedAt || getCursor(lookOf(relay.url)), spanSec);
  }

  private findStart(): number {
    const { relay, getCursor } = this.options;
    const cursor = getCursor(relay.url);
    // When the clock was ahead, nobody knows when the relay was really read.
    this.isReview = isLongAgo(getCursor(reviewOf(relay.url)), WEEK_SEC) || isAhead(cursor);
    const overlap = OVERLAP_SEC + (this.isReview ? REVIEW_SEC : 0);
    return Math.max(0, Math.min(cursor, nowSec()) - overlap);
  }

  private reset(): void {
    this.startReading();
    this.isLive = false;
    this.isComplete = false;
    this.hasTried = false;
    this.hasTriedAll = false;
    this.isLooking = false;
  }

  private startReading(): void {
    this.options.relay.closeNamed(OLDER);
    this.lister.stop();
    this.round += 1;
    this.listed = [];
    this.missing = null;
    this.isWhole = true;
    this.seen.clear();
    this.pageCount = 0;
    this.nextRequest = null;
    this.hasAll = false;
  }

  /** Loads only what is missing. */
  private readListed(ids: readonly string[]): void {
    this.failedLists = 0;
    this.listed = ids;
    this.missing = ids.filter((id) => !this.options.isKnown(id) && !this.forged.has(id));
    this.planNext();
  }

  /** Loads what the relay holds, known or not. */
  private readPages(): void {
    this.failedLists += 1;
    if (!this.readsAll) {
      this.isLooking = false;
      this.askedAt = 0;
      this.options.onChange();
      return;
    }
    void this.turnPage({ limit: FIRST_PAGE_SIZE });
  }

  private planNext(): void {
    const hasMore = this.pageCount < MOST_PAGES;
    if (!hasMore) this.nextRequest = null;
    else if (!this.missing) this.nextRequest = findNext(this.page, this.request);
    else {
      const ids = this.takeMissing(this.missing);
      this.nextRequest = ids.length > 0 ? { ids } : null;
    }
    if (!this.nextRequest) {
      this.hasAll = true;
      this.seen.clear();
      this.options.relay.closeNamed(OLDER);
    }
    this.goOn();
  }

  /** The newest first. Another relay may have brought some of them meanwhile. */
  private takeMissing(missing: string[]): readonly string[] {
    const ids: string[] = [];
    while (ids.length < PAGE_SIZE) {
      const id = missing.pop();
      if (id === undefined) break;
      if (!this.options.isKnown(id)) ids.push(id);
    }
    return ids;
  }

  private async turnPage(request: Request): Promise<void> {
    const { round } = this;
    this.nextRequest = null;
    this.movedAt = Date.now();
    await paceOfPages(PAGE_GAP_MS);
    if (round !== this.round) return;
    this.request = request;
    const [filter] = inboxFilters(this.ownKey, this.since);
    this.options.relay.subscribeNamed(OLDER, [request.ids ? request : { ...filter, ...request }]);
  }

  private goOn(): void {
    if (this.nextRequest && this.pending <= ROOM) void this.turnPage(this.nextRequest);
    if (!this.hasAll) return;
    if (this.isLooking) {
      this.isLooking = false;
      // A relay may list what it doesn't give: the others are asked then.
      this.isComplete = this.listed.every(this.options.isKnown);
      this.options.onChange();
    }
    if (this.pending > 0 || this.waitsForOthers()) return;
    this.hasAll = false;
    if (this.isWhole) this.noteCursors();
    else setTimeout(() => this.owe(), ASK_AGAIN_MS);
  }

  /** What another relay has brought counts here only once it was opened: it may prove to be false. */
  private waitsForOthers(): boolean {
    const { isKnown, isHandled } = this.options;
    return this.listed.some((id) => !isHandled(id) && isKnown(id));
  }

  private noteCursors(): void {
    const { relay, isHandled, advanceCursor } = this.options;
    if (this.isReview) advanceCursor(reviewOf(relay.url), this.askedAt);
    advanceCursor(lookOf(relay.url), this.askedAt);
    // Live events don't count: a relay may drop some without a word, and is asked for them next time.
    const hasEvery = this.listed.length > 0 && this.listed.every(isHandled);
    advanceCursor(relay.url, hasEvery ? this.askedAt : Math.min(this.newest, this.askedAt));
  }

  private noteForged(id: string): void {
    if (this.forged.has(id)) return;
    this.forged.add(id);
    if (!this.options.isKnown(id)) this.options.onForged();
  }

  /** Something that this relay holds is missing. */
  owe(): void {
    this.isOwed = true;
    this.options.onChange();
  }
}

/**
 * The page after this one; null when there is none. New wraps come in between the stored ones, with any
 * date: one of them at the end must not make us skip what lies before it.
 */
function findNext({ count, newCount, dates }: Page, { until, limit }: Request): Request | null {
  if (count < (limit ?? PAGE_SIZE)) return null;
  if (newCount > 0) return { until: Math.max(...dates.slice(-3)), limit: PAGE_SIZE };
  // All from one second: somebody may hide a message behind them.
  if (limit) return { until };
  const next = Math.min(...dates) - 1;
  return until === undefined || next < until ? { until: next, limit: PAGE_SIZE } : null;
}

function startPage(): Page {
  return { count: 0, newCount: 0, dates: [] };
}

/** By a clock that was set back since. */
const isAhead = (atSec: number): boolean => atSec > nowSec() + CLOCKS_DIFFER_SEC;

const isLongAgo = (atSec: number, spanSec: number): boolean =>
  nowSec() - atSec >= spanSec || isAhead(atSec);
