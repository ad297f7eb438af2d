/*
 * Puts one conversation on the screen and connects its parts. Messages and group are read from
 * `chat` on each render, while local state holds just what is open: the message menu, the group's
 * info and the gift sheet. The composer's callbacks send with `crypto` and go through `thenShow`,
 * which brings the list to its end once the sending has finished. Effects mark the conversation as
 * read while the app is active, and stop voice playback when the screen goes away.
 */
import { useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Push } from '../../../app/route.ts';
import { useGate } from '../../../core/gates.ts';
import type { ChatCrypto } from '../../../core/nostr/chat-signer.ts';
import { getEventQueue, subscribeEventQueue } from '../../../core/nostr/event-queue.ts';
import { t } from '../../../i18n/translate.ts';
import { getAppState, subscribeAppState } from '../../../platform/app-state.ts';
import { settings } from '../../../settings.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { copyText } from '../../../ui/copy-text.ts';
import { useKbPad } from '../../../ui/keyboard-hooks.ts';
import { useOwnHead } from '../../../ui/own-head.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { buildReaction } from '../../build-envelope.ts';
import {
  type ChatMessage,
  type ChatState,
  type ConversationKey,
  isGroupKey,
} from '../../chat-state.ts';
import { markConversationRead } from '../../chat-store.ts';
import { changeDraft } from '../../drafts.ts';
import { GiftSheet } from '../../gifts/GiftSheet.tsx';
import { useGiftRoutes } from '../../gifts/use-gift-routes.ts';
import { stopPlaying } from '../../media/play-voice.ts';
import { lookForNames, type Names } from '../../names.ts';
import { reactionTargetOf } from '../../read-envelope.ts';
import { shownTextOf } from '../content-text.ts';
import { copyNpub } from '../copy-npub.ts';
import { greetPeers } from '../greet-peers.ts';
import { addMember } from '../groups/add-member.ts';
import { GroupInfo } from '../groups/GroupInfo.tsx';
import { choosePhoto, sendPhoto, sendVoice } from '../send-media.ts';
import { sendContent, sendDraft } from '../send-message.ts';
import { quoteOf } from './bubble-texts.ts';
import { Composer } from './Composer.tsx';
import { MessageActions } from './MessageActions.tsx';
import { MessageList } from './MessageList.tsx';
import { NewestMessage } from './NewestMessage.tsx';
import { ThreadHeader } from './ThreadHeader.tsx';

type Props = {
  /**
   * In a direct chat this key is also the other person's public key: it serves as `peer` and is
   * what the header copies. In a group it finds the entry in `chat.groups`.
   */
  readonly conversation: ConversationKey;
  readonly chat: ChatState;
  readonly names: Names;
  readonly crypto: ChatCrypto;
  readonly onPush: Push;
  /**
   * Absent if another screen opened the conversation. The phone's own back button then leads to that
   * screen.
   */
  readonly onBack?: (() => void) | undefined;
};

/**
 * One shared array, so `messages` stays the same object while a conversation has no entry. A new
 * `[]` on each render would run the effect that marks it as read every time.
 */
const NO_MESSAGES: readonly ChatMessage[] = [];

/** An open conversation. */
export function Thread({ conversation, chat, names, crypto, onPush, onBack }: Props) {
  useOwnHead();
  const styles = useStyles(makeStyles);
  const { pad, ref, onLayout } = useKbPad();
  const waiting = useSyncExternalStore(subscribeEventQueue, getEventQueue);
  // Holds the id instead of the message, so the menu works with the message as it is in the
  // current `messages`.
  const [chosenId, setChosenId] = useState<string | null>(null);
  const [hasInfo, setHasInfo] = useState(false);
  const [isGiving, setIsGiving] = useState(false);
  // Needs both the open gate and a configured pay origin. Otherwise the composer gets no `onGive`.
  const canGive = useGate('redpacket') && settings.payOrigin !== '';
  const packets = useGiftRoutes(conversation, onPush, onBack !== undefined);
  // Null while the list isn't mounted, hence the optional calls to `showEnd`.
  const list = useRef<{ showEnd(): void }>(null);
  const ownKey = chat.owner;

  const messages = chat.convs[conversation] ?? NO_MESSAGES;
  const group = chat.groups[conversation];
  const isGroup = isGroupKey(conversation);
  // Without a known own key nobody counts as outside. In a direct chat `group` is undefined, and
  // so is this value.
  const isOutside = group && ownKey !== null && !group.members.includes(ownKey);
  // A direct chat can always be written to. A group needs its entry in `chat.groups`: if the key
  // is a group's but the entry is absent, neither the composer nor the notice about not being a
  // member appears.
  const canWrite = !isOutside && (!isGroup || group !== undefined);
  // In a group `peer` is null, so the author of a received message comes from its `sender`. The
  // memo keeps the object the same until one of its inputs changes.
  const speakers = useMemo(
    () => ({ shortPub: names.shortPub, ownKey, peer: isGroup ? null : conversation }),
    [names, ownKey, isGroup, conversation],
  );
  // Undefined when nothing is chosen, or when the chosen message is no longer in the list; the
  // menu then disappears by itself.
  const chosen = messages.find(({ wrapId }) => wrapId === chosenId);

  // Messages that arrive while the app is in the background stay unread. The wallet may lock before the
  // user sees them.
  const isInSight = useSyncExternalStore(subscribeAppState, getAppState) === 'active';
  // biome-ignore lint/correctness/useExhaustiveDependencies: messages that arrive meanwhile are read, too
  useEffect(() => {
    // Runs again when the app becomes active, which covers the messages that came in the meantime.
    if (isInSight) markConversationRead(conversation);
  }, [isInSight, conversation, messages]);

  // Shows the newest message when the keyboard opens.
  const isWriting = pad > 0;
  // Depends on the boolean and not on `pad`, so a keyboard that merely changes its height doesn't
  // scroll the list again.
  useEffect(() => {
    if (isWriting) list.current?.showEnd();
  }, [isWriting]);

  // `stopPlaying` is returned, not called: React runs it as the cleanup when the screen unmounts.
  // The empty list keeps it from running when only the conversation changes.
  useEffect(() => stopPlaying, []);
  useEffect(() => greetPeers(conversation), [conversation]);
  useEffect(() => lookForNames(conversation), [conversation]);

  // Takes a promise that is already running. If it rejects, the info stays open, the list doesn't
  // move, and the caller gets the rejection.
  async function thenShow(send: Promise<void>): Promise<void> {
    await send;
    // Close the group's info, which may cover the messages.
    setHasInfo(false);
    list.current?.showEnd();
  }

  return (
    <View ref={ref} onLayout={onLayout} style={[styles.screen, { paddingBottom: pad }]}>
      <ThreadHeader
        pub={group?.id ?? conversation}
        title={names.nameOf(chat, conversation)}
        onBack={onBack}
        {...(isGroup
          ? {
              hint: t('{count} members', { count: group?.members.length ?? 0 }),
              actionLabel: t('Group info'),
              // The header's press toggles the panel for a group, and `isOpen` tells screen
              // readers its state. A direct chat passes no `isOpen`, since its press only copies.
              onPress: () => setHasInfo(!hasInfo),
              isOpen: hasInfo,
            }
          : {
              hint: t('tap to copy the npub'),
              actionLabel: t('Copy the peer public key'),
              onPress: () => void copyNpub(conversation),
            })}
      />
      {group && hasInfo && (
        <Contained name="group" of={group}>
          <GroupInfo
            group={group}
            speakers={speakers}
            onAddMember={(text) => addMember(crypto, group, text)}
          />
        </Contained>
      )}
      {/* If the messages can’t be drawn, the back button and the text field still work. */}
      <View style={styles.messages}>
        <Contained name="conversation" of={messages}>
          <MessageList
            ref={list}
            messages={messages}
            speakers={speakers}
            isGroup={isGroup}
            waiting={waiting}
            onLongPress={setChosenId}
            onOpenPacket={packets.open}
          />
        </Contained>
      </View>
      <Contained name="newest message" of={messages} fallback={null}>
        <NewestMessage messages={messages} speakers={speakers} />
      </Contained>
      {isOutside && <Text style={styles.outside}>{t("You aren't in this group.")}</Text>}
      {canWrite && (
        <Composer
          conversation={conversation}
          speakers={speakers}
          onGive={canGive ? () => setIsGiving(true) : undefined}
          onSend={() => thenShow(sendDraft(crypto, conversation))}
          onPhoto={async () => {
            // The choice has to come before `thenShow`, because `sendPhoto` starts as soon as it
            // is called.
            const photo = await choosePhoto(conversation);
            // If the user chose no photo, the list doesn't scroll.
            if (photo) await thenShow(sendPhoto(crypto, conversation, photo));
          }}
          onVoice={(clip) => thenShow(sendVoice(crypto, conversation, clip))}
        />
      )}
      {isGiving && <GiftSheet onGive={packets.give} onClose={() => setIsGiving(false)} />}
      {chosen && (
        <MessageActions
          canAnswer={canWrite}
          onReact={(emoji) => {
            // The group's id goes into the reaction; in a direct chat it is undefined. The
            // reaction doesn't pass through `thenShow`, so the list stays at the message the user
            // reacted to.
            const reaction = buildReaction(reactionTargetOf(chosen), emoji, group?.id);
            void sendContent(crypto, conversation, reaction);
          }}
          onReply={() => changeDraft(conversation, { reply: quoteOf(chosen, speakers) })}
          onCopy={() => void copyText(shownTextOf(chosen))}
          onClose={() => setChosenId(null)}
        />
      )}
    </View>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1 },
    // A long conversation shrinks to leave room for the group's info.
    messages: { flex: 1 },
    outside: { ...TYPE.secondary, color: muted, padding: space.gutter, textAlign: 'center' },
  });
