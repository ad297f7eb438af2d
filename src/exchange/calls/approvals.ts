import type { ApprovalRequest, ApprovalSubject } from '../../approval/approval-request.ts';
import { createStore } from '../../core/store.ts';

/** Shows the user what will be signed, and gives his decision. */
export type Ask = (subject: ApprovalSubject & Pick<ApprovalRequest, 'origin'>) => Promise<boolean>;

/** One approval after the other, each on a sheet of its own. Whoever draws them follows the store. */
export function createApprovals() {
  const request = createStore<ApprovalRequest | null>(null);
  let isShown = false;

  const ask: Ask = (subject) =>
    new Promise((resolve) => {
      // Nobody would see the sheet.
      if (!isShown) return resolve(false);
      const onDecide = (isApproved: boolean) => {
        request.set(null);
        resolve(isApproved);
      };
      request.set({ ...subject, onDecide });
    });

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
