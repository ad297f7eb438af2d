import type { ChatCrypto } from '../../../core/nostr/chat-signer.ts';
import { t } from '../../../i18n/translate.ts';
import { toast } from '../../../ui/toast.tsx';
import { buildJoinedNote } from '../../build-envelope.ts';
import { type ChatGroup, groupKey } from '../../chat-state.ts';
import { setGroupMembers } from '../../groups.ts';
import { findPeer } from '../../peer.ts';
import { sendContent } from '../send-message.ts';

/** Adds a person by key, npub or handle, and tells all members, the new one included. False if it failed. */
export async function addMember(
  crypto: ChatCrypto,
  { id, members }: ChatGroup,
  text: string,
): Promise<boolean> {
  const peer = await findPeer(text);
  if ('error' in peer) return refuse(t(peer.error));
  if (members.includes(peer.pubkey)) return refuse(t('Already a member.'));
  setGroupMembers(id, [...members, peer.pubkey]);
  toast(t('Member added.'), 'ok');
  void sendContent(crypto, groupKey(id), buildJoinedNote(peer.pubkey, id));
  return true;
}

function refuse(reason: string): false {
  toast(reason, 'error');
  return false;
}
