import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { type PickerItem, TokenPicker } from '../../token-picker/TokenPicker.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { ChoiceButton } from '../ChoiceButton.tsx';

type Props = {
  readonly value: string;
  /** A second, smaller line below the value. */
  readonly note?: string | undefined;
  readonly icon?: ReactNode;
  readonly accessibilityLabel: string;
  /** The title of the sheet with all alternatives. */
  readonly title: string;
  readonly items: readonly PickerItem[];
  readonly onPick: (key: string) => void;
};

/** A button that shows the current choice and opens a sheet with all alternatives. */
export function Choice({ value, note, icon, accessibilityLabel, title, items, onPick }: Props) {
  const styles = useStyles(makeStyles);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <ChoiceButton
        icon={icon}
        title={value}
        titleLines={2}
        note={note}
        accessibilityLabel={accessibilityLabel}
        onPress={() => setIsOpen(true)}
        style={styles.button}
      />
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

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({ button: { flex: 1, paddingHorizontal: space.md } });
