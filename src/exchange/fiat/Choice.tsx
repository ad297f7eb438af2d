import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type PickerItem, TokenPicker } from '../../token-picker/TokenPicker.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { ChevronRight } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly value: string;
  /** Tells more about the value. */
  readonly note?: string | undefined;
  readonly icon?: ReactNode;
  readonly accessibilityLabel: string;
  /** Of the sheet with all that can be chosen. */
  readonly title: string;
  readonly items: readonly PickerItem[];
  readonly onPick: (key: string) => void;
};

/** What is chosen, and the way to the others. */
export function Choice({ value, note, icon, accessibilityLabel, title, items, onPick }: Props) {
  const styles = useStyles(makeStyles);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <PressableScale
        accessibilityRole="button"
        accessibilityLabel={accessibilityLabel}
        onPress={() => setIsOpen(true)}
        style={styles.button}
      >
        {icon}
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.value}>
            {value}
          </Text>
          {note !== undefined && (
            <Text numberOfLines={1} style={styles.note}>
              {note}
            </Text>
          )}
        </View>
        <ChevronRight size={16} />
      </PressableScale>
      <TokenPicker
        visible={isOpen}
        title={title}
        items={items}
        onSelect={({ key }: PickerItem) => onPick(key)}
        onClose={() => setIsOpen(false)}
      />
    </>
  );
}

const makeStyles = ({ text, muted, panel, lineStrong, r, space }: ThemeTokens) =>
  StyleSheet.create({
    button: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      minHeight: 56,
      paddingHorizontal: space.md,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    },
    texts: { flex: 1, minWidth: 0 },
    value: { ...TYPE.bodyEmphasis, color: text },
    note: { ...TYPE.caption, color: muted },
  });
