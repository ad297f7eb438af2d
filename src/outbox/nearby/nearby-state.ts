import { nearby, requestBluetooth } from '../../platform/nearby/nearby.ts';

const readState = async () => nearby?.getState().catch(() => null);

/** Whether this phone can hand over to a phone nearby, and take from one, at once. */
export async function nearbySupported(): Promise<boolean> {
  const state = await readState();
  return !!state && state.supported && state.available && state.permsGranted;
}

/** Whether it could if the user allowed it. */
export async function nearbyNeedsPerms(): Promise<boolean> {
  const state = await readState();
  return !!state && state.supported && !state.permsGranted;
}

export const requestHolderPerms = (): Promise<boolean> =>
  requestBluetooth(['advertise', 'connect']);

export const requestRelayPerms = (): Promise<boolean> => requestBluetooth(['scan', 'connect']);

/** A phone of the mesh looks for others and is found by them. */
export const requestMeshPerms = (): Promise<boolean> =>
  requestBluetooth(['advertise', 'scan', 'connect']);

export async function openBluetoothSettings(): Promise<void> {
  await nearby?.openBluetoothSettings().catch(() => {});
}

/** Ends the advertisement, the search or the link that is open. */
export const endNearbySession = (): void => void nearby?.endSession().catch(() => {});
