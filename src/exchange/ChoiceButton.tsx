/*
 * Draws a pressable row with an optional icon, a title and an optional note, and leaves the press
 * and the outer style to its caller. The note's id is handed to the row as its description.
 */
import { type ReactNode, useId } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { LinkRow } from '../ui/components/LinkRow.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';

type Props = {
  readonly icon?: ReactNode;
  readonly title: string;
  /** The maximum number of lines of the title. */
  readonly titleLines?: number;
  /** A second, smaller line below the title. */
  readonly note?: string | undefined;
  readonly accessibilityLabel: string;
  readonly onPress: () => void;
  /**
   * Comes after the button's own style in the list, so it wins where both set the same property,
   * such as `minHeight`.
   */
  readonly style: StyleProp<ViewStyle>;
};

/** A button that shows the current choice and opens the list of alternatives. */
export function ChoiceButton(props: Props) {
  const { icon, title, titleLines = 1, note, accessibilityLabel, onPress, style } = props;
  const styles = useStyles(makeStyles);
  // An id of its own for each button, so that several on one page don't describe each other.
  const noteId = useId();
  return (
    <LinkRow
      accessibilityLabel={accessibilityLabel}
      describedBy={noteId}
      onPress={onPress}
      style={[styles.button, style]}
    >
      {icon}
      <View style={styles.texts}>
        <Text numberOfLines={titleLines} style={styles.title}>
          {title}
        </Text>
        {note !== undefined && (
          <Text nativeID={noteId} numberOfLines={1} style={styles.note}>
            {note}
          </Text>
        )}
      </View>
    </LinkRow>
  );
}

/**
 * `texts` fills the width beside the icon. Its `minWidth: 0` lets it become narrower than its
 * content, so a long title is cut at `titleLines` instead of pushing the row wider.
 */
const makeStyles = ({ text, muted, panel, lineStrong, r, space }: ThemeTokens) =>
  StyleSheet.create({
    button: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      minHeight: 56,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    },
    texts: { flex: 1, minWidth: 0 },
    title: { ...TYPE.bodyEmphasis, color: text },
    note: { ...TYPE.caption, color: muted },
  });
