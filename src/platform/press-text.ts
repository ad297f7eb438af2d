import type { TextProps } from 'react-native';

type KeyPress = { readonly key: string; preventDefault(): void; stopPropagation(): void };

/** For a link inside a text: the toolkit lets a finger press it, but no key. */
export function onPressText(press: () => void): TextProps {
  const pressKey = (event: KeyPress) => {
    if (event.key !== 'Enter') return;
    // What opens takes the focus at once, and would take the rest of the key press for one of its own.
    event.preventDefault();
    event.stopPropagation();
    press();
  };
  return { accessibilityRole: 'link', onPress: press, onKeyDown: pressKey } as TextProps;
}
