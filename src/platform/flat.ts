import type { ViewStyle } from 'react-native';

/**
 * Styles for views and texts in very long lists. By default the browser keeps a stacking context for every
 * view and searches all of them at each touch. A view that overlaps nothing doesn't need one.
 */
export const FLAT = { position: 'static', zIndex: 'auto' as unknown as number } satisfies ViewStyle;
