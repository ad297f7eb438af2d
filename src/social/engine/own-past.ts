/** The time limit for relays to send the user's own events. */
const LIMIT_MS = 10_000;
/** The time limit for the other relays after the first one has sent the user's own events. */
const OTHERS_LIMIT_MS = 3000;

/**
 * Tells whether relays are still being asked for the user's own events. Until they have answered, his
 * follow list and profile must not be changed: a new phone would replace the published ones by nearly empty
 * ones.
 */
export class OwnPast {
  private readonly asked = new Set<string>();
  private timer: ReturnType<typeof setTimeout> | undefined;
  private waiting: (() => void)[] = [];

  /** A relay is asked for the user's events, perhaps again. */
  begin(url: string): void {
    this.asked.add(url);
    this.limit(LIMIT_MS);
  }

  /** The relay has sent the user's events, or its connection is closed. */
  takeEnd(url: string, hasTold: boolean): void {
    if (!this.asked.delete(url)) return;
    if (this.asked.size === 0) this.end();
    else if (hasTold) this.limit(OTHERS_LIMIT_MS);
  }

  isAsking(): boolean {
    return this.timer !== undefined;
  }

  end(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.asked.clear();
    const waiting = this.waiting;
    this.waiting = [];
    for (const go of waiting) go();
  }

  /** Calls back once no relay is being asked any more, perhaps at once. */
  whenOver(go: () => void): void {
    if (this.isAsking()) this.waiting.push(go);
    else go();
  }

  private limit(limitMs: number): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.end(), limitMs);
  }
}
