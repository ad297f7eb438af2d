import { type GiftOrigin, hasClaimed, storeClaim } from '../etransfer-store.ts';
import { type DoorAnswer, doorPost, isClaimed, isTooOften } from './claim-door.ts';
import { goesToUser } from './find-share.ts';

type Claim = {
  readonly destination: string;
  readonly passphrase?: string;
  readonly mac?: string;
};

/**
 * Claims a transfer. After a lost answer the door takes whoever tries again for somebody else: what goes to the user
 * is his. Rejects without an answer; it may be claimed all the same.
 */
export async function submitClaim(
  token: string,
  claim: Claim,
  /** The user's own. */
  address: string,
  /** Where the claim has to be told. */
  origin?: GiftOrigin,
): Promise<DoorAnswer> {
  const wasTried = hasClaimed(token);
  await storeClaim(token, claim.destination, origin);
  const answer = await doorPost(token, { action: 'submit', ...claim });
  if (answer.success) return answer;
  const seen = await doorPost(token, { action: 'status' });
  // What was tried before may have come through: another share would be his second.
  if (wasTried && isTooOften(seen.response.error)) throw new Error('nobody can tell');
  const isOwn = goesToUser(token, seen.response.destination, address);
  return seen.success && isClaimed(seen.response) && isOwn ? seen : answer;
}
