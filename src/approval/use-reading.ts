import { useEffect, useRef, useState } from 'react';
import type {
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollView,
} from 'react-native';

/**
 * "finished" once the end is in view, and "rested" a moment later: a tap that was still meant for "Read on" must not
 * approve.
 */
type Progress = 'reading' | 'finished' | 'rested';

const REST_MS = 600;
/** The next page begins with the last lines of the one before. */
const PAGE_SHARE = 0.8;

type Options = {
  /** Nothing will be added any more, unless the user unfolds it. */
  readonly isSettled: boolean;
  /** The last part adds nothing to what was said before, and needs no reading. */
  readonly isRestClear: boolean;
  /** This much at the end never needs any. */
  readonly slack: number;
};

/** Follows how far the user has read what a scroll view holds. What fits into it has been read at once. */
export function useReading({ isSettled, isRestClear, slack }: Options) {
  const scroller = useRef<ScrollView>(null);
  const sizes = useRef({ view: 0, content: 0, rest: 0, offset: 0 });
  const hasRead = useRef(false);
  /** When "Read on" has become "Approve". */
  const changedAt = useRef(Number.NEGATIVE_INFINITY);
  const [progress, setProgress] = useState<Progress>('rested');
  const [tapCount, setTapCount] = useState(0);

  function isAtEnd(): boolean {
    const { view, content, rest, offset } = sizes.current;
    return offset + view + (isRestClear ? rest : slack) >= content;
  }

  function look(change: Partial<typeof sizes.current>): void {
    sizes.current = { ...sizes.current, ...change };
    const { view, content, offset } = sizes.current;
    // What has been read once may grow.
    if (view === 0 || content === 0 || hasRead.current) return;
    if (!isAtEnd()) setProgress('reading');
    else if (offset === 0) setProgress('rested');
    else if (isSettled) setProgress((now) => (now === 'reading' ? 'finished' : now));
  }

  // The end may be in view already when the last words come.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the sizes of this moment count
  useEffect(() => look({}), [isSettled, isRestClear]);

  // A sheet that opens has its final height only after a moment.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each tap begins the wait anew
  useEffect(() => {
    if (progress === 'reading' || !isSettled) return;
    return afterLayout(REST_MS, () => {
      if (!isAtEnd()) return;
      hasRead.current = true;
      if (progress === 'finished') changedAt.current = Date.now();
      setProgress('rested');
    });
  }, [progress, isSettled, tapCount]);

  return {
    /** Until then nothing can be approved. */
    hasFinished: progress === 'rested',
    /** A tap may have begun on "Read on" and end on "Approve". */
    isTapLate: () => Math.abs(Date.now() - changedAt.current) < REST_MS,
    readOn(): void {
      setTapCount(tapCount + 1);
      const { view, offset } = sizes.current;
      scroller.current?.scrollTo({ y: offset + view * PAGE_SHARE, animated: true });
    },
    /** For the last part in the scroll view. */
    hearRest: ({ nativeEvent }: LayoutChangeEvent) => look({ rest: nativeEvent.layout.height }),
    /** For the scroll view. */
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

/** A busy phone draws a sheet, and tells its sizes, long after the timers that began with it have ended. */
function afterLayout(delayMs: number, run: () => void): () => void {
  let frame = 0;
  const inNextFrame = (next: () => void) => {
    frame = requestAnimationFrame(next);
  };
  // The sizes of one frame are told before the end of the next.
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
