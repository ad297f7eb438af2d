import { nowSec } from '../core/now-sec.ts';
import { buildGroupMessage, NEWCOMER_SEC } from './build-envelope.ts';
import {
  type ChatGroup,
  type ChatMessage,
  type ChatState,
  groupKey,
  type MissedMessages,
} from './chat-state.ts';
import type { GroupMessage } from './envelope.ts';
import { dateOf } from './filing.ts';
import { parseEnvelope } from './parse-envelope.ts';

const MOST_REPEATED = 30;

/** The user's messages that a new member missed because this phone didn't know of him yet, oldest first. */
export function listUnheard(
  { convs, owner }: ChatState,
  { id, members }: ChatGroup,
  { to, since, until = Number.POSITIVE_INFINITY }: MissedMessages,
): readonly ChatMessage[] {
  if (!members.includes(to) || !members.includes(owner ?? '')) return [];
  const from = Math.max(since, nowSec() - NEWCOMER_SEC);
  const own = (convs[groupKey(id)] ?? []).filter(
    (message) => message.mine && dateOf(message) >= from && dateOf(message) < until,
  );
  return own.filter((message) => isNewTo(to, message)).slice(-MOST_REPEATED);
}

/**
 * Builds the copy of a message for a new member. It carries the current list of members, because the new
 * member isn't on the original list.
 */
export function repeatMessage(group: ChatGroup, message: ChatMessage): string {
  const { x, id } = readCarrier(message) ?? { x: '' };
  return buildGroupMessage(group, x, id, true);
}

/**
 * Whether the person needs a copy. Messages without an id aren't copied, because the recipient couldn't
 * recognise duplicates.
 */
function isNewTo(person: string, message: ChatMessage): boolean {
  const carrier = readCarrier(message);
  if (!carrier?.id || carrier.ms.includes(person)) return false;
  return !NEVER_REPEATED.has(parseEnvelope(carrier.x)?.t);
}

/**
 * Notes about joining are sent anyway. Gifts hold the code that claims the money, and are only for those who
 * were members when the user gave them.
 */
const NEVER_REPEATED: ReadonlySet<string | undefined> = new Set([
  'joined',
  'redpacket',
  'transfer',
]);

function readCarrier({ text }: ChatMessage): GroupMessage | null {
  const envelope = parseEnvelope(text);
  return envelope?.t === 'grp' ? envelope : null;
}
