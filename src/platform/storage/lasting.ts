/**
 * True if the browser may delete the wallet after seven days without a visit. Safari and all browsers of an
 * iPhone do that, unless the app runs from the home screen or the browser has agreed to keep its data.
 */
export async function mayForgetWallet(): Promise<boolean> {
  if (!navigator.vendor.startsWith('Apple') || isOnHomeScreen()) return false;
  return !(await navigator.storage?.persist().catch(() => false));
}

/** Some iPhones report it only in `navigator.standalone`, which is Apple's own property. */
const isOnHomeScreen = (): boolean =>
  window.matchMedia('(display-mode: standalone)').matches ||
  ('standalone' in navigator && navigator.standalone === true);
