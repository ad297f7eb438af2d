import { onNetworkLoss } from '../platform/network.ts';
import { createStore } from './store.ts';

/** What the outcome of the app's own requests tells about the network. */
export type ConnectivityState = {
  readonly online: boolean;
  readonly consecutiveSweepFailures: number;
  /** Returns to online so far. */
  readonly reconnects: number;
  /** When `online` changed last, in ms; 0 before the first change. */
  readonly lastChangeAt: number;
};

const SWEEPS_TO_OFFLINE = 2;

const online = createStore(true);
let state: ConnectivityState = {
  online: true,
  consecutiveSweepFailures: 0,
  reconnects: 0,
  lastChangeAt: 0,
};

export const isOnline = online.get;
/** Listeners hear only of changes between online and offline. */
export const subscribeConnectivity = online.subscribe;
export const getConnectivityState = (): ConnectivityState => state;

/** For the HTTP layer: a host gave a usable answer. */
export function recordNetSuccess(): void {
  if (state.online) {
    if (state.consecutiveSweepFailures > 0) state = { ...state, consecutiveSweepFailures: 0 };
    return;
  }
  state = {
    online: true,
    consecutiveSweepFailures: 0,
    reconnects: state.reconnects + 1,
    lastChangeAt: Date.now(),
  };
  online.set(true);
}

const silences = createStore(0);
/** Hears when a service is silent, and somebody should ask others whether there is a network at all. */
export const subscribeSilence = silences.subscribe;

/** All hosts of one service are silent, which may be that service's own trouble. */
export const reportSilence = (): void => silences.set(silences.get() + 1);
// An app at rest sends too few requests to notice by itself.
onNetworkLoss(reportSilence);

/** For the HTTP layer: a call ran out of hosts. One silent host may be down by itself; two hardly are. */
export function recordSweepFailure(hostCount: number, wasAnswered: boolean): void {
  if (hostCount < 2 || wasAnswered) return;
  state = { ...state, consecutiveSweepFailures: state.consecutiveSweepFailures + 1 };
  if (!state.online || state.consecutiveSweepFailures < SWEEPS_TO_OFFLINE) return;
  state = { ...state, online: false, lastChangeAt: Date.now() };
  online.set(false);
}
