import { eventHashValid, type NostrEvent } from '../../core/nostr/events.ts';
import { WRAP_KIND, wrapAddressedTo } from '../../core/nostr/gift-wrap.ts';
import type { RelayClient, RelayFilter } from '../../core/nostr/relay-client.ts';
import { createPace } from '../../core/pace.ts';
import type { Outcome } from './wrap-opener.ts';

export type InboxOptions = {
  readonly relay: RelayClient;
  /** Whether another relay has brought the same one: nothing of it is read then. */
  readonly isCopy: (wrap: NostrEvent) => boolean;
  readonly open: (wrap: NostrEvent, source: string, hadWaited: boolean) => Promise<Outcome>;
  readonly getCursor: (url: string) => number;
  readonly advanceCursor: (url: string, sec: number) => void;
};

/** What a relay gives of its stored events in one go, the newest first. */
type Page = { count: number; newCount: number; readonly dates: number[] };
type Request = { readonly until?: number; readonly limit?: number };

/** Senders date their wraps back by up to two days, and clocks differ. */
const OVERLAP_SEC = 172_800 + 3600;
/** Relays may keep a message back for days: once a week they are asked for two more. */
const WEEK_SEC = 604_800;
const REVIEW_SEC = 2 * WEEK_SEC;
/** The name under which the last review stands among the cursors. */
const reviewOf = (url: string): string => `review of ${url}`;
/** Hundreds of events at once would hold up the page; all relays give their first page together. */
const FIRST_PAGE_SIZE = 10;
const PAGE_SIZE = 25;
const PAGE_GAP_MS = 5;
/** What is older than so many pages would fall out of the store anyway. */
const MOST_PAGES = 2000;
/** The next page is asked for when no more than this many wraps wait. */
const ROOM = 100;
/** A relay that pours out more than it was asked for leaves room for the others. */
const MOST_PENDING = 1000;
/** Relays take no larger event. */
const LONGEST_CONTENT = 65_536;
const ASK_AGAIN_MS = 60_000;
/** The subscription for what a relay didn't give at first. */
const OLDER = 'older';

export const inboxFilters = (ownKey: string, since: number): readonly RelayFilter[] => [
  { kinds: [WRAP_KIND], '#p': [ownKey], since },
];

const paceOfPages = createPace();

/** Gets from one relay every wrap that it holds for the owner, and what comes from then on. */
export class RelayInbox {
  private readonly options: InboxOptions;
  private ownKey = '';
  private since = 0;
  private isReview = false;
  private page: Page = startPage();
  private pageCount = 0;
  /** The ids on all pages so far. */
  private readonly seen = new Set<string>();
  private request: Request = {};
  /** The page that isn't asked for yet, for want of room. */
  private nextRequest: Request | null = null;
  /** The main subscription has given what was stored. */
  private isLive = false;
  /** The relay has given all that it had. */
  private hasAll = false;
  /** False once a wrap was dropped for want of room since the relay was last asked. */
  private isWhole = true;
  /** How often the main subscription began anew. */
  private round = 0;
  private pending = 0;
  /** When the relay was last asked, and the newest date of what it had stored; both in seconds. */
  private askedAt = 0;
  private newest = 0;

  constructor(options: InboxOptions) {
    this.options = options;
  }

  /** Asks for everything that may have come since the relay last gave all it had. */
  subscribe(ownKey: string): void {
    const { relay, getCursor } = this.options;
    this.ownKey = ownKey;
    const now = nowSec();
    this.isReview = now - getCursor(reviewOf(relay.url)) >= WEEK_SEC;
    const overlap = OVERLAP_SEC + (this.isReview ? REVIEW_SEC : 0);
    this.since = Math.max(0, Math.min(getCursor(relay.url), now) - overlap);
    const [filter] = inboxFilters(ownKey, this.since);
    // What comes from now on may be dated by a clock that is days behind.
    const [liveFilter] = inboxFilters(ownKey, Math.max(0, this.since - REVIEW_SEC));
    relay.subscribe([
      { ...filter, limit: FIRST_PAGE_SIZE },
      { ...liveFilter, limit: 1 },
    ]);
  }

  /** What comes up to the end of stored events is a new page; the main subscription begins anew. */
  takeRequest(subscriptionId: string): void {
    const { relay } = this.options;
    this.page = startPage();
    if (subscriptionId !== relay.subId) return;
    relay.closeNamed(OLDER);
    this.round += 1;
    this.askedAt = nowSec();
    this.isWhole = true;
    this.seen.clear();
    this.pageCount = 0;
    this.request = { limit: FIRST_PAGE_SIZE };
    this.nextRequest = null;
    this.isLive = false;
    this.hasAll = false;
  }

  async takeEvent(event: NostrEvent, subscriptionId: string): Promise<void> {
    const { relay, isCopy, open } = this.options;
    const { round } = this;
    const hadWaited = !this.isLive || subscriptionId !== relay.subId;
    if (hadWaited) this.page.count += 1;
    if (!wrapAddressedTo(event, this.ownKey) || event.content.length > LONGEST_CONTENT) return;
    if (!isCopy(event) && !eventHashValid(event)) return;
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
    else if (outcome !== 'forged' && hadWaited) {
      this.newest = Math.max(this.newest, event.created_at);
    }
    this.goOn();
  }

  takeEose(subscriptionId: string): void {
    const { relay } = this.options;
    if (subscriptionId === relay.subId) this.isLive = true;
    this.pageCount += 1;
    this.nextRequest = this.pageCount < MOST_PAGES ? findNext(this.page, this.request) : null;
    if (!this.nextRequest) {
      this.hasAll = true;
      this.seen.clear();
      relay.closeNamed(OLDER);
    }
    this.goOn();
  }

  private async turnPage(request: Request): Promise<void> {
    const { round } = this;
    this.nextRequest = null;
    await paceOfPages(PAGE_GAP_MS);
    if (round !== this.round) return;
    this.request = request;
    const [filter] = inboxFilters(this.ownKey, this.since);
    this.options.relay.subscribeNamed(OLDER, [{ ...filter, ...request }]);
  }

  private goOn(): void {
    const { relay, advanceCursor } = this.options;
    if (this.nextRequest && this.pending <= ROOM) void this.turnPage(this.nextRequest);
    if (!this.hasAll || this.pending > 0) return;
    // Live events don't count: a relay may drop some without a word, and is asked for them next time.
    if (this.isWhole) {
      if (this.isReview) advanceCursor(reviewOf(relay.url), this.askedAt);
      advanceCursor(relay.url, Math.min(this.newest, this.askedAt));
    } else {
      this.hasAll = false;
      setTimeout(() => this.subscribe(this.ownKey), ASK_AGAIN_MS);
    }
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

const nowSec = () => Math.floor(Date.now() / 1000);
