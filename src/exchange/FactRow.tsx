import { StyleSheet, Text } from 'react-native';
import { LinkRow } from '../ui/components/LinkRow.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';

type Props = {
  readonly label: string;
  readonly value: string;
  /** The colour of the value. */
  readonly color?: string | undefined;
  /** Opens the setting behind the value. */
  readonly onPress?: () => void;
  readonly accessibilityLabel?: string;
};

/** A line of a review, with a label and a value. */
export function FactRow({ label, value, color, onPress, accessibilityLabel }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <LinkRow accessibilityLabel={accessibilityLabel} onPress={onPress} style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <Text selectable={!onPress} style={[styles.value, color !== undefined && { color }]}>
        {value}
      </Text>
    </LinkRow>
  );
}

/** The label leaves room for the longest word, so that no number is broken into two lines. */
const WHOLE_NUMBER: object = { flexBasis: 'min-content' };

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 44,
      paddingVertical: space.sm,
      paddingHorizontal: space.md,
    },
    label: {
      ...TYPE.secondary,
      color: muted,
      flexShrink: 1e6,
      maxWidth: '40%',
    },
    value: {
      ...TYPE.bodyEmphasis,
      ...WHOLE_NUMBER,
      fontVariant: ['tabular-nums'],
      color: text,
      flexGrow: 1,
      flexShrink: 1,
      minWidth: 0,
      textAlign: 'right',
    },
  });
