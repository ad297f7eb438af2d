import type { ApprovalRequest, ApprovalSubject } from '../../approval/approval-request.ts';
import { pause } from '../../core/pace.ts';
import { createStore } from '../../core/store.ts';

/** Shows an approval sheet. Resolves to true if the user approves. */
export type Ask = (subject: ApprovalSubject & Pick<ApprovalRequest, 'origin'>) => Promise<boolean>;

/** Time between two sheets. Otherwise the second tap of a double tap would decide about the next sheet. */
const DOUBLE_TAP_MS = 400;

/** Shows one approval sheet after the other. The component that renders them subscribes to this store. */
export function createAllowances() {
  const request = createStore<ApprovalRequest | null>(null);
  let isShown = false;
  let lastDecision = Promise.resolve();

  const ask: Ask = async (subject) => {
    await lastDecision;
    // The screen with the sheets is closed, so the user couldn't see this one.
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
    /**
     * Call this when the screen with the sheets opens. The returned function is for when it closes, and
     * rejects an open request.
     */
    show(): () => void {
      isShown = true;
      return () => {
        isShown = false;
        request.get()?.onDecide(false, 'soft');
      };
    },
  };
}
