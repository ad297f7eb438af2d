import { msSince } from '../core/ms-since.ts';
import { askAddressServer } from '../lightning/zap/address-server.ts';
import { addZapServer, getSocialState, subscribeSocial } from './social-store.ts';

const PAUSE_MS = 5 * 60_000;

/**
 * Learns the key with which the server of the user's Lightning address signs zap receipts (NIP-57). The
 * server is asked once, after the first zap has arrived. If it can't be reached, it is asked again later.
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
