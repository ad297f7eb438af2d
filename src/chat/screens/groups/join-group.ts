import type { ChatCrypto } from '../../../core/nostr/chat-signer.ts';
import { t } from '../../../i18n/translate.ts';
import { toast } from '../../../ui/toast.tsx';
import { buildJoinedNote } from '../../build-envelope.ts';
import { type ConversationKey, groupKey } from '../../chat-state.ts';
import { getChatState } from '../../chat-store.ts';
import type { GroupInvite } from '../../group-code.ts';
import { createGroup, normalizeMembers, setGroupMembers } from '../../groups.ts';
import { sendContent } from '../send-message.ts';

/** Returns the group's conversation. Null if the user can't join; he has then been told why. */
export function joinGroup(
  crypto: ChatCrypto,
  ownKey: string,
  { id, name, members, creator }: GroupInvite,
): ConversationKey | null {
  const key = groupKey(id);
  const held = getChatState().groups[key];
  if (held?.members.includes(ownKey)) {
    // The invitation may be older than the group, so it only adds members that this phone doesn't know yet.
    setGroupMembers(id, [...held.members, ...members]);
  } else {
    const all = normalizeMembers([...(held?.members ?? []), ...members, ownKey], creator);
    if (!all.includes(ownKey)) return refuse(t('This group is full.'));
    if (!createGroup(id, name, all, creator, false))
      return refuse(t('Could not create the group.'));
    // The other members' phones learn of the user only by this message, and send him nothing before.
    void sendContent(crypto, key, buildJoinedNote(undefined, id));
  }
  toast(t('Joined the group'), 'ok');
  return key;
}

function refuse(reason: string): null {
  toast(reason, 'error');
  return null;
}
