import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from '../../platform/safe-area.ts';
import { useT } from '../theme.tsx';

type Props = { readonly opacity?: number; readonly style?: StyleProp<ViewStyle> };

/**
 * A warm light from above, behind the other content. It also covers the area behind the phone's status bar.
 */
export function AmbientGlow({ opacity = 0.16, style }: Props) {
  const { gold } = useT();
  const { top } = useSafeAreaInsets();
  const light: object = {
    backgroundImage: `radial-gradient(ellipse 100% 360px at 50% 0, ${gold}, transparent)`,
  };
  return (
    <View
      aria-hidden
      pointerEvents="none"
      style={[StyleSheet.absoluteFill, light, { top: -top, opacity }, style]}
    />
  );
}
