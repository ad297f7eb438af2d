import { useSyncExternalStore } from 'react';
import { createStore } from '../../../core/store.ts';

/** Claimed transfers wait for the user's approval, and he hasn't been to their list since he was told. */
const isApprovalDue = createStore(false);

export const setApprovalDue = isApprovalDue.set;
export const useIsApprovalDue = () =>
  useSyncExternalStore(isApprovalDue.subscribe, isApprovalDue.get);
