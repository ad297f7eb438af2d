import { buildClaimedNote } from '../../../chat/build-envelope.ts';
import { groupKey } from '../../../chat/chat-state.ts';
import type { PacketOrigin } from '../../../chat/gifts/gifts.ts';
import { postContent } from '../../../chat/screens/send-message.ts';
import { vaultChatCrypto } from '../../../core/nostr/chat-signer.ts';
import type { SessionToken } from '../../../platform/wallet-core.ts';

/** Tells the conversation that a gift came from that it was claimed. */
export async function notifyClaimed(
  sessionToken: SessionToken,
  via: PacketOrigin,
  token: string,
  pid: string | undefined,
): Promise<void> {
  const crypto = vaultChatCrypto(() => sessionToken);
  const [key, gid] = 'gid' in via ? [groupKey(via.gid), via.gid] : [via.peerPub];
  await postContent(crypto, key, buildClaimedNote(token, gid, pid));
}
