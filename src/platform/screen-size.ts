import { useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';
import { createStore } from '../core/store.ts';

export type ScreenSize = { readonly width: number; readonly height: number };

export type WholeScreen = ScreenSize & {
  /** Where in the window the screen ends. */
  readonly bottom: number;
};

/** The phone that `index.html` shows in a wide window; null where the window itself is the screen. */
const frame = createStore<WholeScreen | null>(null);

/** The size of the phone's screen; its height leaves out what the keyboard covers. */
export const getScreenSize = (): ScreenSize => frame.get() ?? Dimensions.get('window');

export const useScreenSize = (): ScreenSize =>
  useSyncExternalStore(subscribeScreenSize, getScreenSize);

/** The screen with the part that the keyboard covers. */
export const getWholeScreen = (): WholeScreen =>
  frame.get() ?? {
    width: window.innerWidth,
    height: window.innerHeight,
    bottom: window.innerHeight,
  };

export function subscribeScreenSize(listener: () => void): () => void {
  const unsubscribe = frame.subscribe(listener);
  const ofWindow = Dimensions.addEventListener('change', listener);
  return () => {
    unsubscribe();
    ofWindow.remove();
  };
}

function measureFrame(): void {
  const { body, documentElement } = document;
  const isFramed = body.clientWidth < documentElement.clientWidth;
  const { width, height, bottom } = body.getBoundingClientRect();
  const now = frame.get();
  const isSame = now?.width === width && now.height === height && now.bottom === bottom;
  if (!isFramed) frame.set(null);
  else if (!isSame) frame.set({ width, height, bottom });
}

if (typeof document !== 'undefined') {
  measureFrame();
  // The first listener of the window: all others find the new size.
  Dimensions.addEventListener('change', measureFrame);
  // A mouse that is plugged in changes the body and not the window.
  new ResizeObserver(measureFrame).observe(document.body);
}
