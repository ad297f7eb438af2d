import type { RelayClient } from '../../core/nostr/relay-client.ts';
import { peopleFilters } from './filters.ts';

type Options = {
  /** The subscription's. */
  readonly name: string;
  readonly kinds: readonly number[];
  readonly getRelays: () => readonly RelayClient[];
};

const LIMIT_MS = 10_000;

/** Asks what people have published about themselves. Until the answer is there, others can join the question. */
export class PeoplePull {
  private readonly options: Options;
  private readonly keys = new Set<string>();
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(options: Options) {
    this.options = options;
  }

  ask(keys: readonly string[]): void {
    for (const key of keys) this.keys.add(key);
    if (this.keys.size === 0) return;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.end(), LIMIT_MS);
    const { name, kinds, getRelays } = this.options;
    const filters = peopleFilters([...this.keys], kinds);
    for (const relay of getRelays()) relay.subscribeNamed(name, filters);
  }

  end(): void {
    clearTimeout(this.timer);
    this.keys.clear();
    for (const relay of this.options.getRelays()) relay.closeNamed(this.options.name);
  }
}
