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
  /** This much at the end needs no reading. */
  readonly slack: number;
};

/** Follows how far the user has read what a scroll view holds. What fits into it has been read at once. */
export function useReading({ isSettled, slack }: Options) {
  const scroller = useRef<ScrollView>(null);
  const sizes = useRef({ view: 0, content: 0, offset: 0 });
  const hasRead = useRef(false);
  const [progress, setProgress] = useState<Progress>('rested');
  const [tapCount, setTapCount] = useState(0);

  function look(change: Partial<typeof sizes.current>): void {
    sizes.current = { ...sizes.current, ...change };
    const { view, content, offset } = sizes.current;
    if (view === 0 || content === 0) return;
    const isAtEnd = offset + view + slack >= content;
    // What has been read once may grow.
    if (hasRead.current) return;
    if (!isAtEnd) setProgress('reading');
    else if (isSettled) setProgress((now) => (now === 'reading' ? 'finished' : now));
  }

  // The end may be in view already when the last words come.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the sizes of this moment count
  useEffect(() => look({}), [isSettled]);

  // A sheet that opens has its final height only after a moment.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each tap begins the wait anew
  useEffect(() => {
    if (progress === 'reading' || !isSettled) return;
    const timer = setTimeout(() => {
      hasRead.current = true;
      setProgress('rested');
    }, REST_MS);
    return () => clearTimeout(timer);
  }, [progress, isSettled, tapCount]);

  return {
    /** Until then nothing can be approved. */
    hasFinished: progress === 'rested',
    readOn(): void {
      setTapCount(tapCount + 1);
      const { view, offset } = sizes.current;
      scroller.current?.scrollTo({ y: offset + view * PAGE_SHARE, animated: true });
    },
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
