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
/** Who asks for more at once wants to wear the user out, or to fill the phone's memory. */
const MOST_REQUESTS = 10;
/** A page gives up after 300 seconds. Who approves later pays, and is asked for the same again. */
const PATIENCE_MS = 290_000;

/**
 * Lets pages ask the user: one request at a time, in the order in which they came. When its page goes, a request that
 * he hasn't seen yet is dropped, and one that he has seen goes on. `show` gets null when a sheet has done its work.
 */
export function createApprovals(show: (request: ApprovalRequest | null) => void) {
  const queue = createQueue();
  let requestCount = 0;
  let restAfterReject: Promise<unknown> = Promise.resolve();

  const ask = (subject: ApprovalSubject, url: string, patienceMs: number) =>
    new Promise<boolean>((resolve) => {
      const decide = (isApproved: boolean) => {
        clearTimeout(timer);
        show(null);
        if (!isApproved) restAfterReject = pause(REST_MS);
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

  /** Runs the request of a page, which may ask several times, once all before it have ended. */
  return async function inTurn<T>(sender: Sender, run: (ask: Ask) => Promise<T>): Promise<T> {
    if (requestCount >= MOST_REQUESTS) throw new Error('Too many requests at once');
    requestCount += 1;
    const endMs = Date.now() + PATIENCE_MS;
    let isSeen = false;
    const expectPage = () => {
      const isWaiting = Date.now() < endMs && (isSeen || sender.isOpen());
      if (!isWaiting) throw new Error('The page has gone');
    };
    return queue(async () => {
      expectPage();
      return run(async (subject) => {
        await restAfterReject;
        expectPage();
        isSeen = true;
        return ask(subject, sender.url, endMs - Date.now());
      });
    }).finally(() => {
      requestCount -= 1;
    });
  };
}
