import { en } from '../core/text.ts';
import { t } from './translate.ts';

const STATES: Readonly<Record<string, string>> = en({
  idle: 'idle',
  connecting: 'connecting',
  open: 'open',
  closed: 'closed',
  dead: 'dead',
});

/** Translates lines such as "relay.example: open" and "+2 open" and joins them into one line. */
export const describeRelays = (lines: readonly string[]): string =>
  lines.map((line) => line.replace(/\w+$/, (state) => t(STATES[state] ?? state))).join(' · ');
