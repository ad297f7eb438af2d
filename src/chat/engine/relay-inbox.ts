import { eventHashValid, type NostrEvent } from '../../core/nostr/events.ts';
import { WRAP_KIND, wrapAddressedTo } from '../../core/nostr/gift-wrap.ts';
import type { RelayClient, RelayFilter } from '../../core/nostr/relay-client.ts';
import type { Outcome } from './wrap-opener.ts';

export type InboxOptions = {
  readonly relay: RelayClient;
  readonly open: (wrap: NostrEvent, source: string, hadWaited: boolean) => Promise<Outcome>;
  readonly getCursor: (url: string) => number;
  readonly advanceCursor: (url: string, sec: number) => void;
};

/** What a relay gives of its stored events in one go, the newest first. */
type Page = { readonly dates: number[]; newCount: number };

/** Senders date their wraps back by up to two days, and clocks differ. */
const OVERLAP_SEC = 172_800 + 3600;
/** Relays give 500 events or so at once; one that gives fewer than this has no more. */
const SMALL_PAGE = 50;
/** What is older than so many pages would fall out of the store anyway. */
const MOST_PAGES = 100;
/** The next page is asked for when no more than this many wraps wait. */
const ROOM = 250;
/** Relays take no larger event. */
const LONGEST_CONTENT = 65_536;
const ASK_AGAIN_MS = 60_000;
/** The subscription for what a relay didn't give at first. */
const OLDER = 'older';

export const inboxFilters = (ownKey: string, since: number): readonly RelayFilter[] => [
  { kinds: [WRAP_KIND], '#p': [ownKey], since },
];

/** Gets from one relay every wrap that it holds for the owner, and what comes from then on. */
export class RelayInbox {
  private readonly options: InboxOptions;
  private ownKey = '';
  private since = 0;
  private page: Page = { dates: [], newCount: 0 };
  private pageCount = 0;
  /** The ids on all pages so far. */
  private readonly seen = new Set<string>();
  /** The upper bound of the last page, and of the next one while it isn't asked for yet. */
  private until = Number.POSITIVE_INFINITY;
  private nextUntil: number | null = null;
  /** The main subscription has given what was stored. */
  private isLive = false;
  /** The relay has given all that it had. */
  private hasAll = false;
  /** False once a wrap was dropped for want of room since the relay was last asked. */
  private isWhole = true;
  private askCount = 0;
  private pending = 0;
  private newest = 0;

  constructor(options: InboxOptions) {
    this.options = options;
  }

  /** Asks for everything that may have come since the relay last gave all it had. */
  subscribe(ownKey: string): void {
    const { relay, getCursor } = this.options;
    this.ownKey = ownKey;
    this.since = Math.max(0, Math.min(getCursor(relay.url), nowSec()) - OVERLAP_SEC);
    this.isWhole = true;
    this.askCount += 1;
    relay.subscribe(inboxFilters(ownKey, this.since));
  }

  /** What comes up to the end of stored events is a new page; the main subscription begins anew. */
  takeRequest(subscriptionId: string): void {
    const { relay } = this.options;
    this.page = { dates: [], newCount: 0 };
    if (subscriptionId !== relay.subId) return;
    relay.closeNamed(OLDER);
    this.seen.clear();
    this.pageCount = 0;
    this.until = Number.POSITIVE_INFINITY;
    this.nextUntil = null;
    this.isLive = false;
    this.hasAll = false;
  }

  async takeEvent(event: NostrEvent, subscriptionId: string): Promise<void> {
    const { relay, open } = this.options;
    if (!wrapAddressedTo(event, this.ownKey) || event.content.length > LONGEST_CONTENT) return;
    if (!eventHashValid(event)) return;
    const hadWaited = !this.isLive || subscriptionId !== relay.subId;
    if (hadWaited) {
      this.page.dates.push(event.created_at);
      if (!this.seen.has(event.id)) this.page.newCount += 1;
      this.seen.add(event.id);
    }
    const { askCount } = this;
    this.pending += 1;
    const outcome = await open(event, relay.url, hadWaited);
    this.pending -= 1;
    if (outcome === 'dropped') this.isWhole &&= askCount !== this.askCount;
    else if (outcome !== 'forged') this.newest = Math.max(this.newest, event.created_at);
    this.goOn();
  }

  takeEose(subscriptionId: string): void {
    const { relay } = this.options;
    if (subscriptionId === relay.subId) this.isLive = true;
    this.pageCount += 1;
    this.nextUntil = this.pageCount < MOST_PAGES ? findNextUntil(this.page, this.until) : null;
    if (this.nextUntil === null) {
      this.hasAll = true;
      this.seen.clear();
      relay.closeNamed(OLDER);
    }
    this.goOn();
  }

  private goOn(): void {
    const { relay, advanceCursor } = this.options;
    if (this.nextUntil !== null && this.pending <= ROOM) {
      this.until = this.nextUntil;
      this.nextUntil = null;
      const [filter] = inboxFilters(this.ownKey, this.since);
      relay.subscribeNamed(OLDER, [{ ...filter, until: this.until }]);
    }
    if (!this.hasAll || this.pending > 0) return;
    if (this.isWhole) advanceCursor(relay.url, Math.min(this.newest, nowSec()));
    else {
      this.hasAll = false;
      setTimeout(() => this.subscribe(this.ownKey), ASK_AGAIN_MS);
    }
  }
}

/**
 * Where the page after this one begins; null when there is none. New wraps come in between the stored
 * ones, with any date: one of them at the end must not make us skip what lies before it.
 */
function findNextUntil({ dates, newCount }: Page, until: number): number | null {
  if (dates.length < SMALL_PAGE) return null;
  if (newCount > 0) return Math.max(...dates.slice(-5));
  const next = Math.min(...dates) - 1;
  return next < until ? next : null;
}

const nowSec = () => Math.floor(Date.now() / 1000);
