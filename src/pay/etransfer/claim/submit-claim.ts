import { type GiftOrigin, hasClaimed, storeClaim } from '../etransfer-store.ts';
import { type DoorAnswer, doorPost, isClaimed, isTooOften } from './claim-door.ts';
import { goesToUser } from './find-share.ts';

type Claim = {
  readonly destination: string;
  readonly passphrase?: string;
  readonly mac?: string;
};

/**
 * Claims a transfer. If the first answer was lost, the service refuses the retry as "claimed by somebody
 * else", so a claim to one of the user's addresses counts as his. It rejects if there is no answer,
 * although the claim may have arrived.
 */
export async function submitClaim(
  token: string,
  claim: Claim,
  /** The user's own address. */
  address: string,
  /** The conversation that must be told about the claim. */
  origin?: GiftOrigin,
): Promise<DoorAnswer> {
  const wasTried = hasClaimed(token);
  await storeClaim(token, claim.destination, origin);
  const answer = await doorPost(token, { action: 'submit', ...claim });
  if (answer.success) return answer;
  const seen = await doorPost(token, { action: 'status' });
  // The first try may have succeeded. If this counted as a refusal, the user could claim a second share.
  if (wasTried && isTooOften(seen.response.error)) throw new Error('nobody can tell');
  const isOwn = goesToUser(token, seen.response.destination, address);
  return seen.success && isClaimed(seen.response) && isOwn ? seen : answer;
}
