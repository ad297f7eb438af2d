/*
 * Previews the public feed with a link to it, up to three notes and, while the feed is loading,
 * skeleton rows. Mounting the preview calls `openFeed`; the notes then arrive through the social
 * store, whose feed order triggers the next render. The number of note rows is fixed at the first
 * render, and loaded notes take the place of skeletons within that number. Pressing a note does
 * the same as pressing the link: it opens the feed, not that note.
 */
import { useEffect, useId, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { cutText } from '../../core/format/cut-text.ts';
import { toPlainText } from '../../core/plain-text.ts';
import { t } from '../../i18n/translate.ts';
import { socialEngine } from '../../social/engine/social-engine.ts';
import { useNoteAge } from '../../social/screens/note-age.ts';
import { useAuthorLabel } from '../../social/screens/people/author-label.ts';
import { namedText } from '../../social/screens/people/named-text.ts';
import { useIsSquareKnown } from '../../social/screens/relay-texts.ts';
import type { SocialNote } from '../../social/social-state.ts';
import { getSocialState, useSocial } from '../../social/social-store.ts';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { ListRow } from '../../ui/components/ListRow.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { SkeletonRow } from '../../ui/components/SkeletonRow.tsx';
import { SquareGlyph } from '../../ui/icons/icons.tsx';
import { Identicon } from '../../ui/identicon/Identicon.tsx';
import { useOnline } from '../../ui/need-network.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { Badge } from '../Badge.tsx';
import { MenuRow } from './MenuRow.tsx';

const PREVIEW_COUNT = 3;
const PREVIEW_LENGTH = 90;
/**
 * React keys for the skeleton rows. There must be at least `PREVIEW_COUNT` of them, or too few
 * skeletons would be drawn.
 */
const BLANKS = ['first', 'second', 'third'];

/** Shows the newest notes of the public feed. */
export function SquarePreview({ onOpen }: { readonly onOpen: () => void }) {
  const styles = useStyles(makeStyles);
  // Notes are only requested once this preview is visible.
  useEffect(() => socialEngine.openFeed(), []);
  // Selects only the order of the notes, so that reactions and profiles cause no new render.
  const ids = useSocial(({ feedOrder }) => feedOrder.square);
  // Read without a subscription: a change to this map alone draws nothing new, and its current
  // content is picked up at the next render.
  const { notes } = getSocialState();
  // The number of rows stays the same, so that the buttons below don't move while the user is about to
  // press one.
  const [count] = useState(Math.min(ids.length || PREVIEW_COUNT, PREVIEW_COUNT));
  // The newest ids are at the end of the list: with a count of 3, the ids a, b, c, d, e become e,
  // d, c. The count must not be 0, because `slice(-0)` returns the whole list; the `||` above
  // prevents that by turning an empty feed into 3.
  const newest = ids.slice(-count).reverse();
  // Called on a line of its own, because behind the `&&` below the hook would be skipped while
  // offline.
  const isKnown = useIsSquareKnown();
  const isLoading = useOnline() && !isKnown && socialEngine.isRunning();
  // Skeletons fill the places that have no note yet. With a count of 3 and one note, `slice(1, 3)`
  // gives two of them; with three notes it gives none.
  const expected = isLoading ? BLANKS.slice(newest.length, count) : [];
  return (
    <>
      <View style={styles.head}>
        <SectionLabel>{t('Square')}</SectionLabel>
        <Text style={styles.count}>{ids.length}</Text>
      </View>
      <GroupedList inset={68}>
        <MenuRow
          icon={
            <Badge>
              <SquareGlyph size={20} />
            </Badge>
          }
          title={t('Public notes')}
          hint={t('Open the Square')}
          accessibilityLabel={t('Open the Square')}
          onPress={onOpen}
        />
        {newest.map((id) => {
          // The order and the map are separate, so an id without a note is skipped instead of
          // breaking the list.
          const note = notes.get(id);
          return note && <NoteRow key={id} note={note} onPress={onOpen} />;
        })}
        {expected.map((key) => (
          <View key={key} style={styles.blank}>
            <SkeletonRow />
          </View>
        ))}
      </GroupedList>
    </>
  );
}

type NoteProps = { readonly note: SocialNote; readonly onPress: () => void };

/**
 * Shows one note with its author and age. All these rows have the same label, "Public notes"; what
 * tells them apart for a screen reader is the description, which points to the author and text
 * through `wordsId`. The text is cut after `namedText` has run, so the limit of 90 applies to what
 * that returns, not to the raw note.
 */
function NoteRow({ note, onPress }: NoteProps) {
  const styles = useStyles(makeStyles);
  const { pubkey, at, text } = note;
  const author = useAuthorLabel(pubkey);
  const age = useNoteAge(at);
  const wordsId = useId();
  return (
    <ListRow accessibilityLabel={t('Public notes')} describedBy={wordsId} onPress={onPress}>
      <View style={styles.face}>
        <Identicon pub={pubkey} size={36} />
      </View>
      <View nativeID={wordsId} style={styles.main}>
        <Text numberOfLines={1} style={styles.author}>
          {author}
          <Text style={styles.age}>{`  ${age}`}</Text>
        </Text>
        <Text numberOfLines={2} style={styles.text}>
          {toPlainText(cutText(namedText(text), PREVIEW_LENGTH))}
        </Text>
      </View>
    </ListRow>
  );
}

/** The height of the author's name with two lines of text. A shorter note gets the same height. */
const WORDS_HEIGHT = TYPE.bodyEmphasis.lineHeight + 2 + 2 * TYPE.secondary.lineHeight;

/**
 * The gap of 2 in `main` is also counted in `WORDS_HEIGHT`, so the two have to change together. A
 * skeleton has a fixed height, with `space.md` added above and below the height of the words.
 */
const makeStyles = ({ text, muted, goldText, lineGold, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    head: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between' },
    count: {
      ...TYPE.caption,
      color: goldText,
      fontVariant: ['tabular-nums'],
      paddingVertical: 2,
      paddingHorizontal: space.sm,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: pill,
    },
    // As wide as the badge of the row "Public notes", so that all texts begin at the same place.
    face: { width: 40, alignItems: 'center' },
    main: { flex: 1, gap: 2, minHeight: WORDS_HEIGHT, justifyContent: 'center' },
    blank: { height: WORDS_HEIGHT + 2 * space.md, justifyContent: 'center' },
    author: { ...TYPE.bodyEmphasis, color: text },
    age: { ...TYPE.caption, color: muted },
    text: { ...TYPE.secondary, color: muted },
  });
