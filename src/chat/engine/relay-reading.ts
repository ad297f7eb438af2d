import { msSince } from '../../core/ms-since.ts';
import { WRAP_KIND } from '../../core/nostr/gift-wrap.ts';
import type { RelayClient } from '../../core/nostr/relay-client.ts';
import type { RelayFilter } from '../../core/nostr/relay-subscriptions.ts';
import { createPace, pause } from '../../core/pace.ts';
import { isOneSecond, readAnswer, SPAN_LIMIT, type Span } from './date-gaps.ts';
import type { GivenWraps } from './given-wraps.ts';

type ReadingOptions = {
  readonly relay: Pick<RelayClient, 'subId' | 'subscribeNamed' | 'closeNamed' | 'wake'>;
  readonly ownKey: string;
  readonly given: GivenWraps;
  /** The spans that the relay hasn't answered completely yet. */
  readonly spans: readonly Span[];
};

type Request = {
  readonly name: string;
  /** The date of each wrap in the answer. */
  readonly dates: number[];
  readonly end: (isAnswered: boolean) => void;
};

/** The number of filters per request. Some relays refuse a hundred, and some refuse ten. */
const FILTERS_AT_ONCE = [100, 10, 1];
const HALF_ANSWER_LIMIT_MS = 5000;
const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 300_000;
/** The pause between requests: hundreds of events at once would block the page. */
const REQUEST_GAP_MS = 5;

/**
 * Relays mostly hold the same wraps, and a copy of a handled wrap costs little. So while one relay sends many
 * wraps, the others are asked for no more until this long after its last full answer.
 */
const LEAD_MS = 300;
/** A relay may hold thousands of strangers' wraps. Another relay's requests wait for it no longer than this. */
const LONGEST_WAIT_MS = 3000;
const LEAD_CHECK_MS = 50;

/** The relay that sends many wraps now, and the time of its last full answer in ms. */
let lead: { readonly by: RelayReading; readonly at: number } | null = null;

const paceOfRequests = createPace();
/** Makes every request's name unique, so that a late answer isn't taken for the answer to a later request. */
let requestCount = 0;

/** Fetches all gift wraps in some spans from one relay. It lives as long as the connection. */
export class RelayReading {
  private readonly options: ReadingOptions;
  private isComplete = false;
  private isStopped = false;
  private request: Request | null = null;
  private timer: ReturnType<typeof setTimeout> | undefined;
  /** When the relay was last asked, or last sent a wrap as an answer, in ms. */
  private heardAt = 0;
  /** Seconds with a wrap that has to be sent again, because it was forged or there was no room for it. */
  private readonly spoiled = new Set<number>();
  /**
   * The seconds of live wraps. The relay may have more wraps of the same second, so they count as known
   * only at the end.
   */
  private readonly live = new Set<number>();
  /** True once the relay has sent wraps, but never said that these were all. */
  private isUnsure = false;
  /** When this reading first waited for another relay, in ms. */
  private firstWaitAt: number | null = null;

  constructor(options: ReadingOptions) {
    this.options = options;
  }

  /** False if it was stopped before the relay had sent everything. */
  async run(): Promise<boolean> {
    let left = this.options.spans;
    let refusals = 0;
    let size = 0;
    let mostTaken = 0;
    while (left.length > 0) {
      await this.waitForLead();
      await paceOfRequests(REQUEST_GAP_MS);
      // While the wallet is locked, no waiting wrap is opened, so there may be no room for a long time.
      await this.options.given.whenRoom();
      if (this.isStopped) return false;
      const asked = left.slice(0, FILTERS_AT_ONCE[size]);
      const dates = await this.ask(asked);
      this.noteLead(dates?.length ?? 0);
      if (dates) {
        const answers = asked.map((span) => readAnswer(span, dates.filter(isIn(span))));
        this.note(answers.flatMap(({ whole }) => whole));
        left = [...answers.flatMap((answer) => answer.left), ...left.slice(asked.length)];
        mostTaken = Math.max(mostTaken, asked.length);
        refusals = 0;
      } else {
        await pause(Math.min(LONGEST_PAUSE_MS, FIRST_PAUSE_MS * 2 ** refusals));
        refusals += 1;
        // If the relay has accepted as many filters before, it refuses because of too many requests. Fewer
        // filters per request would make that worse.
        const isTooLarge = asked.length > mostTaken && size < FILTERS_AT_ONCE.length - 1;
        size = isTooLarge ? size + 1 : 0;
      }
    }
    this.noteLead(0);
    this.isComplete = true;
    this.note(this.live);
    return !this.isStopped && !this.isUnsure;
  }

  stop(): void {
    this.isStopped = true;
    this.request?.end(false);
  }

  /** Records the date of a wrap that has arrived, live or as an answer. */
  takeDate(second: number, subscriptionId: string): void {
    if (this.isAnswer(subscriptionId)) {
      this.request?.dates.push(second);
      this.heardAt = Date.now();
    } else if (subscriptionId !== this.options.relay.subId) return;
    else if (this.isComplete) this.note([second]);
    else this.live.add(second);
  }

  /** Records that this second has to be requested again. */
  spoil(second: number): void {
    this.spoiled.add(second);
  }

  /** The relay has sent everything, or it has refused the request. */
  takeEnd(subscriptionId: string, isAnswered: boolean): void {
    if (this.isAnswer(subscriptionId)) this.request?.end(isAnswered);
  }

  /** Some relays refuse with a NOTICE, which doesn't name the request. */
  takeNotice(): void {
    this.request?.end(false);
  }

  /** Waits while another relay sends many wraps. */
  private async waitForLead(): Promise<void> {
    while (lead && lead.by !== this && msSince(lead.at) < LEAD_MS && !this.isStopped) {
      this.firstWaitAt ??= Date.now();
      if (msSince(this.firstWaitAt) >= LONGEST_WAIT_MS) return;
      await pause(LEAD_CHECK_MS);
    }
  }

  /** A relay leads from its first full answer until it refuses or an answer isn't full. */
  private noteLead(count: number): void {
    const isFree = !lead || lead.by === this || msSince(lead.at) >= LEAD_MS;
    if (isFree) lead = count >= SPAN_LIMIT ? { by: this, at: Date.now() } : null;
  }

  /** Requests some spans. Returns the dates of the wraps, or null if the relay refuses. */
  private ask(spans: readonly Span[]): Promise<readonly number[] | null> {
    const { relay, ownKey } = this.options;
    requestCount += 1;
    const name = `older-${requestCount}`;
    const dates: number[] = [];
    return new Promise((resolve) => {
      const end = (isAnswered: boolean) => {
        clearTimeout(this.timer);
        this.request = null;
        relay.closeNamed(name);
        resolve(isAnswered ? dates : null);
      };
      this.request = { name, dates, end };
      this.heardAt = Date.now();
      this.expectAnswer();
      relay.subscribeNamed(name, spans.map(filterFor(ownKey)));
    });
  }

  /** One timer serves a whole answer, because a new one for each wrap would slow down the page. */
  private expectAnswer(pauseMs = HALF_ANSWER_LIMIT_MS): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      const leftMs = HALF_ANSWER_LIMIT_MS - msSince(this.heardAt);
      if (leftMs > 0) return this.expectAnswer(leftMs);
      // Check with a ping whether the relay only ignores this request. If it answers, the connection is kept.
      this.options.relay.wake();
      this.timer = setTimeout(() => this.takeSilence(), HALF_ANSWER_LIMIT_MS);
    }, pauseMs);
  }

  /** Some relays never say EOSE. What they sent isn't loaded again with each connection. */
  private takeSilence(): void {
    if (msSince(this.heardAt) < HALF_ANSWER_LIMIT_MS) {
      this.expectAnswer();
      return;
    }
    const hasSent = this.request !== null && this.request.dates.length > 0;
    this.isUnsure ||= hasSent;
    this.request?.end(hasSent);
  }

  private isAnswer(subscriptionId: string): boolean {
    return subscriptionId === `${this.options.relay.subId}-${this.request?.name}`;
  }

  private note(seconds: Iterable<number>): void {
    const whole = [...seconds].filter((second) => !this.spoiled.has(second));
    this.options.given.addSeconds(whole);
  }
}

const isIn =
  ({ since, until = Number.POSITIVE_INFINITY }: Span) =>
  (second: number): boolean =>
    second >= since && second <= until;

const filterFor =
  (ownKey: string) =>
  (span: Span): RelayFilter => ({
    kinds: [WRAP_KIND],
    '#p': [ownKey],
    ...span,
    ...(!isOneSecond(span) && { limit: SPAN_LIMIT }),
  });
