import type { RouteOf } from '../../app/route.ts';
import { settings } from '../../settings.ts';
import { type ChatMessage, type ConversationKey, isGroupKey } from '../chat-state.ts';
import type { RedPacketEnvelope, RedPacketV2Envelope, TransferEnvelope } from '../envelope.ts';
import { redPacketToken } from '../parse-envelope.ts';
import { claimedTokenOf, redPacketOf, transferOf, v2Tokens } from '../read-envelope.ts';

/** Money in a message: a gift, a lucky draw, or a plain transfer. */
export type Gift = RedPacketEnvelope | RedPacketV2Envelope | TransferEnvelope;

/** The conversation that contains the gift. It gets a note when the gift is claimed. */
export type PacketOrigin = { readonly gid: string } | { readonly peerPub: string };

/** All shares of a lucky draw. Each member who opens it gets one of them. */
export type LuckyDrawRef = Pick<RedPacketV2Envelope, 'pid'> & {
  readonly shares: RedPacketV2Envelope['ks'];
};

/** The group's id; null for a chat of two. */
export const groupIdOf = (conversation: ConversationKey): string | null =>
  isGroupKey(conversation) ? conversation.slice('g:'.length) : null;

export const giftOf = (message: ChatMessage): Gift | null =>
  redPacketOf(message) ?? transferOf(message);

export const isLuckyDraw = (gift: Gift): gift is RedPacketV2Envelope =>
  gift.t === 'redpacket' && gift.pid !== undefined;

const tokensOf = (gift: Gift): readonly string[] =>
  isLuckyDraw(gift) ? v2Tokens(gift) : [redPacketToken(gift)];

/** The tokens that a conversation's notes report as claimed. */
export const claimedTokensOf = (messages: readonly ChatMessage[]): ReadonlySet<string | null> =>
  new Set(messages.map(claimedTokenOf));

/** How many shares of a message's gift were claimed. Notes can also name tokens that belong to no gift. */
export function openedCountOf(message: ChatMessage, claimed: ReadonlySet<string | null>): number {
  const gift = giftOf(message);
  return gift ? tokensOf(gift).filter((token) => claimed.has(token)).length : 0;
}

/**
 * The screen on which a gift is claimed; null without a pay service. In a lucky draw each member gets one
 * share, and a user who has his share returns to it.
 */
export function claimRouteOf(
  gift: Gift,
  conversation: ConversationKey,
  messages: readonly ChatMessage[],
): RouteOf<'etransfer-claim'> | null {
  const [first] = tokensOf(gift);
  if (!first || !settings.payOrigin) return null;
  const gid = groupIdOf(conversation);
  const via = gid === null ? { peerPub: conversation } : { gid };
  const route = { kind: 'etransfer-claim', via } as const;
  if (!isLuckyDraw(gift)) return { ...route, token: first, code: gift.c };
  const own = claimedTokensOf(messages.filter(({ mine }) => mine));
  const [token, code] = gift.ks.find(([share]) => own.has(share)) ?? [];
  if (token) return { ...route, token, code };
  return { ...route, token: first, draw: { pid: gift.pid, shares: gift.ks } };
}
