/*
 * Goes through the stored claims marked `untold`, once at the start and again on each new chance.
 * A status request decides whether a claim is the user's: if so, `notifyClaimed` takes over,
 * otherwise `endTelling` closes the matter.
 */
import { onNewChance } from '../../../core/new-chance.ts';
import type { SessionToken } from '../../../platform/wallet-core.ts';
import { type ClaimNote, endTelling, getEtransferStore } from '../etransfer-store.ts';
import { doorPost, isClaimed } from './claim-door.ts';
import { goesToUser } from './find-share.ts';
import { notifyClaimed } from './notify-claimed.ts';

/**
 * Tells conversations about claims of the user that they don't know of, because the app was closed right
 * after the claim. The returned function stops it.
 */
export function tellClaims(sessionToken: SessionToken, address: string): () => void {
  let isOver = false;
  let isBusy = false;

  async function tell({ token, untold }: ClaimNote): Promise<void> {
    const answer = await doorPost(token, { action: 'status' }).catch(() => null);
    // Without a successful answer nothing is decided, so the claim stays untold for a later round.
    if (isOver || !untold || !answer?.success) return;
    const { response } = answer;
    const isOwn = isClaimed(response) && goesToUser(token, response.destination, address);
    if (isOwn) await notifyClaimed(sessionToken, untold, token);
    else endTelling(token);
  }

  async function run(): Promise<void> {
    // Overlapping rounds could post the same note twice.
    if (isBusy) return;
    isBusy = true;
    for (const claim of getEtransferStore().claims) {
      // One failure must not keep the remaining claims from their turn.
      if (!isOver && claim.untold) await tell(claim).catch(() => {});
    }
    isBusy = false;
  }

  const end = onNewChance(() => void run());
  void run();
  return () => {
    isOver = true;
    end();
  };
}
