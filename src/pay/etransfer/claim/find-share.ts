import { en } from '../../../core/text.ts';
import { hasClaimed } from '../etransfer-store.ts';
import { type ClaimPhase, isClaimed, isTooOften, openTransfer } from './claim-door.ts';

/** A transfer that its recipient sees. */
export type Opened = {
  readonly token: string;
  /** The claim code, where a message brought it along. */
  readonly code: string;
  readonly phase: ClaimPhase;
};

type Options = {
  /** The user's own address. */
  readonly address: string;
  /** Tokens of what the user has claimed by any of his phones: from there it may go to any address. */
  readonly ownClaims?: () => ReadonlySet<string | null>;
  /** Shares that the user can't have at the moment. */
  readonly passedOver?: ReadonlySet<string>;
  readonly signal?: AbortSignal;
};

const NONE: ReadonlySet<string> = new Set();

/** Whether a claimed transfer goes to the user: to his own address, or to one that this phone has claimed it for. */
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
 * The user's share of a lucky draw: the one that he has, or else one to claim. All are looked at before one is
 * offered, as the answer to his claim may have been lost. Rejects unless the door has answered for each.
 */
export async function findShare(
  shares: readonly (readonly [token: string, code: string])[],
  { address, ownClaims = () => NONE, passedOver = NONE, signal }: Options,
): Promise<Opened> {
  const seen: Opened[] = [];
  // One request at a time: others are at the door, too.
  for (const [token, code] of shares) {
    signal?.throwIfAborted();
    seen.push({ token, code, phase: await openTransfer(token) });
  }
  const claimed = ownClaims();
  const isFree = ({ token, phase }: Opened): boolean =>
    phase.kind === 'card' && !passedOver.has(token);
  const isUnseen = ({ token, phase }: Opened): boolean =>
    phase.kind === 'dead' && isTooOften(phase.text) && !passedOver.has(token);
  // First what he has, then what he may have: with another one he would get two.
  const found =
    seen.find((share) => isOwnClaim(share, address)) ??
    seen.find(({ token }) => claimed.has(token)) ??
    // His claim got no answer, and may still arrive.
    seen.find((share) => isFree(share) && hasClaimed(share.token)) ??
    seen.find(isUnseen) ??
    seen.find(isFree);
  if (found) return found;
  const text = en('Every share of this red packet has been opened.');
  return { token: shares[0]?.[0] ?? '', code: '', phase: { kind: 'dead', text } };
}
