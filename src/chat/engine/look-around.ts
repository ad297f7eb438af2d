import { msSince } from '../../core/ms-since.ts';
import type { RelayInbox } from './relay-inbox.ts';

/** A relay that says nothing for that long holds the others up no longer. */
const PATIENCE_MS = 15_000;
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
  private forgedAt = Number.NEGATIVE_INFINITY;

  constructor(getInboxes: () => readonly RelayInbox[]) {
    this.getInboxes = getInboxes;
  }

  readonly plan = (): void => {
    const live = this.getInboxes().filter(({ isLive }) => isLive);
    // What came while one of them was away came through another.
    const complete = live.filter(({ isComplete }) => isComplete);
    const hasEnough = complete.length >= ENOUGH;
    if (hasEnough) for (const inbox of live) inbox.isComplete = true;
    const { current } = this;
    const isBusy = current?.isLooking && msSince(current.movedAt) < PATIENCE_MS;
    const isDue = (inbox: RelayInbox) => inbox.isOwed || inbox.isOverdue();
    const next = live.find(
      (inbox) => !inbox.isLooking && (isDue(inbox) || !(hasEnough || inbox.hasTried)),
    );
    clearTimeout(this.timer);
    if (!next) return;
    this.timer = setTimeout(this.plan, PATIENCE_MS);
    if (isBusy) return;
    this.current = next;
    next.look(complete.length > 0 && !isDue(next));
  };

  /** The others may have what one relay only pretended to have. */
  takeForged(by: RelayInbox): void {
    if (msSince(this.forgedAt) < FORGED_PAUSE_MS) return;
    this.forgedAt = Date.now();
    for (const inbox of this.getInboxes()) if (inbox !== by) inbox.owe();
  }

  stop(): void {
    clearTimeout(this.timer);
  }
}
