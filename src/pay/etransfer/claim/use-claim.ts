import { useEffect, useRef, useState } from 'react';
import type { LuckyDrawRef, PacketOrigin } from '../../../chat/gifts/gifts.ts';
import { claimMac, formatCode, normalizeCode } from '../../../core/claims.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import type { SessionToken } from '../../../platform/wallet-core.ts';
import { toast } from '../../../ui/toast.tsx';
import { useReconnects } from '../../../ui/use-reconnects.ts';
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
  /** The transfer's claim token; for a lucky draw, the token of its first share. */
  readonly token: string;
  /** The claim code, if it came with the message. */
  readonly code?: string | undefined;
  /** The conversation that is told about the claim. */
  readonly via?: PacketOrigin | undefined;
  /** The lucky draw of which the user gets one share. */
  readonly draw?: LuckyDrawRef | undefined;
};

type Phase = ClaimPhase | { readonly kind: 'loading' };

const CODE_LENGTH = 8;
const EVERY_MS = 5000;

/** Leads the recipient from the link to the payment: asks for the codes, claims, and follows the status. */
export function useClaim(target: ClaimTarget, address: string, sessionToken: SessionToken) {
  const [phase, setPhase] = useState<Phase>({ kind: 'loading' });
  const [token, setToken] = useState(target.token);
  const [passphrase, setPassphrase] = useState('');
  const [code, setCode] = useState(formatCode(target.code ?? ''));
  /** Money in a chat is meant for this user, so his own address is filled in. */
  const [destination, setDestination] = useState(target.via ? address : '');
  /** A text in English. */
  const [error, setError] = useState<string | null>(null);
  const [isBusy, setIsBusy] = useState(false);
  /** Shares of a lucky draw that can't be claimed at the moment. */
  const passedOver = useRef(new Set<string>());
  /** Aborted when the screen closes, so that late answers are ignored. */
  const signal = useLifetime();

  function start(): void {
    open()
      .then(show)
      .catch(() => signal.aborted || setPhase(UNOPENED));
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: each route has its own screen, so it never changes
  useEffect(start, []);
  const reconnects = useReconnects();
  // biome-ignore lint/correctness/useExhaustiveDependencies: retries only when the network is back
  useEffect(() => {
    if (phase !== UNOPENED) return;
    setPhase({ kind: 'loading' });
    start();
  }, [reconnects]);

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
      // The user has already entered the security code, so the known details stay on the screen.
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

  /** Whether the user's other phone has claimed a share since this one was offered. */
  function hasOtherShare(): boolean {
    const tokens = ownClaims();
    return !tokens.has(token) && !!target.draw?.shares.some(([share]) => tokens.has(share));
  }

  function show(opened: Opened): void {
    if (signal.aborted) return;
    setToken(opened.token);
    setCode(formatCode(opened.code));
    setPhase(opened.phase);
    // The app may have been closed right after the claim, before it told the conversation.
    if (isOwnClaim(opened, address)) tellChat(opened.token);
  }

  function tellChat(claimed: string): void {
    if (origin) void notifyClaimed(sessionToken, origin, claimed);
  }

  /** Runs one request at a time and shows its error below the form. */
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
    /** The token of the shown transfer; for a lucky draw, of the user's share. */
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

/** Why the user gets another share than the one on the screen; undefined for any other refusal. */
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
const UNOPENED: Phase = { kind: 'dead', text: UNREACHED };
const WRONG_CODE = en('That claim code was not correct. Check it with the sender and try again.');
