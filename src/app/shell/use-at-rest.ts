import { useEffect, useState } from 'react';
import { idleState } from '../../core/idle-clock.ts';
import { msSince } from '../../core/ms-since.ts';

const REST_MS = 1000;
let isFingerDown = false;

/** Touch handlers for the view that fills the whole screen. */
export const FINGER_WATCH = {
  onTouchStart: () => {
    isFingerDown = true;
  },
  onTouchEnd: noteLift,
  onTouchCancel: noteLift,
};

function noteLift(): void {
  isFingerDown = false;
  idleState.lastTouch = Date.now();
}

/**
 * Follows a value, but keeps the old one while the user touches the screen and for a second afterwards. Use
 * it for changes that move the page, so that nothing moves under a finger.
 */
export function useAtRest<Value extends string | null>(latest: Value): Value {
  const [shown, setShown] = useState(latest);
  useEffect(() => {
    if (shown === latest) return;
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      const restMs = isFingerDown ? 0 : msSince(idleState.lastTouch);
      if (restMs >= REST_MS) setShown(latest);
      else timer = setTimeout(wait, REST_MS - restMs);
    };
    wait();
    return () => clearTimeout(timer);
  }, [shown, latest]);
  return shown;
}
