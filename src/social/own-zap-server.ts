import { msSince } from '../core/ms-since.ts';
import { askAddressServer } from '../lightning/zap/address-server.ts';
import { addZapServer, getSocialState, subscribeSocial } from './social-store.ts';

const PAUSE_MS = 5 * 60_000;

/**
 * Asks the server of the user's own Lightning address for the key with which it signs the receipts of zaps, once there
 * is a zap to vouch for, and again, after a while, only if it could not be reached.
 */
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
    if (!lud16) return;
    askAddressServer(lud16).then(
      (server) => {
        if (server && owner === getSocialState().owner) addZapServer(server.nostrPubkey);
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
