import { type ReactNode, useId } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ChevronRight } from '../icons/icons.tsx';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';
import { ListRow } from './ListRow.tsx';

type Props = {
  readonly title: string;
  /** By default the title. */
  readonly accessibilityLabel?: string;
  /** The current value of a setting. The row then leads to a screen that changes it. */
  readonly value?: string;
  readonly icon?: ReactNode;
  readonly isRed?: boolean;
  readonly onPress: () => void;
};

/** One row in the lists of the Profile tab. */
export function ProfileRow({
  title,
  accessibilityLabel = title,
  value,
  icon,
  isRed = false,
  onPress,
}: Props) {
  const styles = useStyles(makeStyles);
  const valueId = useId();
  return (
    <ListRow
      accessibilityLabel={accessibilityLabel}
      describedBy={value === undefined ? undefined : valueId}
      onPress={onPress}
      style={styles.row}
    >
      <View style={styles.texts}>
        <Text style={[styles.title, isRed && styles.red]}>{title}</Text>
        {/* The zero-width spaces let a long domain name wrap after its dots. */}
        {value !== undefined && (
          <Text nativeID={valueId} style={styles.value}>
            {value.replaceAll('.', '.\u200b')}
          </Text>
        )}
      </View>
      {value !== undefined && <ChevronRight size={18} />}
      {icon}
    </ListRow>
  );
}

const makeStyles = ({ text, muted, red, space }: ThemeTokens) =>
  StyleSheet.create({
    row: { gap: space.sm },
    // If the value doesn't fit next to the title, it wraps below it.
    texts: {
      flex: 1,
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'space-between',
      columnGap: space.md,
    },
    title: { ...TYPE.body, color: text, maxWidth: '100%' },
    red: { color: red },
    value: { ...TYPE.secondary, color: muted, maxWidth: '100%' },
  });
