/*
 * Shows one note with its replies above a composer that answers either the note itself or a chosen
 * reply. `ThreadView` supplies the panel and contains rendering errors, while `Thread` reads the
 * notes, the owner and the relay state from their stores. The id of the chosen reply is kept in
 * the thread's draft, not in component state, so it lasts as long as the typed text. Sending turns
 * the answered note into a thread position and passes it to `postNote`.
 */
import { useEffect, useMemo, useRef, useSyncExternalStore } from 'react';
import { type ScrollView, StyleSheet, Text, type TextInput, View } from 'react-native';
import { changeDraft, useDraft } from '../../../chat/drafts.ts';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { EmptyState } from '../../../ui/components/EmptyState.tsx';
import { FullScreenPanel } from '../../../ui/components/FullScreenPanel.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { ChatBubble, Close } from '../../../ui/icons/icons.tsx';
import { useKeyboardOverlap } from '../../../ui/keyboard-hooks.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { socialEngine } from '../../engine/social-engine.ts';
import { repliesOf } from '../../read-social.ts';
import { useSocial } from '../../social-store.ts';
import { ComposerRow } from '../ComposerRow.tsx';
import { NoteCard } from '../card/NoteCard.tsx';
import type { OpenLayer } from '../feed/layers.ts';
import { NoteScroll } from '../NoteScroll.tsx';
import { authorLabel } from '../people/author-label.ts';
import { postNote, replyTo } from '../post-note.ts';
import { useRelayStatus, useWaitingText } from '../relay-texts.ts';
import { DeleteNote } from './DeleteNote.tsx';

type Props = {
  /**
   * The note at the top of the view. It needn't be in the store yet: a waiting text stands in its
   * place until it is.
   */
  readonly rootId: string;
  /** The reply to scroll to at first. */
  readonly replyId?: string | undefined;
  readonly onOpen: OpenLayer;
  readonly onClose: () => void;
};

/** A note with the replies to it. */
export function ThreadView(props: Props) {
  const { rootId, onClose } = props;
  // Read here only for `Contained`; `Thread` looks the note up again by its id.
  const root = useSocial(({ notes }) => notes.get(rootId));
  return (
    <FullScreenPanel title={t('Thread')} onClose={onClose}>
      <Contained name="thread" of={root}>
        <Thread {...props} />
      </Contained>
    </FullScreenPanel>
  );
}

function Thread({ rootId, replyId, onOpen, onClose }: Props) {
  const styles = useStyles(makeStyles);
  const waiting = useWaitingText(t('Loading the thread...'));
  const status = useRelayStatus();
  // Tells an empty thread from one that is still loading: 'No replies yet' appears only once this
  // is true.
  const isKnown = useSyncExternalStore(socialEngine.subscribeThread, socialEngine.isThreadKnown);
  // Also a dependency of the memo below. Without it the list of replies would stay as it was when
  // new notes arrive.
  const notes = useSocial((state) => state.notes);
  const owner = useSocial((state) => state.owner);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `repliesOf` reads the notes from the store
  const replies = useMemo(() => repliesOf(rootId), [rootId, notes]);
  // One draft per thread, shared with the composer through this key. Choosing another reply
  // therefore changes the target but keeps the text.
  const draftKey = `square ${rootId}`;
  // The draft has the same form as in a chat, but only the id of the answered note is needed here.
  const targetId = useDraft(draftKey).reply?.s;
  // Null goes back to answering the note at the top. `x` and `a` only fill the form of a chat
  // draft; this view reads nothing but `s`.
  const setTargetId = (id: string | null) =>
    changeDraft(draftKey, { reply: id === null ? null : { s: id, x: '', a: 0 } });
  const root = notes.get(rootId);
  // Undefined if no reply is chosen or the chosen one isn't in the store, for instance when a
  // restored draft names a note that hasn't loaded yet. The answer then goes to the root and the
  // chip is hidden.
  const target = notes.get(targetId ?? '');
  const answered = target ?? root;
  const scroll = useRef<ScrollView>(null);
  const field = useRef<TextInput>(null);
  const isTyping = useKeyboardOverlap() > 0;
  // The effect runs when the keyboard opens or closes, not at each change of its height, so the
  // user can still scroll away from the end while he types.
  useEffect(() => {
    if (isTyping) scroll.current?.scrollToEnd({ animated: false });
  }, [isTyping]);

  // The target goes into the draft before the focus moves, so the field opens with the chip
  // already chosen.
  function answer(id: string): void {
    setTargetId(id);
    field.current?.focus();
  }

  async function send(text: string, photo: string | null): Promise<boolean> {
    // Neither the root nor a target is in the store yet, so there is nothing to reply to. False
    // reports that the note wasn't sent.
    if (!answered) return false;
    // The list below the note contains only its own replies, not the answers to them.
    const isListed = answered === root;
    // For a root A that is in no thread, an answer to A gets A as both root and parent, and
    // appears in the list. An answer to its reply B gets B as parent and isn't listed, so
    // `postNote` confirms it with a toast.
    const isSent = await postNote(text, photo, replyTo(answered), isListed);
    // Scrolls down to the new reply at the end of the list. After an answer to a reply the
    // position stays, as nothing was added here.
    if (isSent && isListed) scroll.current?.scrollToEnd();
    return isSent;
  }

  return (
    <>
      <NoteScroll
        ref={scroll}
        firstKey={replyId}
        onFirstPlaced={(y) => scroll.current?.scrollTo({ y, animated: false })}
        onRefresh={() => socialEngine.openThread(rootId)}
        head={
          root ? (
            <>
              <NoteCard note={root} onOpen={onOpen} openThread={rootId} />
              {root.pubkey === owner && <DeleteNote id={rootId} onDeleted={onClose} />}
              <SectionLabel>{t('Replies')}</SectionLabel>
            </>
          ) : (
            <EmptyState icon={<ChatBubble size={26} />} title={waiting} hint={status} />
          )
        }
        rows={replies.map((note) => (
          <View key={note.id}>
            <NoteCard note={note} onOpen={onOpen} openThread={rootId} />
            <View style={styles.reply}>
              <TextButton title={t('Reply')} onPress={() => answer(note.id)} />
            </View>
          </View>
        ))}
        empty={
          root && (
            <Text style={styles.none}>
              {isKnown ? t('No replies yet. Start the conversation.') : waiting}
            </Text>
          )
        }
      />
      <View style={styles.composer}>
        {target && (
          <PressableScale
            accessibilityRole="button"
            onPress={() => setTargetId(null)}
            style={styles.chip}
          >
            <Text numberOfLines={1} style={styles.chipText}>
              {t('Replying to {name}', { name: authorLabel(target.pubkey) })}
            </Text>
            <Close size={14} />
          </PressableScale>
        )}
        <ComposerRow
          draftKey={draftKey}
          ref={field}
          placeholder={t('Reply...')}
          sendTitle={t('Reply')}
          onSend={send}
        />
      </View>
    </>
  );
}

const makeStyles = ({ bg, text, muted, line, lineGold, goldDim, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    reply: { alignItems: 'flex-start' },
    none: { ...TYPE.secondary, color: muted },
    composer: {
      gap: space.sm,
      padding: space.sm,
      backgroundColor: bg,
      borderTopWidth: 1,
      borderTopColor: line,
    },
    chip: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'flex-start',
      gap: space.xs,
      maxWidth: '100%',
      minHeight: 32,
      paddingHorizontal: space.md,
      backgroundColor: goldDim,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: pill,
    },
    chipText: { ...TYPE.secondary, flexShrink: 1, color: text },
  });
