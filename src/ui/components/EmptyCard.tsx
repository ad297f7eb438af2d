/*
 * Puts an `EmptyNotice` into a bordered panel. Icon, title and hint pass through unchanged, so the
 * notice decides what happens when one is absent.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { EmptyNotice } from './EmptyNotice.tsx';

type Props = {
  readonly title: string;
  /**
   * If it is absent or empty, the card shows only the icon and the title.
   */
  readonly hint?: string;
  /** By default a diamond. */
  readonly icon?: ReactNode;
};

/** A card that explains an empty list or a step in progress. */
export function EmptyCard({ title, hint, icon }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.card}>
      <EmptyNotice icon={icon} title={title} hint={hint} />
    </View>
  );
}

const makeStyles = ({ panelSolid, line, rM, space }: ThemeTokens) =>
  StyleSheet.create({
    card: {
      marginTop: space.md,
      padding: space.xl,
      backgroundColor: panelSolid,
      borderWidth: 1,
      borderColor: line,
      borderRadius: rM,
    },
  });
