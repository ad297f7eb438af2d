import type { NostrEvent } from '../../core/nostr/events.ts';
import type { RelayClient } from '../../core/nostr/relay-client.ts';
import { nowSec } from '../../core/now-sec.ts';
import { getSocialState } from '../social-store.ts';
import { peopleFilters } from './filters.ts';

/**
 * When a relay last told about a person, in seconds, by his key. It outlasts the connection, so that the
 * next one loads only what is new.
 */
export type ToldTimes = Map<string, number>;

type Options = {
  readonly relay: RelayClient;
  /** The name of the subscription. */
  readonly name: string;
  readonly kinds: readonly number[];
  readonly told: ToldTimes;
};

/** A relay may receive an event some time after the event's date. */
const OVERLAP_SEC = 3600;

/**
 * Requests the profiles or relay lists of people from one relay, each person once. While an answer is
 * awaited, more people can be added to the request. After a broken connection it is repeated.
 */
export class PeoplePull {
  private readonly options: Options;
  private readonly asked = new Set<string>();
  /** People for whom the relay has answered, also if it has no profile of them. */
  private readonly answered = new Set<string>();
  private waiting: (() => void)[] = [];

  constructor(options: Options) {
    this.options = options;
  }

  /** Returns true if the request has new people in it. */
  ask(keys: readonly string[]): boolean {
    const added = keys.filter((key) => !this.asked.has(key) && !this.answered.has(key));
    for (const key of added) this.asked.add(key);
    if (added.length > 0) this.request();
    return added.length > 0;
  }

  /**
   * Requests these people even if the relay has answered before. Resolves with its answer, or if it is
   * offline.
   */
  askAnew(keys: readonly string[]): Promise<void> {
    for (const key of keys) this.answered.delete(key);
    for (const key of keys) this.options.told.delete(key);
    for (const key of keys) this.asked.add(key);
    if (keys.length === 0 || !this.request()) return Promise.resolve();
    return new Promise((resolve) => this.waiting.push(resolve));
  }

  /** Repeats the request after the relay was connected. */
  resume(): void {
    if (this.asked.size > 0) this.request();
  }

  /**
   * Forgets the answers for everybody except these people. If others reappear, their profiles are requested
   * anew.
   */
  forgetOthers(keys: ReadonlySet<string>): void {
    for (const key of this.answered) if (!keys.has(key)) this.answered.delete(key);
  }

  takeAnswer(events: readonly NostrEvent[]): void {
    const { relay, told } = this.options;
    const authors = new Set(events.map(({ pubkey }) => pubkey));
    for (const key of this.asked) {
      this.answered.add(key);
      // A relay that hides events from strangers may have newer ones than it tells.
      if (authors.has(key) || (told.has(key) && !relay.mayHide())) told.set(key, nowSec());
    }
    this.asked.clear();
    this.options.relay.closeNamed(this.options.name);
    this.end();
  }

  /** Resolves the promises of `askAnew`. */
  end(): void {
    for (const go of this.waiting) go();
    this.waiting = [];
  }

  private request(): boolean {
    const { relay, name, kinds, told } = this.options;
    if (relay.getStatus() !== 'open') return false;
    const { profiles } = getSocialState();
    const isKnown = (key: string) => told.has(key) && profiles.has(key);
    const known = [...this.asked].filter(isKnown);
    const others = [...this.asked].filter((key) => !isKnown(key));
    const sinceSec = Math.min(...known.map((key) => told.get(key) ?? 0)) - OVERLAP_SEC;
    relay.subscribeNamed(name, [
      ...peopleFilters(others, kinds),
      ...peopleFilters(known, kinds, sinceSec),
    ]);
    return true;
  }
}
