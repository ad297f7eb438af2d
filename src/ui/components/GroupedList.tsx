import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Box } from '../../platform/Box.tsx';
import { useT } from '../theme.tsx';
import { GlassCard } from './GlassCard.tsx';

type Props = {
  /** The rows; a fragment counts as one row. */
  readonly children?: ReactNode;
  /** The distance from the left edge to the dividing lines. With 60 they start after a row's icon. */
  readonly inset?: number;
  readonly style?: StyleProp<ViewStyle>;
};

/** A card of rows with dividing lines between them. */
export function GroupedList({ children, inset = 0, style }: Props) {
  const { line } = useT();
  // `toArray` already removes null and booleans, but not the 0 or '' of `count && <Row />`.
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
