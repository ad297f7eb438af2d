/*
 * Lays its children out in one scrolling column whose bottom padding follows the keyboard. Pull to
 * refresh and the busy state are passed straight through from the caller, who owns them.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { RefreshScrollView } from '../../platform/RefreshScrollView.tsx';
import { useKbPad } from '../../ui/keyboard-hooks.ts';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';

type Props = {
  readonly children: ReactNode;
  readonly isRefreshing?: boolean;
  /** Without it there is no pull to refresh. */
  readonly onRefresh?: () => void;
};

/** The base of all transfer screens. It scrolls, and stays above the keyboard. */
export function TransferPage({ children, isRefreshing = false, onRefresh }: Props) {
  const styles = useStyles(makeStyles);
  const { gold, panelSolid } = useT();
  // These belong together: `ref` and `onLayout` go to the same scroll view whose content gets
  // `pad`.
  const { pad, ref, onLayout } = useKbPad();
  return (
    <RefreshScrollView
      ref={ref}
      onLayout={onLayout}
      refreshing={isRefreshing}
      refreshingLabel={t('Loading')}
      onRefresh={onRefresh}
      tintColor={gold}
      discColor={panelSolid}
      keyboardShouldPersistTaps="handled"
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingBottom: pad + BOTTOM }]}
    >
      {children}
    </RefreshScrollView>
  );
}

/**
 * Added to `pad`, and it replaces the gutter at the bottom. With a `pad` of 300 the content ends
 * 324 above the edge, with 0 it ends 24 above.
 */
const BOTTOM = 24;

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    page: { flex: 1 },
    content: { gap: space.md, padding: space.gutter, paddingTop: 0 },
  });
