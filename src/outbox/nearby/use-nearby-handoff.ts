import { useState } from 'react';
import { errKey, PERMISSION_TEXT } from './err-key.ts';
import { type HandoffStep, runHolderHandoff } from './hand-over.ts';
import { requestHolderPerms } from './nearby-state.ts';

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

  async function send(): Promise<void> {
    if (!(await requestHolderPerms().catch(() => false))) {
      setStep({ kind: 'failed', text: PERMISSION_TEXT });
      return;
    }
    setStep({ kind: 'waiting' });
    const result = await runHolderHandoff(envelope, (next) => setStep({ kind: STEPS[next] }));
    if (!result.ok) setStep({ kind: 'failed', text: errKey(result.code) });
  }
  return { step, send };
}
