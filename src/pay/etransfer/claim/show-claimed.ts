import { onNewChance } from '../../../core/new-chance.ts';
import { keysOf } from '../../../exchange/asset-keys.ts';
import { getAssetBalance } from '../../../wallet/balance/read.ts';
import { readAgain } from '../../../wallet/balances.ts';
import { ETRANSFER_ASSETS } from '../../../wallet/etransfer-assets.ts';
import { showAsset } from '../../../wallet/show-asset.ts';
import {
  type ClaimNote,
  forgetClaim,
  getEtransferStore,
  subscribeEtransferStore,
} from '../etransfer-store.ts';
import { toSendAsset } from '../to-send-asset.ts';
import { type ClaimAnswer, doorPost, phaseOf } from './claim-door.ts';

/**
 * Adds a coin that was delivered to the user's own address to the home tab. The service doesn't name the
 * chain, so the coin is shown on every chain where the address holds some.
 */
export async function showClaimed(
  { symbol, destination }: Pick<ClaimAnswer, 'symbol' | 'destination'>,
  address: string,
): Promise<void> {
  if (destination.toLowerCase() !== address.toLowerCase()) return;
  const assets = Object.values(ETRANSFER_ASSETS)
    .filter((asset) => asset.symbol === symbol)
    .map(toSendAsset);
  await Promise.all(
    assets.map(async (asset) => {
      const balance = await getAssetBalance(asset, { ethereum: address });
      if (balance !== null && balance !== '0') showAsset(asset, address);
    }),
  );
  void readAgain(new Set(assets.flatMap(keysOf)));
}

const EVERY_MS = 20_000;
/** Older claims aren't checked by the timer: the sender's phone may be off for days. */
const SOON_MS = 10 * 60_000;

/**
 * Checks claimed transfers in the background, so that the money appears on the home tab even if the user
 * has closed the claim screen. The returned function stops it.
 */
export function followOwnClaims(address: string): () => void {
  const own = address.toLowerCase();
  let isOver = false;
  let isBusy = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const waiting = () => getEtransferStore().claims.filter(({ destination }) => destination === own);

  async function look(claim: ClaimNote): Promise<void> {
    const answer = await doorPost(claim.token, { action: 'status' }).catch(() => null);
    if (!answer?.success || ['card', 'waiting'].includes(phaseOf(answer.response).kind)) return;
    // `showClaimed` checks the address and the balance, because the transfer may have gone to another
    // address or have ended unpaid.
    await showClaimed(answer.response, address);
    // The record is kept until the gift's conversation was told.
    if (!claim.untold) forgetClaim(claim);
  }

  async function run(): Promise<void> {
    if (isBusy || isOver) return;
    isBusy = true;
    clearTimeout(timer);
    for (const claim of waiting()) if (!isOver) await look(claim);
    isBusy = false;
    lookLater();
  }

  function lookLater(): void {
    const isSoon = ({ claimedAt }: ClaimNote) => Date.now() - claimedAt < SOON_MS;
    clearTimeout(timer);
    if (!isOver && !isBusy && waiting().some(isSoon)) timer = setTimeout(run, EVERY_MS);
  }

  const ends = [subscribeEtransferStore(lookLater), onNewChance(() => void run())];
  void run();
  return () => {
    isOver = true;
    clearTimeout(timer);
    for (const end of ends) end();
  };
}
