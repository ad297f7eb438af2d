import type { PressableProps } from 'react-native';
import { ignoreStrayTaps } from './Modal.tsx';

/** Handles a long press. With a keyboard it is the menu key, with a mouse the right button. */
export function onHold(hold: () => void): PressableProps {
  const openMenu = (event: { readonly defaultPrevented: boolean; preventDefault(): void }) => {
    // Holding a finger also opens the context menu, and the long press was already handled.
    if (event.defaultPrevented) return;
    event.preventDefault();
    hold();
  };
  // The pressed view may be gone when the finger lifts. Lifting must not press the view in its place.
  const holdOnly = () => {
    ignoreStrayTaps();
    hold();
  };
  return { onLongPress: holdOnly, onContextMenu: openMenu } as PressableProps;
}
