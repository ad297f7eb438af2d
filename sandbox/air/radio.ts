export type BluetoothPermission = 'advertise' | 'scan' | 'connect';

/** The Bluetooth of a simulated phone. Tests change it as they need. */
export type Radio = {
  /** False for a phone without Bluetooth LE. */
  isSupported: boolean;
  isOn: boolean;
  readonly granted: Set<BluetoothPermission>;
  /** The permissions that the user refuses when the phone asks for them. */
  readonly refused: Set<BluetoothPermission>;
  /** The phone's position on a line. Phones at a distance of at most 1 reach each other. */
  place: number;
  /** The phone neither receives nor answers anything. */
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

/** Asks the user for the missing permissions. */
export function askFor({ granted, refused }: Radio, names: readonly BluetoothPermission[]) {
  for (const name of names) if (!refused.has(name)) granted.add(name);
  return { isGranted: names.every((name) => granted.has(name)) };
}

/** The reason why the phone can't scan or advertise now; null if it can. */
export function findRefusal(radio: Radio, needed: BluetoothPermission): string | null {
  if (!radio.isSupported) return 'not_supported';
  if (!radio.granted.has(needed) || !radio.granted.has('connect')) return 'no_permission';
  return radio.isOn ? null : 'bluetooth_off';
}
