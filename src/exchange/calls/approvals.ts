import type { ApprovalRequest, ApprovalSubject } from '../../approval/approval-request.ts';
import { pause } from '../../core/pace.ts';
import { createStore } from '../../core/store.ts';

/** Shows the user what will be signed, and gives his decision. */
export type Ask = (subject: ApprovalSubject & Pick<ApprovalRequest, 'origin'>) => Promise<boolean>;

/** The second tap of a double tap must not decide about the next sheet. */
const DOUBLE_TAP_MS = 400;

/** One approval after the other, each on a sheet of its own. Whoever draws them follows the store. */
export function createApprovals() {
  const request = createStore<ApprovalRequest | null>(null);
  let isShown = false;
  let lastDecision = Promise.resolve();

  const ask: Ask = async (subject) => {
    await lastDecision;
    // Nobody would see the sheet.
    if (!isShown) return false;
    return new Promise((resolve) => {
      const onDecide = (isApproved: boolean) => {
        lastDecision = pause(DOUBLE_TAP_MS);
        request.set(null);
        resolve(isApproved);
      };
      request.set({ ...subject, onDecide });
    });
  };

  return {
    get: request.get,
    subscribe: request.subscribe,
    ask,
    /** The sheets are on the screen until the returned function is called, which rejects an open one. */
    show(): () => void {
      isShown = true;
      return () => {
        isShown = false;
        request.get()?.onDecide(false, 'soft');
      };
    },
  };
}
