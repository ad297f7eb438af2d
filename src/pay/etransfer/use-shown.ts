import { useEffect } from 'react';
import { setApprovalDue } from './release/approval-due.ts';

let shown = 0;

/** For the list of transfers: while it is shown, it pays by itself what was claimed. */
export function useListShown(): void {
  useEffect(() => {
    shown += 1;
    setApprovalDue(false);
    return () => {
      shown -= 1;
    };
  }, []);
}

export const isListShown = (): boolean => shown > 0;
