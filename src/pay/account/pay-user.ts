import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';

/** Who is signed in at the pay service. */
export type PayUser = {
  /** His e-mail address; null when it is nobody. */
  get(): string | null;
  /** Calls back after every sign-in and sign-out: who signs in again may have been refused before. */
  subscribe(listener: () => void): () => void;
};

/** Calls back when it is worth while to ask again for what has failed. */
export function onNewChance(listener: () => void): () => void {
  const ends = [
    subscribeAppState(() => void (getAppState() === 'active' && listener())),
    subscribeConnectivity(() => void (isOnline() && listener())),
  ];
  return () => {
    for (const end of ends) end();
  };
}
