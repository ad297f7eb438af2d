import { useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';
import { createStore } from '../core/store.ts';

export type ScreenSize = { readonly width: number; readonly height: number };

type WholeScreen = ScreenSize & {
  /** The position of the screen's lower edge in the window. */
  readonly bottom: number;
};

/**
 * The size of the phone frame that `index.html` shows in a wide window. Null if the whole window is the
 * screen.
 */
const frame = createStore<WholeScreen | null>(null);

/** The size of the phone's screen, without the part that the keyboard covers. */
export const getScreenSize = (): ScreenSize => frame.get() ?? Dimensions.get('window');

export const useScreenSize = (): ScreenSize =>
  useSyncExternalStore(subscribeScreenSize, getScreenSize);

/** The size of the phone's screen, including the part that the keyboard covers. */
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
  // Registered before all other listeners, so that they get the new size.
  Dimensions.addEventListener('change', measureFrame);
  // Connecting a mouse can change the size of the body without a change of the window.
  new ResizeObserver(measureFrame).observe(document.body);
}
