import type { GestureResponderEvent } from 'react-native';

/** Whether the touch lies in a list that isn't at its top, and so belongs to the list. */
export function isInScrolledList(event: GestureResponderEvent): boolean {
  let element = event.target as unknown as Element | null;
  while (element && element.scrollTop <= 0) element = element.parentElement;
  return element !== null;
}
