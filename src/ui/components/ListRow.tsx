import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { PressableScale } from './PressableScale.tsx';

type Props = {
  /** Without it, the row is no button. */
  readonly onPress?: (() => void) | undefined;
  readonly accessibilityLabel: string;
  /** The `nativeID` of an element that screen readers read too. Otherwise they read only the label. */
  readonly describedBy?: string | undefined;
  /** The state of a row that turns something on or off. */
  readonly isOn?: boolean | undefined;
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
};

/** One row of a `GroupedList`. */
export function ListRow(props: Props) {
  const { onPress, accessibilityLabel, describedBy, isOn, style, children } = props;
  const styles = useStyles(makeStyles);
  if (!onPress) return <View style={[styles.row, style]}>{children}</View>;
  return (
    <PressableScale
      dim
      accessibilityRole={isOn === undefined ? 'button' : 'switch'}
      accessibilityLabel={accessibilityLabel}
      aria-describedby={describedBy}
      accessibilityState={isOn === undefined ? undefined : { checked: isOn }}
      onPress={onPress}
      style={[styles.row, style]}
    >
      {children}
    </PressableScale>
  );
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      minHeight: 52,
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      paddingVertical: space.md,
      paddingHorizontal: space.lg,
    },
  });
