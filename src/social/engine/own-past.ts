/** How long relays have to tell what the user himself published. */
const LIMIT_MS = 10_000;

/**
 * Whether relays are still being asked what the user himself has published. Until that is over, nobody builds on the
 * list and the profile that the phone holds, or a new phone would replace the old ones by next to nothing.
 */
export class OwnPast {
  private timer: ReturnType<typeof setTimeout> | undefined;
  private waiting: (() => void)[] = [];

  /** Relays are asked from now on, perhaps once more. */
  begin(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.end(), LIMIT_MS);
  }

  /** A relay has told it, or none will. */
  end(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    const waiting = this.waiting;
    this.waiting = [];
    for (const go of waiting) go();
  }

  /** At once when nobody is being asked. */
  whenOver(go: () => void): void {
    if (this.timer === undefined) go();
    else this.waiting.push(go);
  }
}
