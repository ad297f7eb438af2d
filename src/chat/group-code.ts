/*
 * Packs a group into one line of text and reads such a text back. Decoding goes from the prefix
 * through base64, UTF-8 and JSON to the checks of the fields, and a failure on the way gives null
 * instead of an exception. Members are normalized last.
 */
import { b64decodeBytes, b64urlEncode } from '../core/bytes.ts';
import { isRecord } from '../core/parse.ts';
import { type ChatGroup, isPubkey } from './chat-state.ts';
import { normalizeMembers } from './groups.ts';

/** The content of an invite code. Everybody who has the code may join. */
export type GroupInvite = Pick<ChatGroup, 'id' | 'name' | 'members' | 'creator'>;

const PREFIX = 'tjoin1';

export function encodeGroupCode({ id: i, name: n, members: m, creator: c }: GroupInvite): string {
  return PREFIX + b64urlEncode(new TextEncoder().encode(JSON.stringify({ i, n, m, c })));
}

export function decodeGroupCode(text: string): GroupInvite | null {
  const code = text.trim();
  if (!code.startsWith(PREFIX)) return null;
  const invite = readPayload(code.slice(PREFIX.length));
  if (!isRecord(invite)) return null;
  const { i: id, n: name, m, c } = invite;
  const creator = typeof c === 'string' ? c.toLowerCase() : '';
  const members = (Array.isArray(m) ? m : [])
    .filter((member) => typeof member === 'string')
    .map((member) => member.toLowerCase());
  if (typeof id !== 'string' || id === '' || id.length > 32) return null;
  if (typeof name !== 'string' || name === '' || name.length > 64) return null;
  // This check must come before `normalizeMembers`, which would silently leave out an invalid key
  // instead of refusing the code.
  if (members.length === 0 || ![creator, ...members].every(isPubkey)) return null;
  return { id, name, members: normalizeMembers(members, creator), creator };
}

function readPayload(base64url: string): unknown {
  try {
    const bytes = b64decodeBytes(base64url.replaceAll('-', '+').replaceAll('_', '/'));
    // `fatal` makes broken UTF-8 throw. Otherwise it would turn into replacement characters inside
    // a name.
    return JSON.parse(new TextDecoder('utf-8', { fatal: true }).decode(bytes));
  } catch {
    return null;
  }
}
