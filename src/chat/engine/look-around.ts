import { msSince } from '../../core/ms-since.ts';
import type { RelayInbox } from './relay-inbox.ts';

/** A relay that says nothing for that long holds the others up no longer. */
const PATIENCE_MS = 15_000;
/** So long the first one there waits for another that may give the same for less. */
const HEAD_START_MS = 2000;
/** What a relay says is false may be so on purpose, to have the others asked without end. */
const FORGED_PAUSE_MS = 600_000;

/** One relay alone may have refused or lost a message. */
const ENOUGH = 2;

/**
 * Decides which relays are looked through for what came while the phone was away. One of them is enough, if another
 * one lists nothing else, as long as they stand, and all have their turn every few hours. They are read one after the
 * other, so that each message is loaded once.
 */
export class LookAround {
  private readonly getInboxes: () => readonly RelayInbox[];
  private current: RelayInbox | null = null;
  private timer: ReturnType<typeof setTimeout> | undefined;
  /** Since when some relay is there, in ms. */
  private liveSince: number | null = null;
  private forgedAt = Number.NEGATIVE_INFINITY;

  constructor(getInboxes: () => readonly RelayInbox[]) {
    this.getInboxes = getInboxes;
  }

  /** Begins the next look, unless another one is under way, and sees after a while how things are. */
  readonly plan = (): void => {
    clearTimeout(this.timer);
    const live = this.getInboxes().filter(({ isLive }) => isLive);
    this.liveSince = live.length > 0 ? (this.liveSince ?? Date.now()) : null;
    const complete = live.filter(({ isComplete }) => isComplete);
    const hasEnough = complete.length >= ENOUGH;
    // What came while one of them was away came through another.
    if (hasEnough) for (const inbox of live) inbox.isComplete = true;

    const idle = live.filter(({ isLooking }) => !isLooking);
    const due = idle.find(
      (inbox) => inbox.isOwed || inbox.isOverdue() || !(hasEnough || inbox.hasTried),
    );
    // If none of them can list what it holds, one has to give all of it.
    const other = complete.length === 0 ? idle.find(({ hasTriedAll }) => !hasTriedAll) : undefined;
    if (due) this.begin(due, due.isOwed);
    else if (other && this.mayGetBetter(live)) this.timer = setTimeout(this.plan, HEAD_START_MS);
    else if (other) this.begin(other, true);
  };

  private begin(inbox: RelayInbox, readsAll: boolean): void {
    this.timer = setTimeout(this.plan, PATIENCE_MS);
    if (this.isBusy()) return;
    this.current = inbox;
    inbox.look(readsAll);
  }

  private isBusy(): boolean {
    const { current } = this;
    if (!current?.isLooking) return false;
    return current.waitsForRoom() || msSince(current.movedAt) < PATIENCE_MS;
  }

  /** A relay that is still being called may list what it holds. */
  private mayGetBetter(live: readonly RelayInbox[]): boolean {
    return live.length < this.getInboxes().length && msSince(this.liveSince ?? 0) < HEAD_START_MS;
  }

  /** The others may have what one relay only pretended to have. */
  takeForged(by: RelayInbox): void {
    if (msSince(this.forgedAt) < FORGED_PAUSE_MS) return;
    this.forgedAt = Date.now();
    for (const inbox of this.getInboxes()) if (inbox !== by) inbox.owe();
  }

  /** One of them didn't tell everything, and the others may have been taken for complete because of it. */
  startAnew(): void {
    for (const inbox of this.getInboxes()) {
      inbox.isComplete = false;
      inbox.hasTried = false;
    }
  }

  stop(): void {
    clearTimeout(this.timer);
  }
}
