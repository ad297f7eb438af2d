/*
 * Measures how much room the screen's edges need, in CSS pixels, and gives it to components
 * through a hook. With a document, this happens once on import and again at each resize. A changed
 * result goes into a store, whose subscribers then render again.
 */
import { useSyncExternalStore } from 'react';
import { createStore } from '../core/store.ts';

type Insets = {
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
  readonly left: number;
};

const NONE: Insets = { top: 0, right: 0, bottom: 0, left: 0 };
const insets = createStore<Insets>(NONE);

export const useSafeAreaInsets = () => useSyncExternalStore(insets.subscribe, insets.get);

function measure(): void {
  const probe = document.createElement('div');
  // Scripts can't read `env()` directly, so the browser resolves it as the padding of a hidden
  // element.
  probe.style.cssText =
    'position:fixed;visibility:hidden;padding:max(env(safe-area-inset-top),var(--corner-room,0px)) env(safe-area-inset-right) env(safe-area-inset-bottom) env(safe-area-inset-left)';
  document.documentElement.append(probe);
  const style = getComputedStyle(probe);
  const next: Insets = {
    top: Number.parseFloat(style.paddingTop) || 0,
    right: Number.parseFloat(style.paddingRight) || 0,
    bottom: Number.parseFloat(style.paddingBottom) || 0,
    left: Number.parseFloat(style.paddingLeft) || 0,
  };
  probe.remove();
  const now = insets.get();
  // `next` is a new object each time, which `useSyncExternalStore` would take for a change even
  // with equal numbers.
  const isSame = (Object.keys(next) as (keyof Insets)[]).every((side) => next[side] === now[side]);
  if (!isSame) insets.set(next);
}

if (typeof document !== 'undefined') {
  measure();
  window.addEventListener('resize', measure);
}
