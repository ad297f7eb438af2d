import { useCallback, useEffect, useReducer, useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';
import { getKeyboardHeight, revealFocusedField, subscribeKeyboard } from '../platform/keyboard.ts';
import { getWholeScreen, subscribeScreenSize } from '../platform/screen-size.ts';

type Measured = Pick<View, 'measure'>;

export type KeyboardPad = {
  /** The space to add below the view's content, so that the keyboard doesn't cover its end. */
  readonly pad: number;
  readonly ref: (view: Measured | ScrollView | null) => void;
  readonly onLayout: () => void;
};

/**
 * The height of the screen's part that the keyboard covers. It is 0 if the system has made the window
 * smaller instead.
 */
export function useKeyboardOverlap(): number {
  // When a sheet opens, the keyboard of the screen below may still be up.
  const [overlap, setOverlap] = useState(getKeyboardHeight);

  useEffect(() => {
    let full = getWholeScreen();
    const followScreen = () => {
      const now = getWholeScreen();
      // A keyboard never changes the width. If the width has changed, the phone was turned.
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
  // The space below the content has been added by now, so the focused field can scroll into view.
  useEffect(() => {
    if (overlap > 0) revealFocusedField();
  }, [overlap]);
  return overlap;
}

/** Keeps a screen's form above the keyboard. Pass `ref` and `onLayout` to the screen's outer view. */
export function useKbPad(): KeyboardPad {
  const overlap = useKeyboardOverlap();
  const view = useRef<Measured | null>(null);
  const gapBelow = useRef(0);
  const [, redraw] = useReducer((count: number) => count + 1, 0);

  const ref = useCallback((next: Measured | ScrollView | null) => {
    // A scroll view has `measure` too, although its type lacks it.
    view.current = next as Measured | null;
  }, []);
  const onLayout = useCallback(() => {
    view.current?.measure((_x, _y, _width, height, _pageX, pageY) => {
      const gap = Math.max(0, getWholeScreen().bottom - pageY - height);
      if (Math.abs(gap - gapBelow.current) < 1) return;
      gapBelow.current = gap;
      // Every screen runs this when it opens. Without a keyboard, a second render would be wasted.
      if (getKeyboardHeight() > 0) redraw();
    });
  }, []);
  return { pad: Math.max(0, overlap - gapBelow.current), ref, onLayout };
}
