import { useEffect, useRef } from 'react';
import { addBackHandler, type BackHandler } from '../platform/back.ts';

/** Handles the phone's back button while the component is shown. */
export function useBack(handler: BackHandler): void {
  const latest = useRef(handler);
  latest.current = handler;
  // Added only once: a handler that comes later, such as that of an open sheet, is asked before this one.
  useEffect(() => addBackHandler(() => latest.current()), []);
}
