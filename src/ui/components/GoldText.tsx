/*
 * Draws text in the theme's gold text colour, which `style` can override.
 */
import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { useT } from '../theme.tsx';

type Props = {
  readonly text?: string;
  readonly style?: StyleProp<TextStyle>;
  /** Shown when there is no `text`. */
  readonly children?: ReactNode;
};

export function GoldText({ text, style, children }: Props) {
  const { goldText } = useT();
  // `??` only skips a missing `text`; an empty string still wins over the children.
  return <Text style={[{ color: goldText }, style]}>{text ?? children}</Text>;
}
