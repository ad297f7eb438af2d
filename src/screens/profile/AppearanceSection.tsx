/*
 * Reads the theme mode, language and currency through hooks and writes each choice straight to the
 * setter that belongs to it, so this code keeps no copy that could go stale. The picker items are
 * built once, when the module loads, with the language or currency code as their key. A pick hands
 * that key back to the setter.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { en } from '../../core/text.ts';
import { CURRENCIES, setCurrency, useCurrency } from '../../i18n/currency.ts';
import { LANGUAGES, setLanguage, t, useTexts } from '../../i18n/translate.ts';
import { type PickerItem, TokenPicker } from '../../token-picker/TokenPicker.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { ProfileRow } from '../../ui/components/ProfileRow.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { SegmentedControl } from '../../ui/components/SegmentedControl.tsx';
import { type ThemeMode, useT, useTheme } from '../../ui/theme.tsx';

const MODES: readonly ThemeMode[] = ['light', 'dark', 'system'];
/**
 * Passed to `t` during rendering, not here: this constant is evaluated once and would not follow a
 * later change of language.
 */
const MODE_NAMES: Readonly<Record<ThemeMode, string>> = en({
  light: 'Light',
  dark: 'Dark',
  system: 'System',
});

/**
 * German becomes key 'de', symbol 'DE', name 'German' and chainLabel 'Deutsch'. Where both names
 * are equal, spreading `false` adds no `chainLabel` at all.
 */
const LANGUAGE_ITEMS: readonly PickerItem[] = LANGUAGES.map(({ code, label, native }) => ({
  key: code,
  symbol: code.toUpperCase(),
  name: label,
  // The language's own name, shown in the row and found by the search, for users who can't read English.
  ...(native !== label && { chainLabel: native }),
}));
const CURRENCY_ITEMS: readonly PickerItem[] = CURRENCIES.map(({ code, symbol, label }) => ({
  key: code,
  symbol,
  name: label,
  chainLabel: code,
}));

/** The settings for theme, language and currency. */
export function AppearanceSection() {
  const { mode, setMode } = useTheme();
  const { space } = useT();
  // The code marks the chosen item and is looked up for the row's text, so 'de' shows 'Deutsch'. A
  // code that isn't in the list shows 'English'.
  const { language } = useTexts();
  const currency = useCurrency();
  return (
    <>
      <SectionLabel>{t('System theme')}</SectionLabel>
      <SegmentedControl
        options={MODES}
        value={mode}
        onChange={setMode}
        labelFor={(option) => t(MODE_NAMES[option])}
        accessibilityLabel={t('Theme mode')}
      />
      <View style={{ height: space.md }} />
      <GroupedList>
        <ChoiceRow
          title={t('App language')}
          value={LANGUAGES.find(({ code }) => code === language)?.native ?? 'English'}
          items={LANGUAGE_ITEMS}
          chosen={language}
          onSelect={setLanguage}
        />
        <ChoiceRow
          title={t('Display currency')}
          value={currency}
          items={CURRENCY_ITEMS}
          chosen={currency}
          onSelect={setCurrency}
        />
      </GroupedList>
    </>
  );
}

type ChoiceRowProps = {
  readonly title: string;
  readonly value: string;
  readonly items: readonly PickerItem[];
  /**
   * The key of the current item, while `value` is the text in the row.
   */
  readonly chosen: string;
  readonly onSelect: (key: string) => void;
};

/** A setting that opens a sheet with all choices. */
function ChoiceRow({ title, value, items, chosen, onSelect }: ChoiceRowProps) {
  // Each row has its own flag, so one picker opens without the other. Only `onClose` resets it;
  // `onSelect` doesn't.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <ProfileRow title={title} value={value} onPress={() => setIsOpen(true)} />
      <TokenPicker
        visible={isOpen}
        title={title}
        items={items}
        chosen={chosen}
        onSelect={(item: PickerItem) => onSelect(item.key)}
        onClose={() => setIsOpen(false)}
      />
    </>
  );
}
