import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';
import type { Frame, Running, Timing } from '../../platform/animate.ts';
import { play } from '../../ui/motion.ts';

export type Movement = Timing & { readonly frames: readonly Frame[] };

type Props = ViewProps & {
  /** Starts as soon as it is given, in the place of the one before; null stands still. */
  readonly by: Movement | null;
  /** Stops a loop where it stands. */
  readonly isHeld?: boolean;
  readonly onEnd?: (() => void) | undefined;
};

/** A view that moves without being drawn again. Its movement ends with it. */
export function Moving({ by, isHeld = false, onEnd, ...rest }: Props) {
  const view = useRef<View>(null);
  const current = useRef<Running>(null);
  const end = useEffectEvent(() => onEnd?.());

  useLayoutEffect(() => {
    if (!by) return;
    const running = play(view.current, by.frames, by);
    current.current = running;
    let isWanted = true;
    running.finished.then(() => isWanted && end());
    return () => {
      isWanted = false;
      running.cancel();
    };
  }, [by]);

  useLayoutEffect(() => {
    if (isHeld) current.current?.hold();
  }, [isHeld]);

  return <View ref={view} {...rest} />;
}
