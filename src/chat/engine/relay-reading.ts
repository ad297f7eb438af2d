import { WRAP_KIND } from '../../core/nostr/gift-wrap.ts';
import type { RelayClient, RelayFilter } from '../../core/nostr/relay-client.ts';
import { createPace, pause } from '../../core/pace.ts';
import { isOneSecond, readAnswer, SPAN_LIMIT, type Span } from './date-gaps.ts';
import type { GivenWraps } from './given-wraps.ts';

export type ReadingOptions = {
  readonly relay: Pick<RelayClient, 'subId' | 'subscribeNamed' | 'closeNamed' | 'wake'>;
  readonly ownKey: string;
  readonly given: GivenWraps;
  /** What the relay may hold and hasn't given yet. */
  readonly spans: readonly Span[];
};

type Request = {
  readonly name: string;
  /** One for each wrap that has come in answer. */
  readonly dates: number[];
  readonly end: (isAnswered: boolean) => void;
};

/** Some relays refuse a request with a hundred filters, and some one with ten. */
const FILTERS_AT_ONCE = [100, 10, 1];
const HALF_ANSWER_LIMIT_MS = 5000;
const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 300_000;
/** Hundreds of events at once would hold up the page. */
const REQUEST_GAP_MS = 5;

const paceOfRequests = createPace();
/** A late answer mustn't count for a later request, so no two have one name. */
let requestCount = 0;

/** Gets from one relay all wraps that are dated in some spans. It is made for a connection and ends with it. */
export class RelayReading {
  private readonly options: ReadingOptions;
  private isComplete = false;
  private isStopped = false;
  private request: Request | null = null;
  private timer: ReturnType<typeof setTimeout> | undefined;
  /** Seconds of which a wrap has to come again: it was forged, or there was no room for it. */
  private readonly spoiled = new Set<number>();
  /** Seconds of wraps that came live: until all is read, the relay may hold further ones of the same second. */
  private readonly live = new Set<number>();

  constructor(options: ReadingOptions) {
    this.options = options;
  }

  /** False when it was stopped before the relay had given all. */
  async run(): Promise<boolean> {
    let left = this.options.spans;
    let refusals = 0;
    let size = 0;
    let mostTaken = 0;
    while (left.length > 0) {
      await paceOfRequests(REQUEST_GAP_MS);
      // The wallet may be locked.
      await this.options.given.whenRoom();
      if (this.isStopped) return false;
      const asked = left.slice(0, FILTERS_AT_ONCE[size]);
      const dates = await this.ask(asked);
      if (dates) {
        const answers = asked.map((span) => readAnswer(span, dates.filter(isIn(span))));
        this.note(answers.flatMap(({ whole }) => whole));
        left = [...answers.flatMap((answer) => answer.left), ...left.slice(asked.length)];
        mostTaken = Math.max(mostTaken, asked.length);
        refusals = 0;
      } else {
        await pause(Math.min(LONGEST_PAUSE_MS, FIRST_PAUSE_MS * 2 ** refusals));
        refusals += 1;
        // A relay that has taken as many filters before has had too many requests: fewer filters would make it worse.
        const isTooLarge = asked.length > mostTaken && size < FILTERS_AT_ONCE.length - 1;
        size = isTooLarge ? size + 1 : 0;
      }
    }
    this.isComplete = true;
    this.note(this.live);
    return !this.isStopped;
  }

  stop(): void {
    this.isStopped = true;
    this.request?.end(false);
  }

  /** A wrap has come in answer to a request, or live. */
  takeDate(second: number, subscriptionId: string): void {
    if (this.isAnswer(subscriptionId)) {
      this.request?.dates.push(second);
      this.expectAnswer();
    } else if (subscriptionId !== this.options.relay.subId) return;
    else if (this.isComplete) this.note([second]);
    else this.live.add(second);
  }

  /** The second has to be asked for again. */
  spoil(second: number): void {
    this.spoiled.add(second);
  }

  /** The relay has given all that was asked for, or refuses to. */
  takeEnd(subscriptionId: string, isAnswered: boolean): void {
    if (this.isAnswer(subscriptionId)) this.request?.end(isAnswered);
  }

  /** Relays refuse in this way, too, and don't say what. */
  takeNotice(): void {
    this.request?.end(false);
  }

  /** The dates of what has come; null when the relay refuses. */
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
      this.expectAnswer();
      relay.subscribeNamed(name, spans.map(filterFor(ownKey)));
    });
  }

  private expectAnswer(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      // A relay that only ignores this request answers this: else its connection would be taken for dead.
      this.options.relay.wake();
      this.timer = setTimeout(() => this.request?.end(false), HALF_ANSWER_LIMIT_MS);
    }, HALF_ANSWER_LIMIT_MS);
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
