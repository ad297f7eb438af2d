import { useEffect } from 'react';
import { addBackHandler } from '../platform/back.ts';

/** Makes the back button return from a review to its form. */
export function useBack({ leaveReview }: { readonly leaveReview: () => boolean }): void {
  useEffect(() => addBackHandler(leaveReview), [leaveReview]);
}
