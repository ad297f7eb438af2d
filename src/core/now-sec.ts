/** The current Unix time in seconds, as Nostr events and invoices use it. */
export const nowSec = (): number => Math.floor(Date.now() / 1000);
