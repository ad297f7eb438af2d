import { useCallback, useEffect, useReducer, useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';
import { getKeyboardHeight, revealFocusedField, subscribeKeyboard } from '../platform/keyboard.ts';
import { getWholeScreen, subscribeScreenSize } from '../platform/screen-size.ts';

type Measured = Pick<View, 'measure'>;

export type KeyboardPad = {
  /** The space to add below the view's content so that its end clears the keyboard. */
  readonly pad: number;
  readonly ref: (view: Measured | ScrollView | null) => void;
  readonly onLayout: () => void;
};

/** How much of the screen's bottom the keyboard covers: 0 when the system has shrunk the window for it. */
export function useKeyboardOverlap(): number {
  // A sheet may open while the keyboard of the screen below it is still up.
  const [overlap, setOverlap] = useState(getKeyboardHeight);

  useEffect(() => {
    let full = getWholeScreen();
    const followScreen = () => {
      const now = getWholeScreen();
      // No keyboard makes a screen narrower: the phone was turned.
      const isTurned = now.width !== full.width;
      if (isTurned || getKeyboardHeight() === 0) full = now;
    };
    const followKeyboard = () => {
      followScreen();
      const lost = full.height - getWholeScreen().height;
      const isShrunk = lost >= Math.max(200, 0.12 * full.height);
      setOverlap(isShrunk ? 0 : Math.max(0, getKeyboardHeight()));
    };
    const stopKeyboard = subscribeKeyboard(followKeyboard);
    const stopScreen = subscribeScreenSize(followScreen);
    return () => {
      stopKeyboard();
      stopScreen();
    };
  }, []);
  // The content has got its room below by now.
  useEffect(() => {
    if (overlap > 0) revealFocusedField();
  }, [overlap]);
  return overlap;
}

/** Keeps a screen's form above the keyboard: `ref` and `onLayout` go to its outer view. */
export function useKbPad(): KeyboardPad {
  const overlap = useKeyboardOverlap();
  const view = useRef<Measured | null>(null);
  const gapBelow = useRef(0);
  const [, redraw] = useReducer((count: number) => count + 1, 0);

  const ref = useCallback((next: Measured | ScrollView | null) => {
    // A scroll view can be measured too: its type only doesn't say so.
    view.current = next as Measured | null;
  }, []);
  const onLayout = useCallback(() => {
    view.current?.measure((_x, _y, _width, height, _pageX, pageY) => {
      const gap = Math.max(0, getWholeScreen().bottom - pageY - height);
      if (Math.abs(gap - gapBelow.current) < 1) return;
      gapBelow.current = gap;
      // Every screen that opens comes here, and would be drawn twice for a keyboard that isn't there.
      if (getKeyboardHeight() > 0) redraw();
    });
  }, []);
  return { pad: Math.max(0, overlap - gapBelow.current), ref, onLayout };
}
