import type { ApprovalRequest, ApprovalSubject } from '../../approval/approval-request.ts';
import { pause } from '../../core/pace.ts';
import { createQueue } from '../../platform/one-by-one.ts';
import type { Sender } from '../../platform/web-view/frame.ts';

/** Shows an approval sheet and resolves with the user's decision. */
export type Ask = (subject: ApprovalSubject) => Promise<boolean>;

/** Limits the length of a page's address, which could otherwise push the amount off the screen. */
const LONGEST_ORIGIN = 120;
/**
 * The pause after a rejected sheet. A sheet blocks the back button, so a page that asks again and again
 * could otherwise trap the user.
 */
const REST_MS = 2000;
/** The limit of waiting requests. More would only wear the user out or fill the memory. */
const MOST_REQUESTS = 10;
/**
 * Pages give up after 300 s. A later approval would still pay, and the page would then ask again for the
 * same payment.
 */
const PATIENCE_MS = 290_000;

/**
 * Queues the requests of pages, so that the user sees one at a time. When a page closes, its requests that
 * are still waiting are dropped, but the one on the screen stays. `show` is called with null when a sheet
 * can close.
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

  /** Runs a page's request after all earlier ones have ended. One request can show several sheets. */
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
