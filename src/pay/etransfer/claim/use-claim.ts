import { useEffect, useState } from 'react';
import { claimMac, normalizeCode } from '../../../core/claims.ts';
import { en } from '../../../core/text.ts';
import { useLifetime } from '../use-lifetime.ts';
import { useShown } from '../use-shown.ts';
import {
  type ClaimAnswer,
  type ClaimPhase,
  doorPost,
  INVALID_LINK,
  phaseOf,
} from './claim-door.ts';

type Phase = ClaimPhase | { readonly kind: 'loading' };

const CODE_LENGTH = 8;
const EVERY_MS = 5000;

/** The recipient's way to his money: from the link over the codes to the payment. */
export function useClaim(token: string) {
  useShown();
  const [phase, setPhase] = useState<Phase>({ kind: 'loading' });
  const [passphrase, setPassphrase] = useState('');
  const [code, setCode] = useState('');
  const [destination, setDestination] = useState('');
  /** In English. */
  const [error, setError] = useState<string | null>(null);
  const [isBusy, setIsBusy] = useState(false);
  /** What comes after the screen has closed reaches nobody. */
  const signal = useLifetime();

  useEffect(() => {
    const open = async (): Promise<Phase> => {
      const { success, response } = await doorPost(token, { action: 'open' });
      return success ? phaseOf(response) : { kind: 'dead', text: response.error || INVALID_LINK };
    };
    open()
      .catch((): Phase => ({ kind: 'dead', text: UNREACHED }))
      .then((next) => signal.aborted || setPhase(next));
  }, [token, signal]);

  const isWaiting = phase.kind === 'waiting';
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setInterval(async () => {
      const answer = await doorPost(token, { action: 'status' }).catch(() => null);
      if (!answer?.success || signal.aborted) return;
      if (answer.response.status === 'code_mismatch') setError(WRONG_CODE);
      setPhase(phaseOf(answer.response));
    }, EVERY_MS);
    return () => clearInterval(timer);
  }, [isWaiting, token, signal]);

  /** One request at a time; its failure is told under the form. */
  async function run(work: () => Promise<string | null>, failure: string): Promise<void> {
    setIsBusy(true);
    setError(null);
    const next = await work().catch(() => failure);
    if (signal.aborted) return;
    setError(next);
    setIsBusy(false);
  }

  async function unlock(): Promise<void> {
    if (passphrase.trim() === '') return setError(en('Enter the code the sender gave you.'));
    await run(async () => {
      const answer = await doorPost(token, { action: 'open', passphrase: passphrase.trim() });
      if (!answer.success) return answer.response.error || en('That code is not correct.');
      setPhase(phaseOf(answer.response));
      return null;
    }, UNREACHED);
  }

  async function submit(shown: ClaimAnswer): Promise<void> {
    const to = destination.trim();
    if (shown.needs_code && normalizeCode(code).length < CODE_LENGTH) {
      return setError(en('Enter the claim code the sender gave you.'));
    }
    await run(async () => {
      const { success, response } = await doorPost(token, {
        action: 'submit',
        destination: to,
        ...(passphrase.trim() && { passphrase: passphrase.trim() }),
        ...(shown.needs_code && { mac: claimMac(token, code, to) }),
      });
      if (!success) return response.error || en('Could not claim. Please try again.');
      const status = response.status || 'awaiting_release';
      setPhase({ kind: 'waiting', answer: { ...shown, status } });
      return null;
    }, en('Could not claim. Check your connection and try again.'));
  }

  return {
    phase,
    passphrase,
    setPassphrase,
    code,
    setCode,
    destination,
    setDestination,
    error,
    isBusy,
    unlock,
    submit,
  };
}

export type Claiming = ReturnType<typeof useClaim>;

const UNREACHED = en('Could not reach the transfer page. Check your connection.');
const WRONG_CODE = en('That claim code was not correct. Check it with the sender and try again.');
