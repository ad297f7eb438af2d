import { en } from '../../../core/text.ts';
import { hasClaimed } from '../etransfer-store.ts';
import { type ClaimPhase, isClaimed, isTooOften, openTransfer } from './claim-door.ts';

/** A transfer as the recipient has opened it. */
export type Opened = {
  readonly token: string;
  /** The claim code, if it came with the message. */
  readonly code: string;
  readonly phase: ClaimPhase;
};

type Options = {
  /** The user's own address. */
  readonly address: string;
  /** The tokens that the user has claimed on any of his phones, for whatever address. */
  readonly ownClaims?: () => ReadonlySet<string | null>;
  /** Shares that the user can't claim at the moment. */
  readonly passedOver?: ReadonlySet<string>;
  readonly signal?: AbortSignal;
};

const NONE: ReadonlySet<string> = new Set();

/**
 * Whether a claimed transfer goes to the user: to his own address, or to an address for which this phone
 * has claimed it.
 */
export const isOwnClaim = (
  { token, phase }: Pick<Opened, 'token' | 'phase'>,
  address: string,
): boolean =>
  phase.kind !== 'dead' &&
  isClaimed(phase.answer) &&
  goesToUser(token, phase.answer.destination, address);

export const goesToUser = (token: string, destination: string, address: string): boolean =>
  destination !== '' &&
  (destination.toLowerCase() === address.toLowerCase() || hasClaimed(token, destination));

/**
 * Finds the user's share of a lucky draw: the one that he has claimed, or else one that he can claim. It
 * checks all shares first, because the answer to an earlier claim may have been lost. It rejects unless the
 * service answers for every share.
 */
export async function findShare(
  shares: readonly (readonly [token: string, code: string])[],
  { address, ownClaims = () => NONE, passedOver = NONE, signal }: Options,
): Promise<Opened> {
  const seen: Opened[] = [];
  // One request at a time, because other members ask the service too.
  for (const [token, code] of shares) {
    signal?.throwIfAborted();
    seen.push({ token, code, phase: await openTransfer(token) });
  }
  const claimed = ownClaims();
  const isFree = ({ token, phase }: Opened): boolean =>
    phase.kind === 'card' && !passedOver.has(token);
  const isUnseen = ({ token, phase }: Opened): boolean =>
    phase.kind === 'dead' && isTooOften(phase.text) && !passedOver.has(token);
  // A share that the user has, or may have, comes first. Otherwise he could get a second one.
  const found =
    seen.find((share) => isOwnClaim(share, address)) ??
    seen.find(({ token }) => claimed.has(token)) ??
    // The claim got no answer, and may still arrive.
    seen.find((share) => isFree(share) && hasClaimed(share.token)) ??
    seen.find(isUnseen) ??
    seen.find(isFree);
  if (found) return found;
  const text = en('Every share of this red packet has been opened.');
  return { token: shares[0]?.[0] ?? '', code: '', phase: { kind: 'dead', text } };
}
