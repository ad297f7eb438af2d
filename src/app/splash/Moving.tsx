import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';
import type { Frame, Timing } from '../../platform/animate.ts';
import { play } from '../../ui/motion.ts';

export type Movement = Timing & { readonly frames: readonly Frame[] };

type Props = ViewProps & {
  /** Starts as soon as it is given, in the place of the one before; null stands still. */
  readonly by: Movement | null;
  readonly onEnd?: (() => void) | undefined;
};

/** A view that moves without being drawn again. Its movement ends with it. */
export function Moving({ by, onEnd, ...rest }: Props) {
  const view = useRef<View>(null);
  const end = useEffectEvent(() => onEnd?.());

  useLayoutEffect(() => {
    if (!by) return;
    const running = play(view.current, by.frames, by);
    let isWanted = true;
    running.finished.then(() => isWanted && end());
    return () => {
      isWanted = false;
      running.cancel();
    };
  }, [by]);

  return <View ref={view} {...rest} />;
}
