import { remember } from '../core/remember.ts';
import type { ChatMessage } from './chat-state.ts';
import type {
  ChatEnvelope,
  RedPacketEnvelope,
  RedPacketV2Envelope,
  TransferEnvelope,
} from './envelope.ts';
import { parseEnvelope } from './parse-envelope.ts';

/** A message's content, without the wrapper of group messages. */
export type Content = {
  readonly text: string;
  /** Null if the message is plain text. */
  readonly envelope: ChatEnvelope | null;
  /** The id by which all members of a group identify the message. */
  readonly sharedId?: string;
};

/** The translated labels for contents without text, such as "Photo". */
export type PreviewLabels = {
  readonly packet: string;
  readonly claimed: string;
  readonly voice?: string;
  readonly image?: string;
  readonly joined?: string;
  readonly transfer?: string;
};

/** Parses a message. The result is cached, because conversations are drawn often. */
export const contentOf = remember(({ text }: Pick<ChatMessage, 'text'>): Content => {
  const envelope = parseEnvelope(text);
  if (envelope?.t !== 'grp') return { text, envelope };
  return { text: envelope.x, envelope: parseEnvelope(envelope.x), sharedId: envelope.id };
});

/** A one-line preview for lists. Null for plain text, which is shown as it is. */
export function previewOf(text: string, labels: PreviewLabels): string | null {
  const envelope = parseEnvelope(text);
  switch (envelope?.t) {
    case undefined:
      return null;
    case 'grp':
      return previewOf(envelope.x, labels) ?? envelope.x;
    case 'msg':
      return envelope.x;
    case 'react':
      return envelope.e;
    case 'redpacket':
      return labels.packet;
    case 'claimed':
      return labels.claimed;
    case 'joined':
      return labels.joined ?? 'Joined the group';
    case 'transfer':
      return labels.transfer ?? 'Transfer';
    case 'voice':
    case 'image':
      return mediaLabel(envelope.t, labels);
    case 'file':
    case 'p2pfile':
      return mediaLabel(envelope.k, labels);
    default:
      return '';
  }
}

const mediaLabel = (kind: 'voice' | 'image', labels: PreviewLabels): string =>
  kind === 'voice' ? (labels.voice ?? 'Voice message') : (labels.image ?? 'Photo');

/** The id by which a reaction refers to this message. */
export const reactionTargetOf = (message: ChatMessage): string =>
  contentOf(message).sharedId ?? message.wrapId;

/**
 * The reactions by the `wrapId` of their message, and by the person who reacted: "self", the sender's key
 * in a group, or "other". The last reaction of each person counts.
 */
export function reactionTallyOf(
  messages: readonly ChatMessage[],
): ReadonlyMap<string, ReadonlyMap<string, string>> {
  const wrapIds = new Map<string, string>();
  for (const message of messages) {
    // If two messages have the same id, the reactions belong to the earlier one. Its id may have been copied.
    const target = reactionTargetOf(message);
    if (!wrapIds.has(target)) wrapIds.set(target, message.wrapId);
  }
  const tally = new Map<string, Map<string, string>>();
  for (const message of messages) {
    const { envelope } = contentOf(message);
    if (envelope?.t !== 'react') continue;
    const wrapId = wrapIds.get(envelope.w) ?? envelope.w;
    const reactions = tally.get(wrapId) ?? new Map<string, string>();
    tally.set(wrapId, reactions);
    reactions.set(message.mine ? 'self' : (message.sender ?? 'other'), envelope.e);
  }
  return tally;
}

export function redPacketOf(message: ChatMessage): RedPacketEnvelope | RedPacketV2Envelope | null {
  const { envelope } = contentOf(message);
  return envelope?.t === 'redpacket' ? envelope : null;
}

export function transferOf(message: ChatMessage): TransferEnvelope | null {
  const { envelope } = contentOf(message);
  return envelope?.t === 'transfer' ? envelope : null;
}

export function claimedTokenOf(message: Pick<ChatMessage, 'text'>): string | null {
  const { envelope } = contentOf(message);
  return envelope?.t === 'claimed' ? envelope.tk : null;
}

export const v2Tokens = ({ ks }: RedPacketV2Envelope): string[] => ks.map(([token]) => token);
