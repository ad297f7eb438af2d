/*
 * Draws a note as a card: the author, a quote of the thread's first note, the text and pictures, a
 * notice if the user's own note was refused, and the action buttons. NoteCard is a memoized shell
 * that puts Card inside Contained, and Card builds the content from the blocks that noteBlocks
 * returns. Parts that open something receive onOpen. ThreadArea also accepts null in its place,
 * which is how Card turns off links to the thread that is already open.
 */
import { memo, type ReactNode, useDeferredValue } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { FLAT } from '../../../platform/flat.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { SocialNote } from '../../social-state.ts';
import { useSocial } from '../../social-store.ts';
import type { OpenLayer } from '../feed/layers.ts';
import { useNoteAge } from '../note-age.ts';
import { useAuthorLabel } from '../people/author-label.ts';
import { namedText } from '../people/named-text.ts';
import { PersonPicture } from '../people/PersonPicture.tsx';
import { ACTIONS_HEIGHT, NoteActions } from './NoteActions.tsx';
import { NoteImage } from './NoteImage.tsx';
import { NoteText } from './NoteText.tsx';
import { noteBlocks } from './note-blocks.ts';
import { OwnFateWord, RefusedNote } from './OwnFate.tsx';

/**
 * NoteCard compares these props by identity, so a note that is changed in place would not be drawn
 * again.
 */
type Props = {
  readonly note: SocialNote;
  /** Must be the same function at each render, or every card is drawn again. */
  readonly onOpen: OpenLayer;
  /** The thread that is already open. Links to it are disabled. */
  readonly openThread?: string;
};

/** The card of a public note. */
export const NoteCard = memo((props: Props) => (
  <Contained name="note" of={props.note}>
    <Card {...props} />
  </Contained>
));

/**
 * The hooks and noteBlocks run here and not in NoteCard, because Contained can only catch errors
 * of the components below it.
 */
function Card({ note, onOpen, openThread }: Props) {
  const styles = useStyles(makeStyles);
  const name = useAuthorLabel(note.pubkey);
  const age = useNoteAge(note.at);
  // Selects the answer and not the owner, so the card is drawn again only if the answer changes.
  // The state of publishing is shown for the user's own notes only.
  const isOwn = useSocial(({ owner }) => owner === note.pubkey);
  // The buttons are half of the rendering work, so the text is drawn first.
  const hasActions = useDeferredValue(true, false);
  // The feed passes no openThread, so this is false there: texts are cut and the card links to its
  // thread.
  const isOpen = note.id === openThread;
  const blocks = noteBlocks(note).map((block, at) => {
    // A note can contain the same picture twice, so its URL would not be a unique key. The
    // position is.
    const key = `${at}`;
    return block.kind === 'image' ? (
      <NoteImage key={key} url={block.url} />
    ) : (
      <NoteText key={key} tokens={block.tokens} onOpen={onOpen} isWhole={isOpen} />
    );
  });
  // With thread R open, a reply to R still quotes R, but the quote can't be pressed, while the
  // reply's own text still opens a thread with the reply's id. On the card of R itself, neither
  // the quote nor the text is a link.
  return (
    <View role="article" style={styles.card}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={name}
        onPress={() => onOpen({ kind: 'author', pub: note.pubkey })}
        style={styles.head}
      >
        <PersonPicture pub={note.pubkey} size={30} />
        <View style={styles.author}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text style={styles.age}>
            {age}
            {isOwn && <OwnFateWord id={note.id} />}
          </Text>
        </View>
      </Pressable>
      {note.root && (
        <Quote id={note.root} onOpen={isOpen || note.root === openThread ? null : onOpen} />
      )}
      {blocks.length > 0 && (
        <ThreadArea id={note.id} onOpen={isOpen ? null : onOpen} style={styles.body}>
          {blocks}
        </ThreadArea>
      )}
      {isOwn && <RefusedNote id={note.id} />}
      {/* An error in other people's reactions must not hide the note itself. */}
      <Contained name="note actions" fallback={null}>
        {hasActions ? <NoteActions note={note} onOpen={onOpen} /> : <View style={styles.actions} />}
      </Contained>
    </View>
  );
}

/** Quotes the first note of the thread that a reply belongs to. */
function Quote({ id, onOpen }: Pick<AreaProps, 'id' | 'onOpen'>) {
  // The root may not be in the store yet. The card then has no quote, and this subscription adds
  // it as soon as the root arrives.
  const root = useSocial(({ notes }) => notes.get(id));
  if (!root) return null;
  return (
    <Contained name="quote" of={root}>
      <QuotedNote root={root} onOpen={onOpen} />
    </Contained>
  );
}

type QuotedProps = Pick<AreaProps, 'onOpen'> & { readonly root: SocialNote };

/**
 * Separate from Quote because useAuthorLabel needs the root's key, and a hook can't follow the
 * early return there. It also places the drawing of the quote inside Contained.
 */
function QuotedNote({ root, onOpen }: QuotedProps) {
  const styles = useStyles(makeStyles);
  const name = useAuthorLabel(root.pubkey);
  return (
    <ThreadArea id={root.id} onOpen={onOpen} style={styles.quote}>
      <Text numberOfLines={1} style={styles.quotedName}>
        {name}
      </Text>
      <Text numberOfLines={2} style={styles.quotedText}>
        {namedText(root.text)}
      </Text>
    </ThreadArea>
  );
}

type AreaProps = {
  readonly id: string;
  /**
   * Null draws the same content in a plain View that can't be pressed.
   */
  readonly onOpen: OpenLayer | null;
  readonly style: StyleProp<ViewStyle>;
  readonly children: ReactNode;
};

/**
 * An area that opens a thread. Its role is "group", not "button", so that screen readers find the text and
 * links in it.
 */
function ThreadArea({ id, onOpen, style, children }: AreaProps) {
  // Leaving out the Pressable also leaves out its label, so screen readers don't offer a thread
  // that is already open.
  if (!onOpen) return <View style={style}>{children}</View>;
  return (
    <Pressable
      role="group"
      accessibilityLabel={t('Show this thread')}
      onPress={() => onOpen({ kind: 'thread', id })}
      style={style}
    >
      {children}
    </Pressable>
  );
}

/**
 * The style `actions` holds the room for one line of buttons during the first render. Chips that
 * wrap make the real row higher than that.
 */
const makeStyles = ({ panelSolid, panel2, line, gold, text, muted, rM, space }: ThemeTokens) =>
  StyleSheet.create({
    card: {
      ...FLAT,
      padding: space.md,
      paddingBottom: space.xs,
      backgroundColor: panelSolid,
      borderWidth: 1,
      borderColor: line,
      borderRadius: rM,
      // A letter with many combining marks would cover the cards around it.
      overflow: 'hidden',
    },
    head: { ...FLAT, flexDirection: 'row', alignItems: 'center', gap: space.sm },
    author: { ...FLAT, flex: 1, minWidth: 0 },
    name: { ...TYPE.title, color: text },
    age: { ...TYPE.caption, color: muted },
    quote: {
      ...FLAT,
      marginTop: space.sm,
      paddingVertical: space.xs,
      paddingHorizontal: space.sm,
      backgroundColor: panel2,
      borderLeftWidth: 3,
      borderLeftColor: gold,
      borderRadius: space.xs,
      overflow: 'hidden',
    },
    quotedName: { ...TYPE.caption, color: text },
    quotedText: { ...TYPE.secondary, color: muted },
    actions: { height: ACTIONS_HEIGHT },
    body: { ...FLAT, gap: space.sm, marginTop: space.sm },
  });
