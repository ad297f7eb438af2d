import { useEffect, useRef, useState } from 'react';
import type { LuckyDrawRef, PacketOrigin } from '../../../chat/gifts/gifts.ts';
import { claimMac, formatCode, normalizeCode } from '../../../core/claims.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import type { SessionToken } from '../../../platform/wallet-core.ts';
import { toast } from '../../../ui/toast.tsx';
import { useLifetime } from '../use-lifetime.ts';
import {
  type ClaimAnswer,
  type ClaimPhase,
  doorPost,
  isTooOften,
  openTransfer,
  phaseOf,
} from './claim-door.ts';
import { findShare, isOwnClaim, type Opened } from './find-share.ts';
import { notifyClaimed, toldClaims } from './notify-claimed.ts';
import { showClaimed } from './show-claimed.ts';
import { submitClaim } from './submit-claim.ts';

export type ClaimTarget = {
  /** Names the transfer; of a lucky draw the first one. */
  readonly token: string;
  /** Where a message brought it along. */
  readonly code?: string | undefined;
  /** The conversation that hears of the claim. */
  readonly via?: PacketOrigin | undefined;
  /** The transfers of which the user gets one. */
  readonly draw?: LuckyDrawRef | undefined;
};

type Phase = ClaimPhase | { readonly kind: 'loading' };

const CODE_LENGTH = 8;
const EVERY_MS = 5000;

/** The recipient's way to his money: from the link over the codes to the payment. */
export function useClaim(target: ClaimTarget, address: string, sessionToken: SessionToken) {
  const [phase, setPhase] = useState<Phase>({ kind: 'loading' });
  const [token, setToken] = useState(target.token);
  const [passphrase, setPassphrase] = useState('');
  const [code, setCode] = useState(formatCode(target.code ?? ''));
  /** Money in a chat is meant for this very user. */
  const [destination, setDestination] = useState(target.via ? address : '');
  /** In English. */
  const [error, setError] = useState<string | null>(null);
  const [isBusy, setIsBusy] = useState(false);
  /** Shares of a lucky draw that can't be claimed at the moment. */
  const passedOver = useRef(new Set<string>());
  /** What comes after the screen has closed reaches nobody. */
  const signal = useLifetime();

  // biome-ignore lint/correctness/useExhaustiveDependencies: every route has a screen of its own
  useEffect(() => {
    open()
      .then(show)
      .catch(() => signal.aborted || setPhase({ kind: 'dead', text: UNREACHED }));
  }, []);

  const delivered = phase.kind === 'delivered' ? phase.answer : null;
  useEffect(() => {
    if (delivered) void showClaimed(delivered, address);
  }, [delivered, address]);

  const claimed = phase.kind === 'waiting' ? phase.answer : null;
  useEffect(() => {
    if (!claimed) return;
    const timer = setInterval(async () => {
      const answer = await doorPost(token, { action: 'status' }).catch(() => null);
      if (!answer?.success || signal.aborted) return;
      const { status, need_passphrase } = answer.response;
      if (status === 'code_mismatch') setError(WRONG_CODE);
      // Who has given the security code needn't give it again.
      const isKnown = need_passphrase && passphrase !== '';
      setPhase(phaseOf(isKnown ? { ...claimed, status } : answer.response));
    }, EVERY_MS);
    return () => clearInterval(timer);
  }, [claimed, token, passphrase, signal]);

  async function open(): Promise<Opened> {
    const { draw, code = '' } = target;
    if (!draw) return { token: target.token, code, phase: await openTransfer(target.token) };
    return findShare(draw.shares, { address, ownClaims, passedOver: passedOver.current, signal });
  }

  const origin = target.via && { via: target.via, pid: target.draw?.pid };
  const ownClaims = () => (target.via ? toldClaims(target.via) : new Set<string>());

  /** Another phone of the user may have claimed a share since this one was offered. */
  function hasOtherShare(): boolean {
    const tokens = ownClaims();
    return !tokens.has(token) && !!target.draw?.shares.some(([share]) => tokens.has(share));
  }

  function show(opened: Opened): void {
    if (signal.aborted) return;
    setToken(opened.token);
    setCode(formatCode(opened.code));
    setPhase(opened.phase);
    // The app may have ended right after the claim: without the note its giver doesn't know.
    if (isOwnClaim(opened, address)) tellChat(opened.token);
  }

  function tellChat(claimed: string): void {
    if (origin) void notifyClaimed(sessionToken, origin, claimed);
  }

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
      if (hasOtherShare()) {
        show(await open());
        return null;
      }
      const claim = {
        destination: to,
        ...(passphrase.trim() && { passphrase: passphrase.trim() }),
        ...(shown.needs_code && { mac: claimMac(token, code, to) }),
      };
      const { success, response } = await submitClaim(token, claim, address, origin);
      const missed = success || !target.draw ? undefined : describeMiss(response.error);
      if (missed) {
        passedOver.current.add(token);
        const next = await open();
        show(next);
        if (next.phase.kind === 'card') toast(missed, 'ok');
        return null;
      }
      if (!success) return response.error || en('Could not claim. Please try again.');
      const status = response.status || 'awaiting_release';
      setPhase({ kind: 'waiting', answer: { ...shown, destination: to, status } });
      tellChat(token);
      return null;
    }, en('Could not claim. Check your connection and try again.'));
  }

  return {
    phase,
    /** Of the transfer that is shown: of a lucky draw, the user's share. */
    token,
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

/** Why the user gets another share than the one he was shown; undefined for any other refusal. */
function describeMiss(refusal: string): string | undefined {
  if (refusal === 'This transfer has already been claimed.') {
    return t('That share was taken - trying the next one.');
  }
  if (isTooOften(refusal)) {
    return t('That share is cooling down - trying the next one.');
  }
  return undefined;
}

const UNREACHED = en('Could not reach the transfer page. Check your connection.');
const WRONG_CODE = en('That claim code was not correct. Check it with the sender and try again.');
