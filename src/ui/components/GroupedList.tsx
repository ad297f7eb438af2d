import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Box } from '../../platform/Box.tsx';
import { useT } from '../theme.tsx';
import { GlassCard } from './GlassCard.tsx';

type Props = {
  /** The rows; a fragment counts as one row. */
  readonly children?: ReactNode;
  /** How far from the left edge the lines between the rows begin: 60 clears a row's icon. */
  readonly inset?: number;
  readonly style?: StyleProp<ViewStyle>;
};

/** A card of rows with a line between each two. */
export function GroupedList({ children, inset = 0, style }: Props) {
  const { line } = useT();
  // `toArray` drops nothing and booleans, but keeps what `count && <Row />` leaves behind.
  const rows = Children.toArray(children).filter((row) => row !== '' && row !== 0);
  return (
    <GlassCard style={[styles.card, style]}>
      {rows.map((row, at) => (
        <Fragment key={isValidElement(row) ? row.key : at}>
          {at > 0 && <Box style={{ height: 1, marginLeft: inset, backgroundColor: line }} />}
          {row}
        </Fragment>
      ))}
    </GlassCard>
  );
}

const styles = StyleSheet.create({ card: { overflow: 'hidden' } });
