import { StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { useT } from '../../ui/theme.tsx';

type Props = {
  readonly value: string;
  /** The number of digits to enter, if it is known. */
  readonly target?: number;
  readonly size?: number;
};

const MOST_DOTS = 8;

/** Shows how many digits are entered, but not which. */
export function PinStars({ value, target = 0, size = 12 }: Props) {
  const { gold, lineStrong } = useT();
  const hasTarget = target >= 4;
  const count = hasTarget ? Math.min(target, MOST_DOTS) : Math.max(value.length, 1);
  const entered = { count: value.length, total: count };
  return (
    <View
      accessibilityRole="image"
      accessibilityLabel={
        hasTarget
          ? t('{count} digits entered of {total}', entered)
          : t('{count} digits entered', entered)
      }
      style={styles.row}
    >
      {Array.from({ length: count }, (_, at) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is identified by its place in the row
          key={at}
          style={[
            styles.dot,
            { width: size, height: size, borderRadius: size / 2, borderColor: lineStrong },
            at < value.length && { borderColor: gold, backgroundColor: gold },
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 14 },
  dot: { borderWidth: 2 },
});
