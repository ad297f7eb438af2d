/*
 * Draws a small icon, a name and the word "reposted" as a single button that opens the reposter.
 * The feed puts it above a NoteCard, whose own head opens the author of the note instead.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { Repost } from '../../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { OpenLayer } from '../feed/layers.ts';
import { useAuthorLabel } from '../people/author-label.ts';

/**
 * The public key of the person who reposted, not of the note's author. It serves both to find the
 * name and to open the person.
 */
type Props = { readonly by: string; readonly onOpen: OpenLayer };

/** A line above a note that names the person who reposted it. */
export function RepostLine({ by, onOpen }: Props) {
  const styles = useStyles(makeStyles);
  const { muted } = useT();
  const name = useAuthorLabel(by);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={name}
      onPress={() => onOpen({ kind: 'author', pub: by })}
      style={styles.line}
    >
      <Repost size={14} color={muted} />
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <Text style={styles.verb}>{t('reposted')}</Text>
    </PressableScale>
  );
}

/**
 * The name may shrink, so a long one is cut to fit its single line and leaves room for the verb
 * after it.
 */
const makeStyles = ({ goldText, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.xs,
      minHeight: 32,
      paddingHorizontal: space.md,
    },
    // A separate element, so that right-to-left characters in the name can't reorder the other words.
    name: { ...TYPE.secondary, flexShrink: 1, color: goldText },
    verb: { ...TYPE.secondary, color: muted },
  });
