import { nearby, requestBluetooth } from '../../platform/nearby/nearby.ts';

const readState = async () => nearby?.getState().catch(() => null);

/** True if this phone can exchange payments with phones nearby right now. */
export async function nearbySupported(): Promise<boolean> {
  const state = await readState();
  return !!state && state.supported && state.available && state.permsGranted;
}

/** True if the phone has Bluetooth LE but lacks the user's permission to use it. */
export async function nearbyNeedsPerms(): Promise<boolean> {
  const state = await readState();
  return !!state && state.supported && !state.permsGranted;
}

export const requestHolderPerms = (): Promise<boolean> =>
  requestBluetooth(['advertise', 'connect']);

export const requestRelayPerms = (): Promise<boolean> => requestBluetooth(['scan', 'connect']);

/** The mesh needs all three permissions, because a phone both scans and advertises. */
export const requestMeshPerms = (): Promise<boolean> =>
  requestBluetooth(['advertise', 'scan', 'connect']);

export async function openBluetoothSettings(): Promise<void> {
  await nearby?.openBluetoothSettings().catch(() => {});
}

/** Ends the current advertisement, scan or link. */
export const endNearbySession = (): void => void nearby?.endSession().catch(() => {});
