export type BluetoothPermission = 'advertise' | 'scan' | 'connect';

/** A phone's Bluetooth. Tests set it as they need it. */
export type Radio = {
  /** Without it the phone knows no Bluetooth LE. */
  isSupported: boolean;
  isOn: boolean;
  readonly granted: Set<BluetoothPermission>;
  /** What its user refuses when asked. */
  readonly refused: Set<BluetoothPermission>;
  /** Where the phone is on a long road: it reaches those up to 1 away. */
  place: number;
  /** It neither hears nor answers the other phone. */
  isDeaf: boolean;
};

export const createRadio = (): Radio => ({
  isSupported: true,
  isOn: true,
  granted: new Set(['advertise', 'scan', 'connect']),
  refused: new Set(),
  place: 0,
  isDeaf: false,
});

/** Asks the user for what isn't granted yet. */
export function askFor({ granted, refused }: Radio, names: readonly BluetoothPermission[]) {
  for (const name of names) if (!refused.has(name)) granted.add(name);
  return { isGranted: names.every((name) => granted.has(name)) };
}

/** Why the phone can't do this now; null when it can. */
export function findRefusal(radio: Radio, needed: BluetoothPermission): string | null {
  if (!radio.isSupported) return 'not_supported';
  if (!radio.granted.has(needed) || !radio.granted.has('connect')) return 'no_permission';
  return radio.isOn ? null : 'bluetooth_off';
}
