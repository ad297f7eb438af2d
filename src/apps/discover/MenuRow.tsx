/*
 * Lays out one pressable row with an icon, a title above a hint, and a chevron at the end. The
 * tab, the menu and the feed preview build their entries from it, so a change of its height or
 * text styles shows in all three.
 */
import { type ReactNode, useId } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ListRow } from '../../ui/components/ListRow.tsx';
import { ChevronRight } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly icon: ReactNode;
  readonly title: string;
  readonly hint: string;
  /** By default the title. */
  readonly accessibilityLabel?: string;
  readonly onPress: () => void;
};

/** A row that opens another screen. */
export function MenuRow(props: Props) {
  // The default applies to an undefined label only; an empty string would be passed on as the
  // label.
  const { icon, title, hint, accessibilityLabel = title, onPress } = props;
  const styles = useStyles(makeStyles);
  // Links the row to its hint for screen readers: `describedBy` names the element whose `nativeID`
  // is this id. Each row needs its own id, since many rows are on the screen together.
  const hintId = useId();
  return (
    <ListRow
      accessibilityLabel={accessibilityLabel}
      describedBy={hintId}
      onPress={onPress}
      style={styles.row}
    >
      {icon}
      <View style={styles.main}>
        <Text style={styles.title}>{title}</Text>
        <Text nativeID={hintId} style={styles.hint}>
          {hint}
        </Text>
      </View>
      <ChevronRight size={18} />
    </ListRow>
  );
}

const makeStyles = ({ text, muted }: ThemeTokens) =>
  StyleSheet.create({
    row: { minHeight: 64 },
    main: { flex: 1, gap: 2 },
    title: { ...TYPE.bodyEmphasis, color: text },
    hint: { ...TYPE.secondary, color: muted },
  });
