import type { PressableProps } from 'react-native';
import { ignoreStrayTaps } from './Modal.tsx';

/** A long press. Keys and mice have another way to it: the menu key, or the right button. */
export function onHold(hold: () => void): PressableProps {
  const openMenu = (event: { readonly defaultPrevented: boolean; preventDefault(): void }) => {
    // A finger that holds opens a menu as well, and has been heard already.
    if (event.defaultPrevented) return;
    event.preventDefault();
    hold();
  };
  // What was held may be gone when the finger lifts: that is no press of what has come in its place.
  const holdOnly = () => {
    ignoreStrayTaps();
    hold();
  };
  return { onLongPress: holdOnly, onContextMenu: openMenu } as PressableProps;
}
