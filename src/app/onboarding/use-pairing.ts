/*
 * Runs the states of one pairing: a fresh identity is offered, a reply is scanned, and the reply
 * is opened with the private key. The identity lives only in the step, so opening a reply also
 * drops the key from it. A failed scan leads back to the offer with the same identity.
 */
import { useEffect, useRef, useState } from 'react';
import {
  newPairingIdentity,
  type OpenedPairResponse,
  openPairResponse,
  type PairingIdentity,
} from '../../core/pairing.ts';
import { en } from '../../core/text.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';

type Step =
  | { readonly kind: 'preparing' }
  | { readonly kind: 'offering' | 'scanning'; readonly identity: PairingIdentity }
  | { readonly kind: 'opened'; readonly reply: OpenedPairResponse };

/**
 * One pairing. It ends with the component or when the app leaves the foreground. Then its key and the
 * received data are gone.
 */
export function usePairing(onEnd: () => void) {
  const [step, setStep] = useState<Step>({ kind: 'preparing' });
  /** Stays set until the pairing ends. */
  const [problem, setProblem] = useState<string | null>(null);
  const end = useRef(onEnd);
  // The listener below subscribes only once, so it reads the latest callback from here.
  end.current = onEnd;

  useEffect(() => {
    // Keeps a late identity or failure from setting state after unmounting.
    let isOpen = true;
    newPairingIdentity().then(
      (identity) => isOpen && setStep({ kind: 'offering', identity }),
      () => isOpen && setProblem(en('Pairing is not available on this device.')),
    );
    return () => {
      isOpen = false;
    };
  }, []);

  useEffect(
    () =>
      subscribeAppState(() => {
        if (getAppState() !== 'active') end.current();
      }),
    [],
  );

  function takeReply(text: string): void {
    // Only this step takes a scan, and the check also gives typed access to the key.
    if (step.kind !== 'scanning') return;
    const reply = openPairResponse(text, step.identity.priv);
    if (!reply) setProblem(en('That code did not match this pairing. Try again.'));
    setStep(reply ? { kind: 'opened', reply } : { ...step, kind: 'offering' });
  }

  function setIsScanning(isScanning: boolean): void {
    // Does nothing in 'preparing' and 'opened', which have no identity.
    if ('identity' in step) setStep({ ...step, kind: isScanning ? 'scanning' : 'offering' });
  }

  return { step, problem, takeReply, setIsScanning };
}
