import { useSyncExternalStore } from 'react';
import { createStore } from '../../../core/store.ts';

/** True if claimed transfers wait for the user's approval, and he hasn't opened their list since. */
const isApprovalDue = createStore(false);

export const setApprovalDue = isApprovalDue.set;
export const useIsApprovalDue = () =>
  useSyncExternalStore(isApprovalDue.subscribe, isApprovalDue.get);
