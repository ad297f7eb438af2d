import { useEffect } from 'react';
import { codeOf, errKey, PERMISSION_TEXT } from '../outbox/nearby/err-key.ts';
import { endNearbySession, requestMeshPerms } from '../outbox/nearby/nearby-state.ts';
import { nearby } from '../platform/nearby/nearby.ts';
import { NearbyError } from '../platform/nearby/nearby-error.ts';
import { runMeshWindow, WAITING } from './mesh-window.ts';
import { useWindowStep } from './use-window-step.ts';
import { WINDOW_MS } from './window-time.ts';

type Step = { readonly kind: 'running'; readonly status: string };

/**
 * The state of a mesh window: the ten minutes in which this phone exchanges data with phones nearby. It
 * closes when the component unmounts.
 */
export function useMeshWindow() {
  const { step, leftMs, isClosed, show, finish, close } = useWindowStep<Step>(endNearbySession);

  async function open(): Promise<void> {
    const isGranted = await requestMeshPerms().catch(() => false);
    if (isClosed.current) return;
    if (!isGranted) return finish(PERMISSION_TEXT);
    show({ kind: 'running', status: WAITING });
    const endsAt = performance.now() + WINDOW_MS;
    try {
      if (!nearby) throw new NearbyError('not_supported');
      await runMeshWindow(nearby, {
        leftMs: () => (isClosed.current ? 0 : endsAt - performance.now()),
        onStatus: (status) => show({ kind: 'running', status }),
      });
      finish(null);
    } catch (error) {
      finish(errKey(codeOf(error)));
    }
  }

  // When the time is over, the exchange in progress may still finish.
  useEffect(() => {
    if (leftMs === 0) finish(null);
  });
  return { step, leftMs, open, close };
}
