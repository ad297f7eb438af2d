import { useEffect } from 'react';

let shown = 0;

/** For the screens of transfers: while one is shown, nothing is paid behind its back. */
export function useShown(): void {
  useEffect(() => {
    shown += 1;
    return () => {
      shown -= 1;
    };
  }, []);
}

export const isEtransferShown = (): boolean => shown > 0;
