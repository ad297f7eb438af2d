import { parseAmountInput } from '../../core/amount-input.ts';
import { concatBytes } from '../../core/bytes.ts';
import { randomHexFrom } from '../../core/claims.ts';
import { trngBytes } from '../../core/nostr/chat-signer.ts';
import type { EtransferAsset } from '../../wallet/etransfer-assets.ts';
import { type Claim, mintClaim } from '../etransfer/coded-transfer.ts';
import { shareAmountString, splitLuckyDraw } from './lucky-draw.ts';

/** One transfer of a gift. The amount is in whole units. */
export type LuckyShare = Claim & { readonly amount: string };

/** The transfers of a gift, before any of them is created. */
export type GiftPlan = {
  /** The id of a lucky draw; null for a gift that isn't split. */
  readonly pid: string | null;
  readonly shares: readonly LuckyShare[];
};

/** The largest share of a lucky draw, in whole units. */
export const SHARE_CAP = 100;

/**
 * Only dollar tokens can be split into a lucky draw. On Arc the dollar is the native coin, and isn't split.
 */
export const canBeDrawn = ({ symbol, native }: EtransferAsset): boolean =>
  !native && (symbol === 'USDC' || symbol === 'USDT');

export const planSingle = async (amount: string): Promise<GiftPlan> => ({
  pid: null,
  shares: [{ ...(await mintClaim()), amount }],
});

/** Splits the amount into shares. It rejects with a text for the user. */
export async function planLuckyDraw(
  amount: string,
  asset: EtransferAsset,
  shareCount: number,
): Promise<GiftPlan> {
  const amountBase = BigInt(parseAmountInput(amount, asset.decimals));
  const maxShareBase = BigInt(SHARE_CAP) * 10n ** BigInt(asset.decimals);
  const amounts = await splitLuckyDraw(amountBase, shareCount, randomBytes, { maxShareBase });
  const shares: LuckyShare[] = [];
  for (const base of amounts) {
    shares.push({ ...(await mintClaim()), amount: shareAmountString(base, asset.decimals) });
  }
  return { pid: await randomHexFrom(trngBytes, 8), shares };
}

/** The phone's random source returns at most 32 bytes per call. */
async function randomBytes(count: number): Promise<Uint8Array> {
  const draws: Uint8Array[] = [];
  for (let left = count; left > 0; left -= 32) draws.push(await trngBytes(left));
  return concatBytes(...draws);
}
