import { buildClaimedNote } from '../../../chat/build-envelope.ts';
import { groupKey } from '../../../chat/chat-state.ts';
import { getChatState } from '../../../chat/chat-store.ts';
import { claimedTokensOf, type PacketOrigin } from '../../../chat/gifts/gifts.ts';
import { postContent } from '../../../chat/screens/send-message.ts';
import { vaultChatCrypto } from '../../../core/nostr/chat-signer.ts';
import type { SessionToken } from '../../../platform/wallet-core.ts';

/** Tells the conversation that a gift came from that the user has claimed it, unless he has told it before. */
export async function notifyClaimed(
  sessionToken: SessionToken,
  via: PacketOrigin,
  token: string,
  pid: string | undefined,
): Promise<void> {
  const key = 'gid' in via ? groupKey(via.gid) : via.peerPub;
  const own = (getChatState().convs[key] ?? []).filter(({ mine }) => mine);
  if (claimedTokensOf(own).has(token)) return;
  const crypto = vaultChatCrypto(() => sessionToken);
  const gid = 'gid' in via ? via.gid : undefined;
  await postContent(crypto, key, buildClaimedNote(token, gid, pid));
}
