/** How long relays have to tell what the user himself published. */
const LIMIT_MS = 10_000;
/** How long the others have once one of them has told it. */
const OTHERS_LIMIT_MS = 3000;

/**
 * Whether relays are still being asked what the user himself has published. Until that is over, nobody builds on the
 * list and the profile that the phone holds, or a new phone would replace the old ones by next to nothing.
 */
export class OwnPast {
  private readonly asked = new Set<string>();
  private timer: ReturnType<typeof setTimeout> | undefined;
  private waiting: (() => void)[] = [];

  /** This relay is asked from now on, perhaps once more. */
  begin(url: string): void {
    this.asked.add(url);
    this.limit(LIMIT_MS);
  }

  /** The relay has told it, or is gone. */
  takeEnd(url: string, hasTold: boolean): void {
    if (!this.asked.delete(url)) return;
    if (this.asked.size === 0) this.end();
    else if (hasTold) this.limit(OTHERS_LIMIT_MS);
  }

  end(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.asked.clear();
    const waiting = this.waiting;
    this.waiting = [];
    for (const go of waiting) go();
  }

  /** At once when nobody is being asked. */
  whenOver(go: () => void): void {
    if (this.timer === undefined) go();
    else this.waiting.push(go);
  }

  private limit(limitMs: number): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.end(), limitMs);
  }
}
