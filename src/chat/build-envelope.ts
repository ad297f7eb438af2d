import { nowSec } from '../core/now-sec.ts';
import type { ChatGroup } from './chat-state.ts';
import { envelopeJson, type Quote } from './envelope.ts';

// The builders don't check their input; the recipient's `parseEnvelope` does. The order of the fields is
// part of the format, and empty fields are left out.

export const buildReplyEnvelope = (x: string, q: Quote): string =>
  envelopeJson({ dadu: 1, t: 'msg', q, x });

/** `w` identifies the message that gets the reaction: the result of `reactionTargetOf`. */
export const buildReaction = (w: string, e: string, gid?: string): string =>
  envelopeJson({ dadu: 1, t: 'react', w, e, gid: gid || undefined });

type Group = Pick<ChatGroup, 'id' | 'name' | 'members' | 'creator' | 'namedAt' | 'joinedAt'> &
  Partial<Pick<ChatGroup, 'createdAt'>>;

/**
 * `id` is 64 random hex digits, by which all members identify this message. `isRepeated` marks a copy for a
 * new member who missed the original.
 */
export const buildGroupMessage = (
  group: Group,
  x: string,
  id?: string,
  isRepeated = false,
): string => {
  const { id: gid, name: n, members: ms, creator: c, namedAt: na = 0 } = group;
  const carrier = { dadu: 1, t: 'grp', gid, n, ms, c, x, id: id || undefined, na } as const;
  return envelopeJson({ ...carrier, js: listJoined(group), ag: isRepeated ? 1 : undefined });
};

/** A new member is sent messages that he missed since he joined, but none older than this. */
export const NEWCOMER_SEC = 604_800;

function listJoined({ members, joinedAt = {}, createdAt = 0 }: Group): readonly number[] {
  // Members without a date were in the group when this phone learned of it. It knows of no earlier time.
  const dates = members.map((member) => joinedAt[member] || createdAt);
  const known = dates.map((date) => (date > nowSec() - NEWCOMER_SEC ? date : 0));
  return known.some((date) => date > 0) ? known : [];
}

export const buildJoinedNote = (pk?: string, gid?: string): string =>
  envelopeJson({ dadu: 1, t: 'joined', pk: pk || undefined, gid: gid || undefined });

/** Says that the red packet or share with this token was claimed. */
export const buildClaimedNote = (tk: string, gid?: string, pid?: string): string =>
  envelopeJson({ dadu: 1, t: 'claimed', tk, pid: pid || undefined, gid: gid || undefined });

type Packet = {
  readonly url: string;
  readonly code: string;
  readonly assetKey: string;
  readonly gid?: string;
};

export const buildRedPacketEnvelope = ({
  url,
  code: c,
  assetKey: a,
  greeting: g,
  gid,
}: Packet & { readonly greeting: string }): string =>
  envelopeJson({ dadu: 1, t: 'redpacket', url, c, a, g, gid: gid || undefined });

export const buildTransferEnvelope = ({
  url,
  code: c,
  assetKey: a,
  memo,
  gid,
}: Packet & { readonly memo?: string }): string =>
  envelopeJson({ dadu: 1, t: 'transfer', url, c, a, g: memo || undefined, gid: gid || undefined });

export const buildRedPacketV2Envelope = ({
  pid,
  ks,
  assetKey: a,
  greeting: g,
  gid,
}: {
  readonly pid: string;
  readonly ks: readonly (readonly [token: string, code: string])[];
  readonly assetKey: string;
  readonly greeting: string;
  readonly gid?: string;
}): string =>
  envelopeJson({ dadu: 1, t: 'redpacket', pid, n: ks.length, ks, a, g, gid: gid || undefined });
