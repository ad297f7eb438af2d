import type { RandomSource } from '../../core/claims.ts';
import { en } from '../../core/text.ts';

export const LUCKY_MIN_SHARES = 2;
export const LUCKY_MAX_SHARES = 10;

/** In base units. */
type Limits = { readonly minShareBase?: bigint; readonly maxShareBase?: bigint };

/** Splits an amount into random shares whose sum is exact. It rejects with a text for the user. */
export async function splitLuckyDraw(
  amountBase: bigint,
  shareCount: number,
  random: RandomSource,
  { minShareBase = 1n, maxShareBase = amountBase }: Limits = {},
): Promise<readonly bigint[]> {
  const isCount = Number.isInteger(shareCount);
  if (!isCount || shareCount < LUCKY_MIN_SHARES || shareCount > LUCKY_MAX_SHARES) {
    throw new RangeError(en('share count out of range'));
  }
  const count = BigInt(shareCount);
  if (amountBase < 1n || amountBase < count * minShareBase) {
    throw new RangeError(en('amount too small to split'));
  }
  if (amountBase > count * maxShareBase) {
    throw new RangeError(en('amount too large for the per-share cap'));
  }
  const bytes = await random(4 * shareCount);
  if (bytes.length < 4 * shareCount) throw new Error(en('rng produced too few bytes'));

  const drawn = shareOut(amountBase, readWeights(bytes, shareCount));
  const shares = lowerLargeShares(raiseSmallShares(drawn, minShareBase), maxShareBase);
  if (sum(shares) !== amountBase) throw new Error(en('split lost dust'));
  return shares;
}

/** Formats a share in whole units for the pay service. */
export function shareAmountString(shareBase: bigint, decimals: number): string {
  const digits = String(shareBase).padStart(decimals + 1, '0');
  const whole = digits.slice(0, digits.length - decimals);
  const fraction = digits.slice(whole.length);
  return /[1-9]/.test(fraction) ? `${whole}.${fraction}` : whole;
}

function readWeights(bytes: Uint8Array, count: number): bigint[] {
  const view = new DataView(bytes.buffer, bytes.byteOffset);
  return Array.from({ length: count }, (_, at) => BigInt(view.getUint32(4 * at)) + 1n);
}

/** Splits the amount in proportion to the weights. The last share gets the remainders of the divisions. */
function shareOut(amount: bigint, weights: readonly bigint[]): bigint[] {
  const total = sum(weights);
  const shares = weights.slice(0, -1).map((weight) => (amount * weight) / total);
  return [...shares, amount - sum(shares)];
}

/** Raises each share to the minimum. The largest share pays for it, and may need to be raised afterwards. */
function raiseSmallShares(shares: readonly bigint[], floor: bigint): bigint[] {
  const raised = [...shares];
  for (;;) {
    const small = raised.findIndex((share) => share < floor);
    if (small < 0) return raised;
    const missing = floor - (raised[small] ?? 0n);
    const largest = raised.reduce(
      (best, share, at) => (share > (raised[best] ?? 0n) ? at : best),
      0,
    );
    raised[largest] = (raised[largest] ?? 0n) - missing;
    raised[small] = floor;
  }
}

/** Lowers each share to the maximum. The others get the excess, in proportion to the room they have left. */
function lowerLargeShares(shares: readonly bigint[], most: bigint): bigint[] {
  const cut = shares.map((share) => least(share, most));
  const excess = sum(shares) - sum(cut);
  if (excess === 0n) return cut;
  const room = sum(cut.map((share) => most - share));
  const filled = cut.map((share) => share + (excess * (most - share)) / room);
  let left = sum(shares) - sum(filled);
  return filled.map((share) => {
    const more = least(left, most - share);
    left -= more;
    return share + more;
  });
}

const sum = (values: readonly bigint[]): bigint => values.reduce((all, value) => all + value, 0n);
const least = (a: bigint, b: bigint): bigint => (a < b ? a : b);
