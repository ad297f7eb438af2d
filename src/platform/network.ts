/** Calls back when the system reports that the phone is offline. */
export function onNetworkLoss(listener: () => void): void {
  globalThis.addEventListener?.('offline', listener);
}
