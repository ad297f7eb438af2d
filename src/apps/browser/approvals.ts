import type { ApprovalRequest, ApprovalSubject } from '../../approval/approval-request.ts';
import { pause } from '../../core/pace.ts';
import { createQueue } from '../../platform/one-by-one.ts';
import type { Sender } from '../../platform/web-view/frame.ts';

/** Shows the subject and gives the user's decision. */
export type Ask = (subject: ApprovalSubject) => Promise<boolean>;

/** A page chooses its own address: a long one would push the amount out of sight. */
const LONGEST_ORIGIN = 120;
/** The sheet swallows the back button: a page that asks for ever leaves the user a moment to go. */
const REST_MS = 2000;
/** A page gives up after 300 seconds. Who approves later pays, and is asked for the same again. */
const PATIENCE_MS = 290_000;

/**
 * Lets pages ask the user. What it gives runs a request once all before it have ended. What the user has
 * seen of one stays when its page goes; what he hasn't seen goes, too. `show` gets null when a sheet has
 * done its work.
 */
export function createApprovals(show: (request: ApprovalRequest | null) => void) {
  const queue = createQueue();
  let rest: Promise<unknown> = Promise.resolve();

  const ask = (subject: ApprovalSubject, url: string, patienceMs: number) =>
    new Promise<boolean>((resolve) => {
      const decide = (isApproved: boolean) => {
        clearTimeout(timer);
        show(null);
        if (!isApproved) rest = pause(REST_MS);
        resolve(isApproved);
      };
      const timer = setTimeout(decide, patienceMs, false);
      show({
        ...subject,
        isUnasked: true,
        origin: url.length > LONGEST_ORIGIN ? `${url.slice(0, LONGEST_ORIGIN)}…` : url,
        onDecide: decide,
      });
    });

  return function inTurn<T>(sender: Sender, run: (ask: Ask) => Promise<T>): Promise<T> {
    const endMs = Date.now() + PATIENCE_MS;
    let isSeen = false;
    const expectPage = () => {
      const isWaiting = Date.now() < endMs && (isSeen || sender.isOpen());
      if (!isWaiting) throw new Error('The page has gone');
    };
    return queue(async () => {
      expectPage();
      return run(async (subject) => {
        await rest;
        expectPage();
        isSeen = true;
        return ask(subject, sender.url, endMs - Date.now());
      });
    });
  };
}
