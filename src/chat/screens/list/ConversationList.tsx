/*
 * Builds the chat's start screen: search field, tools for new conversations, the matching rows and
 * the relay status. Chat state, names and the search text come in as props; each render filters
 * the conversations and turns each resulting row into plain texts for its card. A search hides
 * everything but the field and the results. Relay states don't pass through the props, as the
 * status line subscribes to the engine itself, so a relay's change draws only that line again.
 */
import { useCallback, useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ChatCrypto } from '../../../core/nostr/chat-signer.ts';
import { describeRelays } from '../../../i18n/relay-states.ts';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { EmptyState } from '../../../ui/components/EmptyState.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { SearchGlyph } from '../../../ui/icons/glyphs.tsx';
import { Close } from '../../../ui/icons/icons.tsx';
import { useKbPad } from '../../../ui/keyboard-hooks.ts';
import { useStyles } from '../../../ui/theme.tsx';
import { toast } from '../../../ui/toast.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useScrollPlace } from '../../../ui/use-scroll-place.ts';
import type { ChatState, ConversationKey, ConversationRow } from '../../chat-state.ts';
import { togglePin } from '../../chat-store.ts';
import { filterConversations } from '../../conversations.ts';
import { chatEngine } from '../../engine/chat-engine.ts';
import type { Names } from '../../names.ts';
import { npubOf } from '../../npub.ts';
import { ChatTools, EncryptionNote } from './ChatTools.tsx';
import { ConversationCard } from './ConversationCard.tsx';
import { describeConversation } from './describe-conversation.ts';

type Props = {
  readonly chat: ChatState;
  readonly names: Names;
  readonly crypto: ChatCrypto;
  /**
   * Held by the owner of the list: typing and the clear button only report the new text through
   * onSearch.
   */
  readonly search: string;
  readonly onSearch: (text: string) => void;
  /** Must stay the same function between renders, or each card is drawn again. */
  readonly onOpen: (key: ConversationKey) => void;
  /** Absent if the public feed is switched off. */
  readonly onOpenSquare: (() => void) | undefined;
};

/** All conversations, and the buttons that start a new one. */
export function ConversationList(props: Props) {
  const { chat, names, crypto, search, onSearch, onOpen, onOpenSquare } = props;
  const styles = useStyles(makeStyles);
  // The pad is added to the fixed 32 below the content, so a pad of 300 gives 332 and the last
  // rows can still be scrolled into view. The hook's ref and onLayout belong on the outer view,
  // not on the scrolling content.
  const { pad, ref, onLayout } = useKbPad();
  const { scrolling } = useScrollPlace(ConversationList);
  // Spaces alone don't count as a search, so the tools stay visible. The clear button looks at the
  // untrimmed text and does appear then, since there is something to clear.
  const isSearching = search.trim() !== '';
  // Each conversation is searched by its name and its npub. The line break between them keeps a
  // text from matching across the end of one and the start of the other.
  const rows = filterConversations(
    chat,
    search,
    (key) => `${names.nameOf(chat, key)}\n${npubOf(key)}`,
  );

  return (
    <View ref={ref} onLayout={onLayout} style={styles.screen}>
      <ScrollView
        {...scrolling}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingBottom: 32 + pad }]}
      >
        <TextField
          value={search}
          onChange={onSearch}
          placeholder={t('Search chats')}
          right={
            search === '' ? (
              <SearchGlyph size={18} />
            ) : (
              <PressableScale
                accessibilityRole="button"
                accessibilityLabel={t('Clear')}
                hitSlop={8}
                onPress={() => onSearch('')}
                style={styles.clear}
              >
                <Close size={18} />
              </PressableScale>
            )
          }
        />
        {/* Hidden during a search, to make room for the results above the keyboard. Typed texts are kept. */}
        <View style={isSearching && styles.hidden}>
          <ChatTools
            ownKey={chat.owner}
            shortPub={names.shortPub}
            crypto={crypto}
            isSmall={Object.keys(chat.convs).length > 0}
            onOpen={onOpen}
            onOpenSquare={onOpenSquare}
          />
        </View>
        <SectionLabel>{t('Messages')}</SectionLabel>
        {isSearching && rows.length === 0 ? (
          <Text aria-live="polite" style={styles.note}>
            {t('No conversation matches.')}
          </Text>
        ) : rows.length === 0 ? (
          <EmptyState
            title={t('No conversations yet')}
            hint={t('Paste a npub above to start a private chat.')}
          />
        ) : (
          <GroupedList inset={64}>
            {rows.map((row) => (
              <Contained key={row.key} name="conversation row" of={chat.convs[row.key]}>
                <ConversationLine chat={chat} row={row} names={names} onOpen={onOpen} />
              </Contained>
            ))}
          </GroupedList>
        )}
        {!isSearching && rows.length > 0 && <EncryptionNote />}
        {!isSearching && <RelayStatus />}
      </ScrollView>
    </View>
  );
}

/**
 * The line takes the whole chat state and so runs on each render of the list. Only the card below
 * it is spared, by comparing the finished texts.
 */
type LineProps = Pick<Props, 'chat' | 'names' | 'onOpen'> & { readonly row: ConversationRow };

/** Passes only texts to the card, so that a card is drawn again only when its own texts change. */
const ConversationLine = ({ chat, row, names, onOpen }: LineProps) => (
  <ConversationCard
    {...describeConversation(chat, row, names)}
    conversation={row.key}
    onOpen={onOpen}
    onPin={pin}
  />
);

/**
 * Defined outside the components, so it is the same function on each render, as the card's memo
 * needs. togglePin returns the new state, which picks the message: true for pinned, false for
 * unpinned.
 */
function pin(key: ConversationKey): void {
  toast(togglePin(key) ? t('Pinned to top') : t('Unpinned'), 'ok');
}

function RelayStatus() {
  const styles = useStyles(makeStyles);
  // Kept the same between renders, because React unsubscribes and subscribes again whenever it
  // gets another subscribe function.
  const subscribe = useCallback(
    (listener: () => void) => chatEngine.subscribeStatuses(listener),
    [],
  );
  // React compares the snapshots by identity, so statuses() must return the same object until
  // something changes. A new one on each call would make the component render without end.
  const statuses = useSyncExternalStore(subscribe, () => chatEngine.statuses());
  return (
    <Text style={[styles.note, styles.status]}>
      {chatEngine.isRunning()
        ? describeRelays(statuses)
        : t('Chat is off - enable it in Advanced Mode.')}
    </Text>
  );
}

/**
 * The status line uses note and status together. The later one wins, so its caption type and
 * larger top margin replace those of note, and only the muted color remains.
 */
const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1 },
    content: { padding: space.gutter, paddingTop: space.sm },
    clear: { width: 28, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
    hidden: { display: 'none' },
    note: { ...TYPE.secondary, color: muted, marginTop: space.sm },
    status: { ...TYPE.caption, textAlign: 'center', marginTop: space.xl },
  });
