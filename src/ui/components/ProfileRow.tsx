import { type ReactNode, useId } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ChevronRight } from '../icons/icons.tsx';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';
import { ListRow } from './ListRow.tsx';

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
        {/* The name of a site breaks after its dots. */}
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
    // What has no room beside the title stands below it.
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
