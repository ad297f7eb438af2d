import type { ViewStyle } from 'react-native';

/**
 * For views and texts that stand in very long lists. The browser keeps a layer for every view, and
 * walks through all of them at each touch. What lies over nothing needs none.
 */
export const FLAT = { position: 'static', zIndex: 'auto' as unknown as number } satisfies ViewStyle;
