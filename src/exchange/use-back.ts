import { useEffect, useRef } from 'react';
import { addBackHandler, type BackHandler } from '../platform/back.ts';

/** Handles the phone's back button while the component is shown. */
export function useBack(handler: BackHandler): void {
  const latest = useRef(handler);
  latest.current = handler;
  // Added only once. An open sheet adds its handler later, and the latest handler is asked first.
  useEffect(() => addBackHandler(() => latest.current()), []);
}
