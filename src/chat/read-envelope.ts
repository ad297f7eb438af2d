import { remember } from '../core/remember.ts';
import type { ChatMessage } from './chat-state.ts';
import type {
  ChatEnvelope,
  RedPacketEnvelope,
  RedPacketV2Envelope,
  TransferEnvelope,
} from './envelope.ts';
import { parseEnvelope } from './parse-envelope.ts';

/** A message without the wrapper that groups put around it. */
export type Content = {
  readonly text: string;
  /** Null when the text is plain. */
  readonly envelope: ChatEnvelope | null;
  /** The id by which all members of a group know the message. */
  readonly sharedId?: string;
};

/** Already translated. */
export type PreviewLabels = {
  readonly packet: string;
  readonly claimed: string;
  readonly voice?: string;
  readonly image?: string;
  readonly joined?: string;
  readonly transfer?: string;
};

/** Read once for each message, however often a thread is drawn. */
export const contentOf = remember(({ text }: Pick<ChatMessage, 'text'>): Content => {
  const envelope = parseEnvelope(text);
  if (envelope?.t !== 'grp') return { text, envelope };
  return { text: envelope.x, envelope: parseEnvelope(envelope.x), sharedId: envelope.id };
});

/** One line for lists; null when the content is plain text, which then speaks for itself. */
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

/** How a reaction to this message names it. */
export const reactionTargetOf = (message: ChatMessage): string =>
  contentOf(message).sharedId ?? message.wrapId;

/**
 * The reactions by the `wrapId` of their message, each by who reacted: "self", the sender's key in a
 * group, or "other". The last one of each person counts.
 */
export function reactionTallyOf(
  messages: readonly ChatMessage[],
): ReadonlyMap<string, ReadonlyMap<string, string>> {
  const wrapIds = new Map<string, string>();
  for (const message of messages) {
    // A later message can't take over the reactions of the one whose id it copies.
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
