import type { PressableProps } from 'react-native';

/** A long press. Keys and mice have another way to it: the menu key, or the right button. */
export function onHold(hold: () => void): PressableProps {
  const openMenu = (event: { readonly defaultPrevented: boolean; preventDefault(): void }) => {
    // A finger that holds opens a menu as well, and has been heard already.
    if (event.defaultPrevented) return;
    event.preventDefault();
    hold();
  };
  return { onLongPress: hold, onContextMenu: openMenu } as PressableProps;
}
