import { useSyncExternalStore } from 'react';
import { type AdvancedFlag, advancedFlags } from './advanced-flags.ts';
import { isRecord } from './parse.ts';
import { createStore } from './store.ts';

export type FeatureGate = 'advanced' | Exclude<AdvancedFlag, 'enabled'>;

/** Features that every user has unless the server switches them off. */
export const PERMANENT_GATES = ['chat', 'marketplace', 'groups', 'social'] as const;

const GATES: readonly FeatureGate[] = ['advanced', 'devHosts', 'redpacket', ...PERMANENT_GATES];

/** The features that the server has switched off. The server can't switch a feature on. */
const darkened = createStore<readonly FeatureGate[]>([]);

/** Applies the `gates` field of an apps manifest. Without this field all features are on again. */
export function applyServerGates(gates: unknown): void {
  const next = isRecord(gates) ? GATES.filter((gate) => gates[gate] === false) : [];
  if (next.join() !== darkened.get().join()) darkened.set(next);
}

/** Whether the server has switched this feature off. It can't switch off the advanced mode. */
export const gateDarkened = (gate: FeatureGate): boolean =>
  gate !== 'advanced' && darkened.get().includes(gate);

export function gateOpen(gate: FeatureGate): boolean {
  if (gateDarkened(gate)) return false;
  if (PERMANENT_GATES.some((permanent) => permanent === gate)) return true;
  const flags = advancedFlags.get();
  if (gate === 'advanced') return flags.enabled;
  return (gate === 'devHosts' || gate === 'redpacket') && flags.enabled && flags[gate];
}

/** Calls back when the user's flags or the server's gates change. */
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
