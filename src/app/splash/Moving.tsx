import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';
import type { Frame, Running, Timing } from '../../platform/animate.ts';
import { play } from '../../ui/motion.ts';

export type Movement = Timing & { readonly frames: readonly Frame[] };

type Props = ViewProps & {
  /** The animation, which starts at once and replaces the previous one. Null means none. */
  readonly by: Movement | null;
  /** Pauses a loop at its current position. */
  readonly isHeld?: boolean;
  readonly onEnd?: (() => void) | undefined;
};

/** A view that animates without rendering again. The animation ends when the view unmounts. */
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
