/** A filter as NIP-01 defines it. The client passes it on unread. */
export type RelayFilter = {
  readonly ids?: readonly string[];
  readonly kinds?: readonly number[];
  readonly authors?: readonly string[];
  readonly since?: number;
  readonly until?: number;
  readonly limit?: number;
  readonly [tag: `#${string}`]: readonly string[];
};

const LONGEST_PAUSE_MS = 60_000;

/** The exponential backoff before the next attempt. */
export const pauseAfter = (failures: number): number =>
  Math.min(LONGEST_PAUSE_MS, 1000 * 2 ** Math.min(failures, 6));

/** A subscription that the relay closed: how often recently, and the timer for the next request. */
type Closed = {
  readonly count: number;
  readonly at: number;
  readonly timer: ReturnType<typeof setTimeout>;
};

/** The subscriptions of a relay client. They stay while sockets come and go. */
export class RelaySubscriptions {
  readonly mainId = `dadu-${drawText(8)}`;
  private readonly send: (id: string, filters: readonly RelayFilter[]) => void;
  private readonly filters = new Map<string, readonly RelayFilter[]>();
  private readonly closed = new Map<string, Closed>();

  /** `send` requests a subscription from the relay, if a socket is open. */
  constructor(send: (id: string, filters: readonly RelayFilter[]) => void) {
    this.send = send;
  }

  idOf(name: string): string {
    return `${this.mainId}-${name}`;
  }

  /** Replaces the subscription with this id, if there is one. */
  set(id: string, filters: readonly RelayFilter[]): void {
    this.filters.set(id, filters);
    this.request(id);
  }

  /** False if there is no such subscription. */
  delete(id: string): boolean {
    this.stopRetry(id);
    return this.filters.delete(id);
  }

  /** Requests the main subscription first. */
  requestAll(): void {
    for (const id of new Set([this.mainId, ...this.filters.keys()])) this.request(id);
  }

  /** Requests a closed subscription again, with exponential backoff if the relay keeps closing it. */
  retry(id: string): void {
    if (!this.filters.has(id)) return;
    const before = this.closed.get(id);
    clearTimeout(before?.timer);
    const now = Date.now();
    const count = before && now - before.at < 2 * LONGEST_PAUSE_MS ? before.count : 0;
    const timer = setTimeout(() => this.request(id), pauseAfter(count));
    this.closed.set(id, { count: count + 1, at: now, timer });
  }

  /** For a new socket, on which the relay hasn't closed anything yet. */
  stopRetries(): void {
    for (const id of this.closed.keys()) this.stopRetry(id);
  }

  private stopRetry(id: string): void {
    clearTimeout(this.closed.get(id)?.timer);
    this.closed.delete(id);
  }

  private request(id: string): void {
    const filters = this.filters.get(id);
    if (!filters) return;
    clearTimeout(this.closed.get(id)?.timer);
    this.send(id, filters);
  }
}

/** Only distinguishes this client's subscriptions from those of others, so `Math.random` is good enough. */
const drawText = (length: number): string =>
  Array.from({ length }, () => Math.floor(Math.random() * 36).toString(36)).join('');
