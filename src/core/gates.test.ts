/*
 * Checks which features are open, given the user's advanced flags and the gates of the server.
 * Both live in stores that all tests of the module share, so they are reset before each test. The
 * tests change one or both stores, then compare the names of the flags or gates that are on, and
 * count how often listeners were called.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type AdvancedFlag, advancedFlags, setAdvancedFlag } from './advanced-flags.ts';
import {
  applyServerGates,
  type FeatureGate,
  gateDarkened,
  gateOpen,
  subscribeGates,
} from './gates.ts';

/**
 * The expected texts below list the open gates in this order.
 */
const GATES: readonly FeatureGate[] = [
  'advanced',
  'devHosts',
  'chat',
  'social',
  'marketplace',
  'redpacket',
  'groups',
];
const flagsOn = () =>
  Object.entries(advancedFlags.get())
    .filter(([, isOn]) => isOn)
    .map(([name]) => name)
    .join(' ');
const open = () => GATES.filter(gateOpen).join(' ');

beforeEach(() => {
  // An empty object switches all flags off. Null would not do, as it leaves the flags as they
  // were.
  advancedFlags.load('{}');
  applyServerGates(null);
});

// The last number counts the notices. Setting devHosts a second time changes nothing and gives
// none; leaving the mode clears three flags with a single notice.
test.each<[string, [AdvancedFlag, boolean][], string, number]>([
  ['nothing goes on outside the advanced mode', [['redpacket', true]], '', 0],
  [
    'flags go on one by one',
    [
      ['enabled', true],
      ['devHosts', true],
      ['devHosts', true],
    ],
    'enabled devHosts',
    2,
  ],
  [
    'leaving the mode switches all off at once',
    [
      ['enabled', true],
      ['devHosts', true],
      ['redpacket', true],
      ['enabled', false],
    ],
    '',
    4,
  ],
])('advanced flags: %s', (_, changes, on, notices) => {
  const listener = vi.fn();
  const unsubscribe = advancedFlags.subscribe(listener);
  for (const [name, isOn] of changes) setAdvancedFlag(name, isOn);
  unsubscribe();
  expect(flagsOn()).toBe(on);
  expect(listener).toHaveBeenCalledTimes(notices);
});

// Only a plain true switches a flag on, so the 1 doesn't count, and groups goes off because the
// text lacks it. A text that holds no object keeps the flags from before.
test.each([
  ['{"enabled":true,"chat":true,"redpacket":1,"more":true}', 'enabled chat', 1],
  ['{"enabled":false,"redpacket":true}', '', 1],
  ['{"enabled":', 'enabled groups', 0],
  ['null', 'enabled groups', 0],
  [null, 'enabled groups', 0],
])('advanced flags read from %s', (text, on, notices) => {
  setAdvancedFlag('enabled', true);
  setAdvancedFlag('groups', true);
  const listener = vi.fn();
  const unsubscribe = advancedFlags.subscribe(listener);
  advancedFlags.load(text);
  unsubscribe();
  expect(flagsOn()).toBe(on);
  expect(listener).toHaveBeenCalledTimes(notices);
});

test('all seven flags are stored in a fixed order', () => {
  setAdvancedFlag('enabled', true);
  expect(advancedFlags.toText()).toBe(
    '{"enabled":true,"devHosts":false,"chat":false,"social":false,"marketplace":false,"redpacket":false,"groups":false}',
  );
});

test.each<[string, AdvancedFlag[], unknown, string]>([
  ['at the start', [], undefined, 'chat social marketplace groups'],
  [
    'darkened: only a plain false under a known name counts',
    [],
    { chat: false, social: true, groups: 0, marketplace: null, other: false },
    'social marketplace groups',
  ],
  [
    'switched on by the user',
    ['enabled', 'devHosts', 'redpacket'],
    {},
    'advanced devHosts chat social marketplace redpacket groups',
  ],
  [
    'the server switches nothing on, and the advanced mode not off',
    ['enabled', 'redpacket'],
    { advanced: false, redpacket: false, devHosts: true },
    'advanced chat social marketplace groups',
  ],
])('open gates %s', (_, flags, gates, expected) => {
  for (const flag of flags) setAdvancedFlag(flag, true);
  applyServerGates(gates);
  expect(open()).toBe(expected);
  expect(gateDarkened('advanced')).toBe(false);
  // Every plain object inherits a property with this name, so a bare lookup by name could take it
  // for an open gate.
  expect(gateOpen('constructor' as FeatureGate)).toBe(false);

  // A value that is no object clears the server's list, so chat is open again even in the case
  // that darkened it.
  applyServerGates('no gates');
  expect(gateOpen('chat')).toBe(true);
});

test('listeners are called for changed flags and changed server gates, but not for unchanged ones', () => {
  const listener = vi.fn();
  const unsubscribe = subscribeGates(listener);
  applyServerGates({ chat: false });
  applyServerGates({ chat: false, social: true });
  setAdvancedFlag('enabled', true);
  expect(listener).toHaveBeenCalledTimes(2);
  unsubscribe();
  // Both stores change here, which shows that the one call has ended both subscriptions.
  applyServerGates({});
  setAdvancedFlag('enabled', false);
  expect(listener).toHaveBeenCalledTimes(2);
});
