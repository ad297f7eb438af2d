import { type RefObject, useEffect, useRef } from 'react';

/** False once the sheet is closed. Later results must then be shown in another way, such as a toast. */
export function useIsShown(): Readonly<RefObject<boolean>> {
  const isShown = useRef(true);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  return isShown;
}
