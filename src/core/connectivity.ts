import { onNetworkLoss } from '../platform/network.ts';
import { createStore } from './store.ts';

/** The state of the network, judged by the results of the app's own requests. */
type ConnectivityState = {
  readonly online: boolean;
  readonly consecutiveSweepFailures: number;
  /** How often the network has come back. */
  readonly reconnects: number;
  /** The time in ms of the last change of `online`. 0 before the first change. */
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
/** Listeners are called only when the app goes online or offline. */
export const subscribeConnectivity = online.subscribe;
export const getConnectivityState = (): ConnectivityState => state;

/** The HTTP layer calls this when a host has given a usable answer. */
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
/**
 * Listeners are called when a service is silent. They test other services to see whether the network is
 * gone.
 */
export const subscribeSilence = silences.subscribe;

/** All hosts of one service are silent. The cause may be the service or the network. */
export const reportSilence = (): void => silences.set(silences.get() + 1);
// While the app is idle, it makes too few requests to notice a lost network soon.
onNetworkLoss(reportSilence);

/**
 * The HTTP layer calls this when all hosts of a call have failed. A single host may be down, but several
 * are hardly down at the same time.
 */
export function recordSweepFailure(hostCount: number, wasAnswered: boolean): void {
  if (hostCount < 2 || wasAnswered) return;
  state = { ...state, consecutiveSweepFailures: state.consecutiveSweepFailures + 1 };
  if (!state.online || state.consecutiveSweepFailures < SWEEPS_TO_OFFLINE) return;
  state = { ...state, online: false, lastChangeAt: Date.now() };
  online.set(false);
}
