import { useSyncExternalStore } from 'react';
import { type AdvancedFlag, advancedFlags } from './advanced-flags.ts';
import { isRecord } from './parse.ts';
import { createStore } from './store.ts';

export type FeatureGate = 'advanced' | Exclude<AdvancedFlag, 'enabled'>;

/** Open for everybody unless the server darkens them. */
export const PERMANENT_GATES = ['chat', 'marketplace', 'groups', 'social'] as const;

const GATES: readonly FeatureGate[] = ['advanced', 'devHosts', 'redpacket', ...PERMANENT_GATES];

/** What the server has switched off. It can switch nothing on. */
const darkened = createStore<readonly FeatureGate[]>([]);

/** Takes the `gates` of an apps manifest over; one without them lifts all darkening. */
export function applyServerGates(gates: unknown): void {
  const next = isRecord(gates) ? GATES.filter((gate) => gates[gate] === false) : [];
  if (next.join() !== darkened.get().join()) darkened.set(next);
}

/** The advanced mode is the user's alone. */
export const gateDarkened = (gate: FeatureGate): boolean =>
  gate !== 'advanced' && darkened.get().includes(gate);

export function gateOpen(gate: FeatureGate): boolean {
  if (gateDarkened(gate)) return false;
  if (PERMANENT_GATES.some((permanent) => permanent === gate)) return true;
  const flags = advancedFlags.get();
  if (gate === 'advanced') return flags.enabled;
  return (gate === 'devHosts' || gate === 'redpacket') && flags.enabled && flags[gate];
}

/** Follows the user's flags and the server's gates. */
export function subscribeGates(listener: () => void): () => void {
  const unsubscribeAdvanced = advancedFlags.subscribe(listener);
  const unsubscribeServer = darkened.subscribe(listener);
  return () => {
    unsubscribeAdvanced();
    unsubscribeServer();
  };
}

export const useGate = (gate: FeatureGate): boolean =>
  useSyncExternalStore(subscribeGates, () => gateOpen(gate));
