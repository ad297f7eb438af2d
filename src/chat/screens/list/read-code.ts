import { gateOpen } from '../../../core/gates.ts';
import { pubkeyForHandle } from '../../../core/nostr/nip05.ts';
import { decodeGroupCode, type GroupInvite } from '../../group-code.ts';
import { normalizePeer } from '../../peer.ts';

/** What was scanned: somebody's key or, unless groups are off, an invitation. */
export const readCode = (text: string): string | GroupInvite | null =>
  normalizePeer(text) ??
  pubkeyForHandle(text) ??
  (gateOpen('groups') ? decodeGroupCode(text) : null);
