import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { Box } from '../../platform/Box.tsx';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { identiconOf } from './identicon.ts';

type Props = {
  /** The public key of a person, or the id of a group. */
  readonly pub: string;
  readonly size?: number;
};

/** A round pattern for a person or group without a picture. It has no label for screen readers. */
export function Identicon({ pub, size = 36 }: Props) {
  const styles = useStyles(makeStyles);
  const { cells, hue, accentHue } = useMemo(() => identiconOf(pub), [pub]);
  const squares = (isMiddle: boolean) =>
    cells
      .map((isFilled, cell) =>
        isFilled && (cell % 5 === 2) === isMiddle ? square(cell % 5, Math.floor(cell / 5)) : '',
      )
      .join('');
  return (
    <Box style={[styles.badge, { width: size, height: size, borderRadius: size / 2 }]}>
      <svg aria-hidden width={size} height={size} viewBox="0 0 5 5" style={KEEP_SIZE}>
        <path d={squares(false)} fill={`hsl(${hue} 62% 50%)`} />
        <path d={squares(true)} fill={`hsl(${accentHue} 62% 42%)`} />
      </svg>
    </Box>
  );
}

const KEEP_SIZE = { flexShrink: 0 };

/** A square slightly larger than its cell, so that no gaps are visible between neighbours. */
const square = (x: number, y: number): string => `M${x} ${y}h1.02v1.02h-1.02z`;

const makeStyles = ({ panel2, line }: ThemeTokens) =>
  StyleSheet.create({
    badge: {
      alignItems: 'center',
      justifyContent: 'center',
      overflow: 'hidden',
      flexShrink: 0,
      backgroundColor: panel2,
      borderWidth: 1,
      borderColor: line,
    },
  });
