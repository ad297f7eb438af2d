/*
 * Shows a titled list with a search field, for tokens or for other items such as currencies. The
 * typed text and the items go through `listLines`, which returns one flat array of headings,
 * items, an "add" line or a "nothing found" line, and `drawLine` turns each into a row. The search
 * text is local state, so it is lost when the list is unmounted. Selecting and adding are left to
 * the caller.
 */
import { useMemo, useState } from 'react';
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n/translate.ts';
import { makeAssetRowStyles } from '../ui/components/asset-row.ts';
import { GlyphCircle } from '../ui/components/GlyphCircle.tsx';
import { SectionLabel } from '../ui/components/SectionLabel.tsx';
import { TextField } from '../ui/components/TextField.tsx';
import { Plus, Search } from '../ui/icons/icons.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { PickerRow } from './PickerRow.tsx';
import { listLines, type PickerItem, type PickerLine } from './picker-item.ts';

type Props<Item> = {
  readonly title: string;
  readonly items: readonly Item[];
  /** The key of the selected row. */
  readonly chosen?: string | undefined;
  /**
   * Gets the whole item, so a caller whose items have more fields, such as a rate, gets these back
   * too. Pass the same function on each render, or the memoised rows are all drawn again.
   */
  readonly onSelect: (item: Item) => void;
  /** Absent in lists to which no token can be added. */
  readonly onAdd?: (() => void) | undefined;
};

export function PickerList<Item extends PickerItem>({
  title,
  items,
  chosen,
  onSelect,
  onAdd,
}: Props<Item>) {
  const styles = useStyles(makeStyles);
  const [search, setSearch] = useState('');
  // A boolean, because a caller may pass a new `onAdd` function on each render, and the lines
  // would then be computed again each time.
  const hasAdd = onAdd !== undefined;
  const lines = useMemo(() => listLines(items, search, hasAdd), [items, search, hasAdd]);

  function drawLine(line: PickerLine<Item>) {
    switch (line.kind) {
      case 'heading':
        return (
          <View style={styles.heading}>
            <SectionLabel>{t(line.text)}</SectionLabel>
          </View>
        );
      // The comparison is made here, so that a new choice changes the props of only the former and
      // the new row. If `chosen` is absent, no row is marked.
      case 'item':
        return (
          <PickerRow item={line.item} isChosen={line.item.key === chosen} onSelect={onSelect} />
        );
      case 'add':
        return onAdd ? <AddRow onPress={onAdd} /> : null;
      case 'none':
        return (
          <Text role="status" style={styles.none}>
            {t('Nothing found')}
          </Text>
        );
    }
  }

  // `renderItem` is a new function on each render, so the list draws its mounted lines again, and
  // the memo of `PickerRow` stops the work there. Line keys must be unique across headings and
  // items.
  return (
    <View style={styles.sheet}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <TextField
        value={search}
        onChange={setSearch}
        placeholder={t('Search')}
        accessibilityLabel={t('Search {title}', { title })}
        right={<Search size={18} />}
        style={styles.search}
      />
      <FlatList
        data={lines}
        keyExtractor={(line) => line.key}
        renderItem={({ item }) => drawLine(item)}
        initialNumToRender={12}
        maxToRenderPerBatch={5}
        windowSize={7}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.lines}
      />
    </View>
  );
}

/**
 * Shares the row layout of the tokens, and its circle is as wide as their monogram (36), so the
 * texts line up.
 */
function AddRow({ onPress }: { readonly onPress: () => void }) {
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('Add custom token')}
      onPress={onPress}
      style={layout.row}
    >
      <GlyphCircle size={36}>
        <Plus size={18} />
      </GlyphCircle>
      <Text style={styles.add}>{t('Add custom token')}</Text>
    </Pressable>
  );
}

/**
 * Headings and the "Nothing found" text add `space.md` again: (gutter − md) + md = gutter, the
 * same inset as the search field.
 */
const makeStyles = ({ text, muted, goldText, space }: ThemeTokens) =>
  StyleSheet.create({
    sheet: { flex: 1 },
    title: {
      ...TYPE.screenTitle,
      color: text,
      textAlign: 'center',
      marginHorizontal: space.gutter,
      marginBottom: space.md,
    },
    search: { marginHorizontal: space.gutter, marginBottom: space.sm },
    // The rows have their own horizontal padding, so the list needs less.
    lines: { paddingHorizontal: space.gutter - space.md, paddingBottom: space.lg },
    heading: { paddingHorizontal: space.md },
    none: { ...TYPE.secondary, color: muted, padding: space.md, textAlign: 'center' },
    add: { ...TYPE.title, color: goldText, flex: 1 },
  });
