import type { TextProps } from 'react-native';

type KeyPress = { readonly key: string; preventDefault(): void; stopPropagation(): void };

/** Makes a link inside a text work by keyboard, too. React Native Web supports only pointers there. */
export function onPressText(press: () => void): TextProps {
  const pressKey = (event: KeyPress) => {
    if (event.key !== 'Enter') return;
    // The opened screen takes the focus at once and would get the rest of this key press.
    event.preventDefault();
    event.stopPropagation();
    press();
  };
  return { accessibilityRole: 'link', onPress: press, onKeyDown: pressKey } as TextProps;
}
