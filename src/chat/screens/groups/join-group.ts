import type { ChatCrypto } from '../../../core/nostr/chat-signer.ts';
import { t } from '../../../i18n/translate.ts';
import { toast } from '../../../ui/toast.tsx';
import { buildJoinedNote } from '../../build-envelope.ts';
import { type ConversationKey, groupKey } from '../../chat-state.ts';
import { getChatState } from '../../chat-store.ts';
import type { GroupInvite } from '../../group-code.ts';
import { createGroup, normalizeMembers, setGroupMembers } from '../../groups.ts';
import { sendContent } from '../send-message.ts';

/** Gives the group's conversation, or null when the user was told why he can't join. */
export function joinGroup(
  crypto: ChatCrypto,
  ownKey: string,
  { id, name, members, creator }: GroupInvite,
): ConversationKey | null {
  const key = groupKey(id);
  const held = getChatState().groups[key];
  if (held?.members.includes(ownKey)) {
    // The code may be older than the group: it only adds whom this phone doesn't know yet.
    setGroupMembers(id, [...held.members, ...members]);
  } else {
    const all = normalizeMembers([...(held?.members ?? []), ...members, ownKey], creator);
    if (!all.includes(ownKey)) return refuse(t('This group is full.'));
    if (!createGroup(id, name, all, creator, false))
      return refuse(t('Could not create the group.'));
    // Nobody writes to the user before he is heard of.
    void sendContent(crypto, key, buildJoinedNote(undefined, id));
  }
  toast(t('Joined the group'), 'ok');
  return key;
}

function refuse(reason: string): null {
  toast(reason, 'error');
  return null;
}
