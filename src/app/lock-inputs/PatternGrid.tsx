import { useEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { extendPattern } from '../../platform/biometric/pattern-path.ts';
import { useT } from '../../ui/theme.tsx';
import { onHardwareKey } from './hardware-keys.ts';
import { cellAt } from './pattern.ts';

type Props = {
  readonly size?: number;
  /** Called with at least one cell, in the order of drawing. */
  readonly onComplete: (path: readonly number[]) => void;
  readonly disabled?: boolean;
  /** The drawing is cleared whenever this value changes. */
  readonly clearSignal?: unknown;
};

const CELLS = [0, 1, 2, 3, 4, 5, 6, 7, 8];

/** Takes a pattern: drawn with a finger or the mouse, or typed as numbers from 1 to 9 and Enter. */
export function PatternGrid({ size = 280, onComplete, disabled = false, clearSignal }: Props) {
  const { gold, goldDim, lineStrong } = useT();
  const [shown, setShown] = useState<readonly number[]>([]);
  // A ref, because several moves can come before the next rendering.
  const path = useRef<readonly number[]>([]);
  const isFinished = useRef(false);

  function show(next: readonly number[]): void {
    path.current = next;
    isFinished.current = false;
    setShown(next);
  }
  function add(cell: number | null): void {
    if (!disabled && cell !== null) show(extendPattern(path.current, cell));
  }
  function move({ nativeEvent }: GestureResponderEvent): void {
    add(cellAt(nativeEvent.locationX, nativeEvent.locationY, size));
  }
  function complete(): void {
    isFinished.current = true;
    if (path.current.length > 0) onComplete([...path.current]);
  }

  /** As with a touch, the first number after a finished drawing starts a new one. */
  function pressKey(key: string): boolean {
    if (disabled || !/^([1-9]|Backspace|Enter)$/.test(key)) return false;
    if (key === 'Backspace' || (isFinished.current && key !== 'Enter')) show([]);
    if (key === 'Enter') complete();
    else if (key !== 'Backspace') add(Number(key) - 1);
    return true;
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the signal clears the grid
  useEffect(() => {
    path.current = [];
    setShown([]);
  }, [clearSignal]);

  const dot = (isDrawn: boolean) =>
    isDrawn ? { borderColor: gold, backgroundColor: gold } : { borderColor: lineStrong };
  return (
    <View
      tabIndex={0}
      role="group"
      accessibilityLabel={t('Pattern')}
      accessibilityState={{ disabled }}
      {...onHardwareKey(pressKey)}
      onStartShouldSetResponder={() => !disabled}
      onResponderTerminationRequest={() => false}
      onResponderGrant={(event) => {
        show([]);
        move(event);
      }}
      onResponderMove={move}
      onResponderRelease={complete}
      style={[styles.grid, UNTOUCHED, { width: size, height: size }]}
    >
      {CELLS.map((cell) => (
        <View key={cell} style={[styles.cell, { width: size / 3, height: size / 3 }]}>
          {shown.includes(cell) && <View style={[styles.halo, { backgroundColor: goldDim }]} />}
          <View style={[styles.dot, dot(shown.includes(cell))]} />
        </View>
      ))}
    </View>
  );
}

/** Drawing must neither scroll the page nor select text. */
const UNTOUCHED: object = { touchAction: 'none', userSelect: 'none', cursor: 'pointer' };

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  halo: { position: 'absolute', width: 30, height: 30, borderRadius: 15 },
  dot: { width: 20, height: 20, borderRadius: 10, borderWidth: 2 },
});
