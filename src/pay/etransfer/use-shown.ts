import { useEffect } from 'react';
import { setApprovalDue } from './release/approval-due.ts';

let shown = 0;

/** Marks the list of transfers as shown. It pays claims itself, so the background task pauses meanwhile. */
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
