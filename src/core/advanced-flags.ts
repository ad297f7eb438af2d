import { isRecord, parseJson } from './parse.ts';
import { createStore } from './store.ts';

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
/** What the user switched on in the advanced mode. Without `enabled` nothing else is on. */
export type AdvancedFlags = Readonly<Record<AdvancedFlag, boolean>>;

const flags = createStore(flagsWhere(() => false));

export const getAdvanced = flags.get;
export const subscribeAdvanced = flags.subscribe;

export function setAdvancedFlag(name: AdvancedFlag, isOn: boolean): void {
  const now = getAdvanced();
  const isEnabled = name === 'enabled' ? isOn : now.enabled;
  const next = flagsWhere((flag) => isEnabled && (flag === name ? isOn : now[flag]));
  if (FLAGS.some((flag) => next[flag] !== now[flag])) flags.set(next);
}

/** Notifies also when nothing changed, so that the stored text takes on the form it has here. */
export function hydrateAdvanced(text: string | null): void {
  const saved = parseJson(text);
  if (!isRecord(saved)) return;
  flags.set(flagsWhere((flag) => saved.enabled === true && saved[flag] === true));
}

export const advancedJson = (): string => JSON.stringify(getAdvanced());

function flagsWhere(isOn: (flag: AdvancedFlag) => boolean): AdvancedFlags {
  return Object.fromEntries(FLAGS.map((flag) => [flag, isOn(flag)])) as AdvancedFlags;
}
