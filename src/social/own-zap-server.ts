import { msSince } from '../core/ms-since.ts';
import { createStore } from '../core/store.ts';
import { askAddressServer } from '../lightning/zap/address-server.ts';
import { getSocialState, subscribeSocial } from './social-store.ts';

/** The key with which the server of the user's own Lightning address signs the receipts of his zaps (NIP-57). */
const key = createStore<string | null>(null);

export const getOwnZapServer = key.get;
export const subscribeOwnZapServer = key.subscribe;

const PAUSE_MS = 5 * 60_000;

/** Asks the server once there is a zap to vouch for, and again, after a while, only if it could not be reached. */
export function learnOwnZapServer(): () => void {
  let asked = '';
  let failedAt = 0;

  function look(): void {
    const { owner, profiles, notifications, notes, zaps } = getSocialState();
    const lud16 = profiles.get(owner ?? '')?.lud16 ?? '';
    if (lud16 === asked || msSince(failedAt) < PAUSE_MS) return;
    const isOwn = (noteId: string) => notes.get(noteId)?.pubkey === owner;
    const isZapped =
      notifications.some(({ kind }) => kind === 'zap') || [...zaps.keys()].some(isOwn);
    if (!isZapped) return;
    asked = lud16;
    key.set(null);
    if (!lud16) return;
    askAddressServer(lud16).then(
      (server) => {
        if (asked === lud16) key.set(server?.nostrPubkey ?? null);
      },
      () => {
        if (asked !== lud16) return;
        asked = '';
        failedAt = Date.now();
      },
    );
  }

  look();
  return subscribeSocial(look);
}
