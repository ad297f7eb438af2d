import { gateOpen } from '../../../core/gates.ts';
import { pubkeyForHandle } from '../../../core/nostr/nip05.ts';
import { decodeGroupCode, type GroupInvite } from '../../group-code.ts';
import { normalizePeer } from '../../peer.ts';

/** Reads a scanned code: a person's key or, if groups are switched on, an invitation to a group. */
export const readCode = (text: string): string | GroupInvite | null =>
  normalizePeer(text) ??
  pubkeyForHandle(text) ??
  (gateOpen('groups') ? decodeGroupCode(text) : null);
