import { StyleSheet, Text, View } from 'react-native';
import { PressableScale } from '../ui/components/PressableScale.tsx';
import { ChevronRight } from '../ui/icons/icons.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';

type Props = {
  readonly label: string;
  readonly value: string;
  /** For the value. */
  readonly color?: string | undefined;
  /** Leads to where the value is changed. */
  readonly onPress?: () => void;
  readonly accessibilityLabel?: string;
};

/** A line of a review: what it is, and how much. */
export function FactRow({ label, value, color, onPress, accessibilityLabel }: Props) {
  const styles = useStyles(makeStyles);
  const fact = (
    <>
      <Text style={styles.label}>{label}</Text>
      <Text selectable={!onPress} style={[styles.value, color !== undefined && { color }]}>
        {value}
      </Text>
    </>
  );
  if (!onPress) return <View style={styles.row}>{fact}</View>;
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={styles.row}
    >
      {fact}
      <ChevronRight size={16} />
    </PressableScale>
  );
}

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
    label: { ...TYPE.secondary, color: muted, flexShrink: 0, maxWidth: '50%' },
    value: {
      ...TYPE.bodyEmphasis,
      fontVariant: ['tabular-nums'],
      color: text,
      flex: 1,
      minWidth: 0,
      textAlign: 'right',
    },
  });
