import type { RelayClient } from '../../core/nostr/relay-client.ts';
import { peopleFilters } from './filters.ts';

type Options = {
  readonly relay: RelayClient;
  /** The subscription's. */
  readonly name: string;
  readonly kinds: readonly number[];
};

/**
 * Asks one relay what people have published about themselves, each once. Until the answer is there, others can join
 * the question; after a broken connection it is asked again.
 */
export class PeoplePull {
  private readonly options: Options;
  private readonly asked = new Set<string>();
  /** Many have no profile: that, too, is an answer. */
  private readonly answered = new Set<string>();
  private waiting: (() => void)[] = [];

  constructor(options: Options) {
    this.options = options;
  }

  /** True when somebody is asked for who wasn't before. */
  ask(keys: readonly string[]): boolean {
    const added = keys.filter((key) => !this.asked.has(key) && !this.answered.has(key));
    for (const key of added) this.asked.add(key);
    if (added.length > 0) this.request();
    return added.length > 0;
  }

  /** Asks also for those of whom the relay has told before. Resolves with its answer, or when it is away. */
  askAnew(keys: readonly string[]): Promise<void> {
    for (const key of keys) this.answered.delete(key);
    for (const key of keys) this.asked.add(key);
    if (keys.length === 0 || !this.request()) return Promise.resolve();
    return new Promise((resolve) => this.waiting.push(resolve));
  }

  /** The relay has just been connected. */
  resume(): void {
    if (this.asked.size > 0) this.request();
  }

  /** Whoever isn't among these may come back with another name: he is asked for again then. */
  forgetOthers(keys: ReadonlySet<string>): void {
    for (const key of this.answered) if (!keys.has(key)) this.answered.delete(key);
  }

  takeAnswer(): void {
    for (const key of this.asked) this.answered.add(key);
    this.asked.clear();
    this.options.relay.closeNamed(this.options.name);
    this.end();
  }

  /** Nobody waits for the answer any more. */
  end(): void {
    for (const go of this.waiting) go();
    this.waiting = [];
  }

  private request(): boolean {
    const { relay, name, kinds } = this.options;
    if (relay.getStatus() !== 'open') return false;
    relay.subscribeNamed(name, peopleFilters([...this.asked], kinds));
    return true;
  }
}
