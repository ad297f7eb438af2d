import { buildClaimedNote } from '../../../chat/build-envelope.ts';
import { type ConversationKey, groupKey } from '../../../chat/chat-state.ts';
import { getChatState } from '../../../chat/chat-store.ts';
import { chatEngine } from '../../../chat/engine/chat-engine.ts';
import { claimedTokensOf, type PacketOrigin } from '../../../chat/gifts/gifts.ts';
import { postContent } from '../../../chat/screens/send-message.ts';
import { vaultChatCrypto } from '../../../core/nostr/chat-signer.ts';
import { buildGiftWrappedDm } from '../../../core/nostr/gift-wrap.ts';
import type { SessionToken } from '../../../platform/wallet-core.ts';
import { endTelling, type GiftOrigin } from '../etransfer-store.ts';

/** Tells the gift's conversation once that the user has claimed it. */
export async function notifyClaimed(
  sessionToken: SessionToken,
  { via, pid }: GiftOrigin,
  token: string,
): Promise<void> {
  if (toldClaims(via).has(token)) return endTelling(token);
  const crypto = vaultChatCrypto(() => sessionToken);
  const gid = 'gid' in via ? via.gid : undefined;
  const note = buildClaimedNote(token, gid, pid);
  const isSigned = (await postContent(crypto, keyOf(via), note)) !== null;
  if (!isSigned) return;
  endTelling(token);
  if (!pid) return;
  // The user's other phones learn of the claim too, and don't offer him a second share.
  const wrap = await buildGiftWrappedDm(crypto, await crypto.myPubkey(), note).catch(() => null);
  if (wrap) chatEngine.publish(wrap);
}

/** The tokens that the user has reported as claimed in a conversation, on any of his phones. */
export const toldClaims = (via: PacketOrigin): ReadonlySet<string | null> =>
  claimedTokensOf((getChatState().convs[keyOf(via)] ?? []).filter(({ mine }) => mine));

const keyOf = (via: PacketOrigin): ConversationKey =>
  'gid' in via ? groupKey(via.gid) : via.peerPub;
