import { memo, type Ref, useEffect, useImperativeHandle, useMemo, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { getScreenSize } from '../../../platform/screen-size.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { EmptyState } from '../../../ui/components/EmptyState.tsx';
import { useNearRows } from '../../../ui/use-near-rows.ts';
import type { ChatMessage } from '../../chat-state.ts';
import { claimedTokensOf, type Gift, openedCountOf } from '../../gifts/gifts.ts';
import { contentOf, reactionTallyOf } from '../../read-envelope.ts';
import { findQuoted, reactionChips, type Speakers } from './bubble-texts.ts';
import { MessageBubble } from './MessageBubble.tsx';

type Props = {
  readonly messages: readonly ChatMessage[];
  readonly speakers: Speakers;
  readonly isGroup: boolean;
  /** The messages that no relay has accepted yet, by the id of their gift wrap. */
  readonly waiting: ReadonlyMap<string, unknown>;
  /** Both functions must stay the same between renders, or each bubble is drawn again. */
  readonly onLongPress: (wrapId: string) => void;
  readonly onOpenPacket: (gift: Gift) => void;
  readonly ref?: Ref<{ showEnd(): void }>;
};

/** The messages of a conversation. It stays at the newest message unless the user has scrolled up. */
export const MessageList = memo((props: Props) => {
  const { messages, speakers, isGroup, waiting, onLongPress, onOpenPacket, ref } = props;
  const scroll = useRef<ScrollView>(null);
  const fromEnd = useRef(0);
  const showEnd = () => scroll.current?.scrollToEnd({ animated: false });
  useImperativeHandle(ref, () => ({ showEnd }));

  const tally = useMemo(() => reactionTallyOf(messages), [messages]);
  const claimed = useMemo(() => claimedTokensOf(messages), [messages]);
  const shown = messages.filter((message) => contentOf(message).envelope?.t !== 'react');
  const { count, scrolling } = useNearRows(shown.length, { first: countOnScreen(), step: 5 });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for each new message
  useEffect(() => {
    if (fromEnd.current > 0 && fromEnd.current < NEAR_END) showEnd();
  }, [messages]);

  return (
    <ScrollView
      ref={scroll}
      style={styles.reversed}
      contentContainerStyle={[styles.content, shown.length === 0 && styles.empty]}
      keyboardShouldPersistTaps="handled"
      {...scrolling}
      onScroll={(event) => {
        fromEnd.current = Math.abs(event.nativeEvent.contentOffset.y);
        scrolling.onScroll(event);
      }}
    >
      {shown.length === 0 ? (
        <EmptyState
          title={t('No messages yet')}
          hint={
            isGroup
              ? t('Say hello - only this group can read this thread.')
              : t('Say hello - only the two of you can read this thread.')
          }
        />
      ) : (
        <View>
          {shown.slice(-count).map((message) => (
            <Contained key={message.wrapId} name="message" of={message}>
              <MessageBubble
                message={message}
                speakers={speakers}
                isInGroup={isGroup}
                isWaiting={waiting.has(message.wrapId)}
                reactions={reactionChips(tally.get(message.wrapId)).join('\n')}
                quoted={findQuoted(message, messages, speakers)}
                openedCount={openedCountOf(message, claimed)}
                onLongPress={onLongPress}
                onOpenPacket={onOpenPacket}
              />
            </Contained>
          ))}
        </View>
      )}
    </ScrollView>
  );
});

/**
 * The number of messages that are drawn at first: as many as fill the screen if each has two lines. If they
 * are shorter, more follow at once.
 */
const countOnScreen = () => Math.max(6, Math.ceil((getScreenSize().height - 230) / 72));

const NEAR_END = 80;

const styles = StyleSheet.create({
  // A reversed scroll view keeps its position at the end when messages are added or change their height.
  reversed: { flexDirection: 'column-reverse' },
  content: { padding: 12, paddingBottom: 16 },
  empty: { flexGrow: 1, justifyContent: 'center' },
});
