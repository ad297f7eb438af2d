/** Calls back when the system says that the phone has lost its last connection. */
export function onNetworkLoss(listener: () => void): void {
  globalThis.addEventListener?.('offline', listener);
}
