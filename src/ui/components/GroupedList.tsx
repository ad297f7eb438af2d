import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';

type Props = {
  /** The rows; a fragment counts as one row. */
  readonly children?: ReactNode;
  /** How far from the left edge the lines between the rows begin: 60 clears a row's icon. */
  readonly inset?: number;
  readonly style?: StyleProp<ViewStyle>;
};

/** A card of rows with a line between each two. */
export function GroupedList({ children, inset = 0, style }: Props) {
  const styles = useStyles(makeStyles);
  // `toArray` drops nothing and booleans, but keeps what `count && <Row />` leaves behind.
  const rows = Children.toArray(children).filter((row) => row !== '' && row !== 0);
  return (
    <View style={[styles.card, style]}>
      {rows.map((row, at) => (
        <Fragment key={isValidElement(row) ? row.key : at}>
          {at > 0 && <View style={[styles.line, { marginLeft: inset }]} />}
          {row}
        </Fragment>
      ))}
    </View>
  );
}

const makeStyles = ({ panelSolid, line, rM, shadowCard }: ThemeTokens) =>
  StyleSheet.create({
    card: {
      backgroundColor: panelSolid,
      borderWidth: 1,
      borderColor: line,
      borderRadius: rM,
      overflow: 'hidden',
      ...shadowCard,
    },
    line: { height: 1, backgroundColor: line },
  });
