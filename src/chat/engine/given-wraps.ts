import { getKnownSeconds, isSecondKnown, markSecond } from '../inbox.ts';

/** So many wraps of a relay may wait before it is asked for more. */
const ROOM = 100;

/**
 * What one relay has given: which of its wraps wait to be opened, and for which seconds it needn't be asked again, as
 * it has given every wrap that is dated in them. On the disk a second counts only once all of these were dealt with;
 * until then it counts as long as the app runs. One relay's seconds say nothing about another: a stranger could date a
 * wrap like a message that waits there.
 */
export class GivenWraps {
  private readonly url: string;
  /** By second: how many wraps wait. */
  private readonly waiting = new Map<number, number>();
  private readonly unsaved = new Set<number>();
  private takeRoom: () => void = () => {};
  waitingCount = 0;

  constructor(url: string) {
    this.url = url;
  }

  /** In order. */
  listSeconds(): readonly number[] {
    return [...getKnownSeconds(this.url), ...this.unsaved].sort((a, b) => a - b);
  }

  addSeconds(seconds: Iterable<number>): void {
    for (const second of seconds) {
      if (this.waiting.has(second)) this.unsaved.add(second);
      else markSecond(this.url, second, true);
    }
  }

  /** A wrap of this second waits to be opened. */
  hold(second: number): void {
    this.waitingCount += 1;
    this.waiting.set(second, (this.waiting.get(second) ?? 0) + 1);
    if (!isSecondKnown(this.url, second)) return;
    markSecond(this.url, second, false);
    this.unsaved.add(second);
  }

  /** The wrap was dealt with, or has to come again. */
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
