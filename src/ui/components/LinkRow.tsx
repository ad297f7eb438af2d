import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ChevronRight } from '../icons/icons.tsx';
import { PressableScale } from './PressableScale.tsx';

type Props = {
  /** Without it, the row is no button. */
  readonly onPress?: (() => void) | undefined;
  readonly accessibilityLabel?: string | undefined;
  /** The `nativeID` of an element that screen readers read after the label. */
  readonly describedBy?: string;
  readonly style: StyleProp<ViewStyle>;
  readonly children: ReactNode;
};

/** A row that leads to another screen and has a chevron at its end. */
export function LinkRow({ onPress, accessibilityLabel, describedBy, style, children }: Props) {
  if (!onPress) return <View style={style}>{children}</View>;
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      aria-describedby={describedBy}
      onPress={onPress}
      style={style}
    >
      {children}
      <ChevronRight size={18} />
    </PressableScale>
  );
}
