import { useEffect, useRef, useState } from 'react';
import type {
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollView,
} from 'react-native';

/**
 * "finished" when the end comes into view, and "rested" a moment later. "Read on" then already reads
 * "Approve", but a tap that was meant for "Read on" can't approve yet.
 */
type Progress = 'reading' | 'finished' | 'rested';

const REST_MS = 600;
/** While a sheet opens, the first sizes may change the button this often. */
const MOST_RETURNS = 3;
/** Each press scrolls by less than a page, so that the last lines stay in view. */
const PAGE_SHARE = 0.8;

type Options = {
  /** True once all content has loaded. Later only the user can unfold more. */
  readonly isSettled: boolean;
  /** True if the last part only repeats what is above it, and needn't be read. */
  readonly isRestClear: boolean;
  /** The height at the end that never needs to be read. */
  readonly slack: number;
};

/**
 * Tracks whether the user has scrolled to the end of a scroll view. Content that fits counts as read at
 * once.
 */
export function useReading({ isSettled, isRestClear, slack }: Options) {
  const scroller = useRef<ScrollView>(null);
  const sizes = useRef({ view: 0, content: 0, rest: 0, offset: 0 });
  const hasRead = useRef(false);
  /** True from the moment when "Read on" is touched until it is released. */
  const isReadOnHeld = useRef(false);
  const [progress, setProgress] = useState<Progress>('rested');
  /** How often "Read on" became "Approve" again without a scroll. */
  const returns = useRef(0);
  const [isMeasured, setIsMeasured] = useState(false);

  function isAtEnd(): boolean {
    const { view, content, rest, offset } = sizes.current;
    return offset + view + (isRestClear ? rest : slack) >= content;
  }

  function look(change: Partial<typeof sizes.current>): void {
    sizes.current = { ...sizes.current, ...change };
    const { view, content, offset } = sizes.current;
    // Once read, the content may grow without being read again.
    if (view === 0 || content === 0 || hasRead.current) return;
    setIsMeasured(true);
    // The new button may be higher than "Read on", and cover the end that has just been read.
    if (progress === 'finished' && 'view' in change) return;
    if (!isAtEnd()) setProgress('reading');
    else if (offset === 0 && returns.current < MOST_RETURNS) {
      // The higher of the two buttons may cover the end. They would then replace each other forever.
      if (progress === 'reading') returns.current += 1;
      setProgress('rested');
    } else if (isSettled) setProgress((now) => (now === 'reading' ? 'finished' : now));
  }

  // When the last content arrives, the end may already be in view.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when one of these changes
  useEffect(() => look({}), [isSettled, isRestClear]);

  // While a sheet opens, its height still changes.
  // biome-ignore lint/correctness/useExhaustiveDependencies: `isAtEnd` reads the latest sizes
  useEffect(() => {
    // A busy phone may report the first sizes seconds after the sheet was mounted.
    if (!isMeasured || progress === 'reading' || !isSettled) return;
    return afterLayout(REST_MS, () => {
      if (progress === 'rested' && !isAtEnd()) return;
      hasRead.current = true;
      setProgress('rested');
    });
  }, [isMeasured, progress, isSettled]);

  return {
    /** Nothing can be approved before this is true. */
    hasFinished: progress === 'rested',
    /** True if there is more to read below. */
    isReading: progress === 'reading',
    /** Called when the button is touched. */
    hearTouch(): void {
      isReadOnHeld.current = progress === 'reading';
    },
    /** True for a tap that began when the button still read "Read on". */
    isTapLate(): boolean {
      const isLate = isReadOnHeld.current;
      isReadOnHeld.current = false;
      return isLate;
    },
    readOn(): void {
      isReadOnHeld.current = false;
      const { view, offset } = sizes.current;
      scroller.current?.scrollTo({ y: offset + view * PAGE_SHARE, animated: true });
    },
    /** The `onLayout` of the last part in the scroll view. */
    hearRest: ({ nativeEvent }: LayoutChangeEvent) => look({ rest: nativeEvent.layout.height }),
    /** The props of the scroll view. */
    props: {
      ref: scroller,
      scrollEventThrottle: 50,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => look({ view: nativeEvent.layout.height }),
      onContentSizeChange: (_: number, content: number) => look({ content }),
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
        look({ offset: nativeEvent.contentOffset.y }),
    },
  };
}

/**
 * Like `setTimeout`, but also waits for the next layout: a busy phone may report sizes long after the
 * timer.
 */
function afterLayout(delayMs: number, run: () => void): () => void {
  let frame = 0;
  const inNextFrame = (next: () => void) => {
    frame = requestAnimationFrame(next);
  };
  // A frame's layout events arrive before the end of the next frame.
  const wait = () =>
    inNextFrame(() =>
      inNextFrame(() => {
        timer = setTimeout(run);
      }),
    );
  let timer = setTimeout(wait, delayMs);
  return () => {
    clearTimeout(timer);
    cancelAnimationFrame(frame);
  };
}
