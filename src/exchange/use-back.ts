import { useEffect } from 'react';
import { addBackHandler } from '../platform/back.ts';

/** While a review shows, the back button leads to its form. */
export function useBack({ leaveReview }: { readonly leaveReview: () => boolean }): void {
  useEffect(() => addBackHandler(leaveReview), [leaveReview]);
}
