import { useCallback, useEffect, useMemo, useState } from 'react';
import type { Push } from '../../app/route.ts';
import { vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import { addBackHandler } from '../../platform/back.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { StageChange } from '../../ui/components/StageChange.tsx';
import type { ConversationKey } from '../chat-state.ts';
import { useChat } from '../chat-store.ts';
import { useNames } from '../names.ts';
import { ConversationList } from './list/ConversationList.tsx';
import { Thread } from './thread/Thread.tsx';
import { ThreadRehearsal } from './thread/ThreadRehearsal.tsx';

type Props = {
  readonly sessionToken: SessionToken;
  /** The conversation that is open at first. */
  readonly initialWith?: ConversationKey | undefined;
  readonly onPush: Push;
  /** Absent if the public feed is switched off. */
  readonly onOpenSquare?: (() => void) | undefined;
};

/** The messenger: the list of all conversations, or the open conversation. */
export function ChatScreen({ sessionToken, initialWith, onPush, onOpenSquare }: Props) {
  const [open, setOpen] = useState(initialWith ?? null);
  /** The search text is kept while a conversation is open, because the first match may be the wrong one. */
  const [search, setSearch] = useState('');
  const chat = useChat();
  const names = useNames();
  const close = () => setOpen(null);
  // Looking up a handle takes time. If the user has opened another conversation meanwhile, that one stays
  // open.
  const openFromList = useCallback((key: ConversationKey) => setOpen((now) => now ?? key), []);
  const crypto = useMemo(() => vaultChatCrypto(() => sessionToken), [sessionToken]);

  // A conversation that was opened from another screen goes back to that screen, not to the list.
  const hasList = open !== null && open !== initialWith;
  useEffect(() => {
    if (!hasList) return;
    return addBackHandler(() => {
      setOpen(null);
      return true;
    });
  }, [hasList]);

  return (
    <StageChange changeKey={open ?? ''} depth={open === null ? 0 : 1}>
      {open === null ? (
        <>
          <ConversationList
            chat={chat}
            names={names}
            crypto={crypto}
            search={search}
            onSearch={setSearch}
            onOpen={openFromList}
            onOpenSquare={onOpenSquare}
          />
          <ThreadRehearsal />
        </>
      ) : (
        <Thread
          conversation={open}
          chat={chat}
          names={names}
          crypto={crypto}
          onPush={onPush}
          onBack={hasList ? close : undefined}
        />
      )}
    </StageChange>
  );
}
