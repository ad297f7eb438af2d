import { useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { createStore } from '../../../core/store.ts';
import { t } from '../../../i18n/translate.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

/** A longer list shows only its first rows until the user asks for all. */
const MOST_ROWS = 12;
const FIRST_ROWS = 8;

/** Kept while the app runs, because the home tab is built anew after each coin's page. */
const showsAll = createStore(false);

/** The number of rows to show at first if the list has `all` rows, or `all` if the user asked for them. */
export function useFirstRows(all: number): number {
  const isAll = useSyncExternalStore(showsAll.subscribe, showsAll.get);
  return isAll || all <= MOST_ROWS ? all : FIRST_ROWS;
}

export function ShowMoreRow({ count }: { readonly count: number }) {
  const styles = useStyles(makeStyles);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => showsAll.set(true)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Text style={styles.title}>{t('Show {count} more', { count })}</Text>
    </Pressable>
  );
}

const makeStyles = ({ goldDim, goldText }: ThemeTokens) =>
  StyleSheet.create({
    row: { minHeight: 52, alignItems: 'center', justifyContent: 'center' },
    pressed: { backgroundColor: goldDim },
    title: { ...TYPE.bodyEmphasis, color: goldText },
  });
