import type { RelayClient, RelayFilter } from '../../core/nostr/relay-client.ts';
import { ASK_FOR_IDS, readIdList } from './id-list.ts';

export type ListerOptions = {
  readonly relay: Pick<RelayClient, 'say' | 'subId'>;
  /** More are not needed. */
  readonly mostIds: number;
  readonly onPart: () => void;
  /** Null from a relay that lists nothing. */
  readonly onEnd: (ids: readonly string[] | null) => void;
};

/** Not all relays can list ids, and some say nothing to that. */
const ANSWER_LIMIT_MS = 5000;
/** A list has a few parts. Whoever never ends it would keep the phone busy. */
const MOST_PARTS = 500;

/** Gets from one relay the ids of what it holds (NIP-77). */
export class IdLister {
  private readonly options: ListerOptions;
  private readonly name: string;
  private ids: string[] = [];
  private partCount = 0;
  /** Runs while the relay has to answer. */
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(options: ListerOptions) {
    this.options = options;
    this.name = `${options.relay.subId}-ids`;
  }

  start(filter: RelayFilter): void {
    this.ids = [];
    this.partCount = 0;
    this.ask('NEG-OPEN', filter, ASK_FOR_IDS);
  }

  /** Nothing that still comes counts. */
  stop(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  takeFrame([type, name, text]: readonly unknown[]): void {
    if (name !== this.name || this.timer === undefined) return;
    const part = type === 'NEG-MSG' ? readIdList(text) : null;
    if (!part) {
      this.end(null);
      return;
    }
    this.options.onPart();
    this.ids.push(...part.ids);
    this.partCount += 1;
    if (part.next && this.partCount >= MOST_PARTS) this.end(null);
    else if (part.next && this.ids.length < this.options.mostIds) this.ask('NEG-MSG', part.next);
    else {
      this.options.relay.say(['NEG-CLOSE', this.name]);
      this.end(this.ids);
    }
  }

  /** So relays answer what they don't know: there will be no list. */
  takeNotice(): void {
    if (this.timer !== undefined && this.partCount === 0) this.end(null);
  }

  private ask(type: 'NEG-OPEN' | 'NEG-MSG', ...question: readonly unknown[]): void {
    this.stop();
    this.timer = setTimeout(() => this.end(null), ANSWER_LIMIT_MS);
    this.options.relay.say([type, this.name, ...question]);
  }

  private end(ids: readonly string[] | null): void {
    this.stop();
    this.options.onEnd(ids);
  }
}
