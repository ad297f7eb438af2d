import { getKnownSeconds, isSecondKnown, markSecond } from '../inbox.ts';

/** While this many gift wraps of a relay wait to be opened, it isn't asked for more. */
const ROOM = 100;

/**
 * Tracks the gift wraps of one relay: which ones wait to be opened, and for which seconds the relay has
 * sent everything, so that they needn't be requested again. A second is stored on the disk only once all of
 * its wraps were handled. Until then it is kept in memory. Each relay has its own list: otherwise a
 * stranger could publish a wrap on one relay with the date of a message on another, and so hide that
 * message.
 */
export class GivenWraps {
  private readonly url: string;
  /** By second: the number of waiting wraps. */
  private readonly waiting = new Map<number, number>();
  private readonly unsaved = new Set<number>();
  private takeRoom: () => void = () => {};
  waitingCount = 0;

  constructor(url: string) {
    this.url = url;
  }

  /** The known seconds, oldest first. */
  listSeconds(): readonly number[] {
    return [...getKnownSeconds(this.url), ...this.unsaved].sort((a, b) => a - b);
  }

  addSeconds(seconds: Iterable<number>): void {
    for (const second of seconds) {
      if (this.waiting.has(second)) this.unsaved.add(second);
      else markSecond(this.url, second, true);
    }
  }

  /** Records that a wrap with this date waits to be opened. */
  hold(second: number): void {
    this.waitingCount += 1;
    this.waiting.set(second, (this.waiting.get(second) ?? 0) + 1);
    if (!isSecondKnown(this.url, second)) return;
    markSecond(this.url, second, false);
    this.unsaved.add(second);
  }

  /** Records that the wrap was handled, or that it has to be requested again. */
  release(second: number, isDealtWith: boolean): void {
    this.waitingCount -= 1;
    const count = (this.waiting.get(second) ?? 0) - 1;
    if (count > 0) this.waiting.set(second, count);
    else this.waiting.delete(second);
    if (!isDealtWith) this.unsaved.delete(second);
    else if (count === 0 && this.unsaved.delete(second)) markSecond(this.url, second, true);
    if (this.waitingCount <= ROOM) this.takeRoom();
  }

  async whenRoom(): Promise<void> {
    if (this.waitingCount <= ROOM) return;
    await new Promise<void>((resolve) => {
      this.takeRoom = resolve;
    });
  }
}
