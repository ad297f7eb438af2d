import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { ChevronRight } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE, WHOLE_WORDS } from '../../ui/typography.ts';

type Props = {
  readonly title: string;
  /** The title, unless given. */
  readonly accessibilityLabel?: string;
  /** What is set now; the row then leads on to where it is changed. */
  readonly value?: string;
  readonly icon?: ReactNode;
  readonly isRed?: boolean;
  readonly onPress: () => void;
};

/** One row of the tab's lists. */
export function ProfileRow({
  title,
  accessibilityLabel = title,
  value,
  icon,
  isRed = false,
  onPress,
}: Props) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      dim
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={styles.row}
    >
      <Text style={[styles.title, isRed && styles.red]}>{title}</Text>
      {value !== undefined && (
        <>
          <Text numberOfLines={3} style={styles.value}>
            {value}
          </Text>
          <ChevronRight size={18} />
        </>
      )}
      {icon}
    </PressableScale>
  );
}

const makeStyles = ({ text, muted, red, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      minHeight: 52,
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      paddingVertical: space.md,
      paddingHorizontal: space.lg,
    },
    title: { ...TYPE.body, ...WHOLE_WORDS, flexGrow: 1, flexShrink: 1, color: text },
    red: { color: red },
    // On a narrow phone it makes room first: the title says what the row is for.
    value: { ...TYPE.secondary, flexShrink: 3, color: muted, textAlign: 'right' },
  });
