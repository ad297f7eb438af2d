import { useEffect, useRef, useState } from 'react';
import { codeOf, errKey, PERMISSION_TEXT } from '../outbox/nearby/err-key.ts';
import { endNearbySession, requestMeshPerms } from '../outbox/nearby/nearby-state.ts';
import { nearby } from '../platform/nearby/nearby.ts';
import { NearbyError } from '../platform/nearby/nearby-error.ts';
import { runMeshWindow, WAITING } from './mesh-window.ts';
import { useWindowTime, WINDOW_MS } from './window-time.ts';

type Step =
  | { readonly kind: 'consent' }
  | { readonly kind: 'running'; readonly status: string }
  /** `failure` is null if the window ended normally. */
  | { readonly kind: 'closed'; readonly failure: string | null };

/** The state of one mesh window. It closes when the component unmounts. */
export function useMeshWindow() {
  const [step, setStep] = useState<Step>({ kind: 'consent' });
  const isClosed = useRef(false);
  const leftMs = useWindowTime(step.kind === 'running');

  async function open(): Promise<void> {
    const isGranted = await requestMeshPerms().catch(() => false);
    if (isClosed.current) return;
    if (!isGranted) return finish(PERMISSION_TEXT);
    setStep({ kind: 'running', status: WAITING });
    const endsAt = performance.now() + WINDOW_MS;
    try {
      if (!nearby) throw new NearbyError('not_supported');
      await runMeshWindow(nearby, {
        leftMs: () => (isClosed.current ? 0 : endsAt - performance.now()),
        onStatus: (status) => !isClosed.current && setStep({ kind: 'running', status }),
      });
      finish(null);
    } catch (error) {
      finish(errKey(codeOf(error)));
    }
  }

  /** Ignores late results after the window has closed. */
  function finish(failure: string | null): void {
    if (!isClosed.current) setStep({ kind: 'closed', failure });
    isClosed.current = true;
  }

  function close(): void {
    finish(null);
    endNearbySession();
  }

  // When the time is over, the exchange in progress may still finish.
  useEffect(() => {
    if (leftMs === 0) finish(null);
  });
  useEffect(
    () => () => {
      isClosed.current = true;
      endNearbySession();
    },
    [],
  );
  return { step, leftMs, open, close };
}
