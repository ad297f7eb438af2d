/*
 * Keeps the switches for advanced features in a saved store. Both reading a saved value and
 * setting a flag go through `flagsWhere`, which builds a complete record, and both force every
 * flag to off while `enabled` is off.
 */
import { isRecord } from './parse.ts';
import { createSavedStore } from './saved-store.ts';

const FLAGS = [
  'enabled',
  'devHosts',
  'chat',
  'social',
  'marketplace',
  'redpacket',
  'groups',
] as const;

export type AdvancedFlag = (typeof FLAGS)[number];
/** Which advanced features the user has switched on. While `enabled` is off, all others count as off. */
export type AdvancedFlags = Readonly<Record<AdvancedFlag, boolean>>;

export const advancedFlags = createSavedStore(
  flagsWhere(() => false),
  (saved) =>
    isRecord(saved) ? flagsWhere((flag) => saved.enabled === true && saved[flag] === true) : null,
);

export function setAdvancedFlag(name: AdvancedFlag, isOn: boolean): void {
  const now = advancedFlags.get();
  const isEnabled = name === 'enabled' ? isOn : now.enabled;
  // Switching `enabled` off clears the others too, so they are still off when it is switched on
  // again. Setting `chat` while `enabled` is off changes nothing, and nothing is saved.
  const next = flagsWhere((flag) => isEnabled && (flag === name ? isOn : now[flag]));
  if (FLAGS.some((flag) => next[flag] !== now[flag])) advancedFlags.set(next);
}

function flagsWhere(isOn: (flag: AdvancedFlag) => boolean): AdvancedFlags {
  return Object.fromEntries(FLAGS.map((flag) => [flag, isOn(flag)])) as AdvancedFlags;
}
