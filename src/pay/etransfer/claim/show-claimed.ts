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
 * Sees to it that the home tab lists what was delivered to the user's own address. The door names no chain: whatever
 * the address holds of the asset is shown.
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
/** Later its sender's phone may be off for days. */
const SOON_MS = 10 * 60_000;

/**
 * A claim completes on its own: whoever has closed its screen finds his money on the home tab all the same. Ends with
 * the returned function.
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
    // It may also have gone to somebody else, or be over.
    await showClaimed(answer.response, address);
    // Its conversation has to hear of it first.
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
