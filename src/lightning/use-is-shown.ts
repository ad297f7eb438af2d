import { type RefObject, useEffect, useRef } from 'react';

/** False once the sheet is closed: what still comes then has to be told in another way. */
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
