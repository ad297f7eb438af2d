/** The time as it stands in Nostr events and invoices. */
export const nowSec = (): number => Math.floor(Date.now() / 1000);
