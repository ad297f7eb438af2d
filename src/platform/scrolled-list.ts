import type { GestureResponderEvent } from 'react-native';

/** Whether the touch is in a list that isn't scrolled to its top, so that the list should handle it. */
export function isInScrolledList(event: GestureResponderEvent): boolean {
  let element = event.target as unknown as Element | null;
  while (element && element.scrollTop <= 0) element = element.parentElement;
  return element !== null;
}
