import encodeQR from 'qr';
import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { useStyles, useT } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

type Props = {
  readonly value: string;
  /** The width of the code, without the white plate around it. */
  readonly size?: number;
  /** Uses a simpler plate. */
  readonly lean?: boolean;
  readonly accessibilityLabel?: string;
};

/** Shows a text as a QR code on a white plate, also in the dark theme. */
export function QrCode({
  value,
  size = 240,
  lean = false,
  accessibilityLabel = t('QR code for {value}', { value }),
}: Props) {
  const styles = useStyles(makeStyles);
  const { qrInk } = useT();
  const code = useMemo(() => drawCode(value), [value]);
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={accessibilityLabel}
      style={[styles.plate, lean ? styles.lean : styles.framed]}
    >
      {code ? (
        <svg aria-hidden width={size} height={size} viewBox={`0 0 ${code.side} ${code.side}`}>
          <path d={code.path} fill={qrInk} />
        </svg>
      ) : (
        <View style={[styles.problem, { width: size, height: size }]}>
          <Text style={styles.problemText}>{t('This text is too long for a QR code.')}</Text>
        </View>
      )}
    </View>
  );
}

/** The corner radius, in modules (the squares of a QR code). */
const ROUNDING = 0.18;

/** Draws neighbouring dark modules of a row as one bar. Null if the text is too long for a QR code. */
function drawCode(value: string): { readonly side: number; readonly path: string } | null {
  if (!value) return { side: 1, path: '' };
  const rows = encodeModules(value);
  if (!rows) return null;
  let path = '';
  for (const [y, row] of rows.entries()) {
    for (let x = 0; x < row.length; x += 1) {
      if (!row[x]) continue;
      const start = x;
      while (row[x + 1]) x += 1;
      path += drawBar(start, y, x + 1 - start);
    }
  }
  return { side: rows.length, path };
}

function encodeModules(value: string): boolean[][] | null {
  try {
    // The encoder always adds a border. It is removed, because the plate is the border.
    const framed = encodeQR(value, 'raw', { ecc: 'medium', border: 1 });
    return framed.slice(1, -1).map((row) => row.slice(1, -1));
  } catch {
    return null;
  }
}

function drawBar(x: number, y: number, length: number): string {
  const r = ROUNDING;
  const [width, height] = [length - 2 * r, 1 - 2 * r];
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
  return `M${x + r} ${y}h${width}${corner(r, r)}v${height}${corner(-r, r)}h${-width}${corner(-r, -r)}v${-height}${corner(r, -r)}z`;
}

const makeStyles = ({ qrPlate, qrInk, lineGold, space }: ThemeTokens) =>
  StyleSheet.create({
    plate: { alignSelf: 'center', backgroundColor: qrPlate },
    framed: {
      padding: 16,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: 24,
      overflow: 'hidden',
    },
    lean: { padding: 12, borderRadius: 12 },
    problem: { justifyContent: 'center', padding: space.lg },
    problemText: { ...TYPE.secondary, color: qrInk, textAlign: 'center' },
  });
