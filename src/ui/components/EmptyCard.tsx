import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { EmptyNotice } from './EmptyNotice.tsx';

type Props = {
  readonly title: string;
  readonly hint?: string;
  /** A diamond unless given. */
  readonly icon?: ReactNode;
};

/** A notice where a list is empty or a step under way. */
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
