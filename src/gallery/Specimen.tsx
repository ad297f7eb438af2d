import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';

type Props = {
  /** The name of the component and its state. */
  readonly name: string;
  readonly children?: ReactNode;
  /** Places the examples side by side instead of one below the other. */
  readonly row?: boolean;
};

export function Specimen({ name, children, row = false }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.specimen}>
      <Text style={styles.name}>{name}</Text>
      <View style={row ? styles.row : styles.column}>{children}</View>
    </View>
  );
}

const makeStyles = ({ muted2, space }: ThemeTokens) =>
  StyleSheet.create({
    specimen: { marginTop: space.lg },
    name: { ...TYPE.caption, color: muted2, marginBottom: space.sm },
    column: { gap: space.md },
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.md },
  });
