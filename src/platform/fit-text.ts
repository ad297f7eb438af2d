import type { View } from 'react-native';

const canFitItself = typeof CSS === 'undefined' || CSS.supports('field-sizing', 'content');

/**
 * Fits the height of a multiline field to its text. Chromium does that by itself since version 123, and
 * Safari since 26.2. In other browsers the field would show one line, for example half of an address.
 */
export function fitText(frame: View | null): void {
  if (canFitItself) return;
  const field = (frame as unknown as Element | null)?.querySelector('textarea');
  if (!field) return;
  // The content's height is never less than the field's own height, so that is reset first.
  field.style.height = 'auto';
  // In a hidden field, the content has no height.
  if (field.scrollHeight > 0) field.style.height = `${field.scrollHeight}px`;
}
