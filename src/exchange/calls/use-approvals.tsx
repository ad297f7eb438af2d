import { useEffect, useState, useSyncExternalStore } from 'react';
import { SignSheet } from '../../approval/SignSheet.tsx';
import { createAllowances } from './approvals.ts';

/**
 * `ask` opens an approval sheet. The screen must render `sheet`. Leaving the screen rejects an open
 * request.
 */
export function useApprovals() {
  const [approvals] = useState(createAllowances);
  useEffect(() => approvals.show(), [approvals]);
  const request = useSyncExternalStore(approvals.subscribe, approvals.get);
  return { ask: approvals.ask, sheet: request && <SignSheet req={request} /> };
}
