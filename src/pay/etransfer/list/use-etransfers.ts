/*
 * Joins the list's rows, claims and receiving settings into one hook and keeps them fresh with a
 * timer. A refresh polls the claims while it loads the rows and then the settings. A change
 * reported by the claims reloads the rows alone. The signal from `useLifetime` goes to all three
 * parts.
 */
import { useEffect, useRef, useState } from 'react';
import { getAppState } from '../../../platform/app-state.ts';
import { useLifetime } from '../use-lifetime.ts';
import { useListShown } from '../use-shown.ts';
import { useClaims } from './use-claims.ts';
import { useReceiving } from './use-receiving.ts';
import { useRows } from './use-rows.ts';

const EVERY_MS = 20_000;

/** All data of the transfer list, updated every 20 seconds. */
export function useEtransfers(address: string) {
  useListShown();
  const signal = useLifetime();
  const [isBusy, setIsBusy] = useState(false);
  const [isPulled, setIsPulled] = useState(false);
  const transfers = useRows(signal);
  const receiving = useReceiving(signal);
  const { isRunning, ...claims } = useClaims({
    address,
    signal,
    onChange: () => void transfers.load(),
  });

  async function refresh(): Promise<void> {
    setIsBusy(true);
    await Promise.all([claims.poll(), transfers.load().then(receiving.load)]);
    setIsBusy(false);
  }

  // The effect below keeps its first closure, so the timer reads the current `refresh` and
  // `isBusy` through this ref.
  const latest = useRef({ refresh, isBusy });
  latest.current = { refresh, isBusy };
  useEffect(() => {
    void latest.current.refresh();
    const timer = setInterval(() => {
      // A tick during a refresh or a claim run is dropped, not queued; the next chance comes 20
      // seconds later.
      const isIdle = !latest.current.isBusy && !isRunning.current;
      if (isIdle && getAppState() === 'active') void latest.current.refresh();
    }, EVERY_MS);
    return () => clearInterval(timer);
  }, [isRunning]);

  /** A pull by the user shows the refresh indicator. The update every 20 seconds doesn't. */
  async function pull(): Promise<void> {
    setIsPulled(true);
    await refresh();
    setIsPulled(false);
  }

  return { transfers, claims, receiving, isBusy, isPulled, pull };
}
