import { useLayoutEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { play, SPRING } from '../motion.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE, WHOLE_WORDS } from '../typography.ts';
import { TouchRoom } from './TouchRoom.tsx';

type Props<Option extends string> = {
  readonly options: readonly Option[];
  readonly value: Option;
  /** Also called when the user presses the selected option. */
  readonly onChange: (option: Option) => void;
  readonly labelFor?: (option: Option) => string;
  /** The label of an option for screen readers. By default it is the visible label. */
  readonly nameFor?: (option: Option) => string;
  readonly accessibilityLabel?: string;
};

/** A few options side by side. A golden thumb marks the selected one. */
export function SegmentedControl<Option extends string>({
  options,
  value,
  onChange,
  labelFor = (option) => option,
  nameFor = labelFor,
  accessibilityLabel,
}: Props<Option>) {
  const styles = useStyles(makeStyles);
  const [widths, setWidths] = useState<Readonly<Record<string, number>>>({});
  const [trackWidth, setTrackWidth] = useState(0);
  const isMeasured = options.every((option) => widths[option]);
  // In large type, the options may need several rows.
  const isOneRow = sumOf(options, widths) <= trackWidth;
  const hasThumb = isMeasured && isOneRow;
  const selected = options.indexOf(value);

  const storeWidth = (option: Option, width: number) => {
    if (width > 0) setWidths((now) => (now[option] === width ? now : { ...now, [option]: width }));
  };

  return (
    <View
      accessibilityRole="tablist"
      accessibilityLabel={accessibilityLabel}
      onLayout={(event) => setTrackWidth(event.nativeEvent.layout.width)}
      style={styles.track}
    >
      {hasThumb && selected >= 0 && (
        <Thumb width={widths[value] ?? 0} offset={sumOf(options.slice(0, selected), widths)} />
      )}
      {options.map((option) => (
        <Pressable
          key={option}
          accessibilityRole="tab"
          accessibilityLabel={nameFor(option)}
          accessibilityState={{ selected: option === value }}
          onLayout={(event) => storeWidth(option, event.nativeEvent.layout.width)}
          onPress={() => onChange(option)}
          // There is no thumb until the widths are measured, and none in several rows. Then the selected
          // option has the thumb's colour.
          style={[styles.item, !hasThumb && option === value && styles.selected]}
        >
          <TouchRoom x={0} y={PADDING + 1} />
          <Text style={[styles.label, option === value && styles.selectedLabel]}>
            {labelFor(option)}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

const sumOf = (options: readonly string[], widths: Readonly<Record<string, number>>): number =>
  options.reduce((sum, option) => sum + (widths[option] ?? 0), 0);

/** Slides to the selected option. */
function Thumb({ width, offset }: { readonly width: number; readonly offset: number }) {
  const styles = useStyles(makeStyles);
  const thumb = useRef<View>(null);
  const lastOffset = useRef(offset);

  useLayoutEffect(() => {
    const way = [{ translateX: lastOffset.current }, { translateX: offset }];
    lastOffset.current = offset;
    return play(thumb.current, way, SPRING.settle).cancel;
  }, [offset]);

  return <View ref={thumb} pointerEvents="none" style={[styles.thumb, { width }]} />;
}

const PADDING = 3;
const ITEM_HEIGHT = 38;
/**
 * Half the height of a one-line option. With a larger radius, the corners would cut into texts of several
 * lines.
 */
const RADIUS = ITEM_HEIGHT / 2;

const makeStyles = ({ panel, line, gold, muted, onGold }: ThemeTokens) =>
  StyleSheet.create({
    track: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      padding: PADDING,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: line,
      borderRadius: RADIUS + PADDING + 1,
    },
    thumb: {
      position: 'absolute',
      top: PADDING,
      bottom: PADDING,
      left: PADDING,
      backgroundColor: gold,
      borderRadius: RADIUS,
    },
    item: {
      flex: 1,
      ...WHOLE_WORDS,
      minHeight: ITEM_HEIGHT,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 4,
      paddingVertical: 6,
    },
    selected: { backgroundColor: gold, borderRadius: RADIUS },
    label: { ...TYPE.secondary, color: muted, textAlign: 'center', maxWidth: '100%' },
    selectedLabel: { color: onGold },
  });
