/*
 * Leads a component through sending one payment. `send` asks for the permissions, then mirrors the
 * progress of the handoff in `step` until it is delivered or has failed with a text.
 */
import { useEffect, useRef, useState } from 'react';
import { errKey, PERMISSION_TEXT } from './err-key.ts';
import { type HandoffStep, runHolderHandoff } from './hand-over.ts';
import { endNearbySession, requestHolderPerms } from './nearby-state.ts';

type Step =
  | { readonly kind: 'consent' | 'waiting' | 'sending' | 'delivered' }
  | { readonly kind: 'failed'; readonly text: string };

const STEPS = {
  advertising: 'waiting',
  transferring: 'sending',
  delivered: 'delivered',
} as const satisfies Record<HandoffStep, Step['kind']>;

export function useNearbyHandoff(envelope: string) {
  const [step, setStep] = useState<Step>({ kind: 'consent' });
  // Repeats the kind of `step` in a ref, because `send` and the cleanup run in closures of an
  // earlier render and would see an old state there.
  const current = useRef<Step['kind'] | 'closed'>('consent');

  function show(next: Step): void {
    current.current = next.kind;
    setStep(next);
  }

  async function send(): Promise<void> {
    const isGranted = await requestHolderPerms().catch(() => false);
    // The user closed the sheet while the permission was being asked, so no advertisement may
    // start.
    if (current.current === 'closed') return;
    if (!isGranted) return show({ kind: 'failed', text: PERMISSION_TEXT });
    show({ kind: 'waiting' });
    const result = await runHolderHandoff(envelope, (next) => show({ kind: STEPS[next] }));
    if (!result.ok) show({ kind: 'failed', text: errKey(result.code) });
  }

  // On unmount, a payment that is being sent may finish. A phone that only waits must stop, or it would be
  // busy when the sheet opens again.
  useEffect(
    () => () => {
      if (current.current === 'waiting') endNearbySession();
      current.current = 'closed';
    },
    [],
  );
  return { step, send };
}
