/*
 * Draws one notification as a pressable row: picture, name and action, an optional detail, a dot
 * while it is unread, and the age. The row's chatName decides how the person appears: with one,
 * the chat name and an identicon are shown, without one the public name and picture. The age comes
 * from a timer shared by all ages, so it moves on while the list stands idle.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Identicon } from '../../../ui/identicon/Identicon.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useNoteAge } from '../note-age.ts';
import { useAuthorLabel } from '../people/author-label.ts';
import { PersonPicture } from '../people/PersonPicture.tsx';
import type { NoticeRow } from './notice-rows.ts';

type Props = { readonly row: NoticeRow; readonly onPress: () => void };

export function NoticeLine({ row, onPress }: Props) {
  const { actor, chatName, verb, detail, at, isUnread } = row;
  const styles = useStyles(makeStyles);
  // Hooks must run in the same order on each draw, so the public name is read even if the chat
  // name wins.
  const publicName = useAuthorLabel(actor);
  const name = chatName ?? publicName;
  // A row from 90 seconds ago shows 1m, and turns to 2m at the first shared tick after 120
  // seconds.
  const age = useNoteAge(at);
  const tone = isUnread ? styles.unread : styles.read;
  // A screen reader gets the row as one phrase, for example "My Bob messaged you · 2, Voice
  // message"; a missing detail leaves no stray comma.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={[`${name} ${verb}`, detail].filter(Boolean).join(', ')}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {chatName === null ? (
        <PersonPicture pub={actor} size={34} />
      ) : (
        <Identicon pub={actor} size={38} />
      )}
      <View style={styles.lines}>
        <View style={styles.deed}>
          <Text numberOfLines={1} style={[styles.name, tone]}>
            {name}
          </Text>
          <Text style={[styles.text, tone]}>{verb}</Text>
        </View>
        {!!detail && (
          <Text numberOfLines={1} style={[styles.detail, tone]}>
            {detail}
          </Text>
        )}
      </View>
      {isUnread && <View style={styles.dot} />}
      <Text style={styles.age}>{age}</Text>
    </Pressable>
  );
}

const makeStyles = ({ text, muted, gold, goldDim, font, r, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 56,
      paddingVertical: space.xs,
      borderRadius: r,
    },
    pressed: { backgroundColor: goldDim },
    lines: { flex: 1, minWidth: 0 },
    // A long name wraps, so that it can't push the action out of view and show a false one instead.
    deed: { flexDirection: 'row', flexWrap: 'wrap' },
    // Without the padding, the last letter would be cut off in italics.
    name: { ...TYPE.body, maxWidth: '100%', paddingRight: space.xs },
    text: { ...TYPE.body, maxWidth: '100%' },
    detail: TYPE.secondary,
    unread: { fontFamily: font.semi, color: text },
    read: { fontStyle: 'italic', color: muted },
    dot: { width: 8, height: 8, backgroundColor: gold, borderRadius: 4 },
    age: { ...TYPE.caption, color: muted },
  });
