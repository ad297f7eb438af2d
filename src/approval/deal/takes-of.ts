import type { Taken } from '../../outbox/engine/payment.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { customTokenKey } from '../../wallet/custom-tokens.ts';
import type { Deal } from './deal.ts';

/** The amounts that leave the wallet, by balance key. The network fee isn't included. */
export function takesOf({ chainId, gives }: Deal): readonly Taken[] {
  const sums = new Map<string, bigint>();
  for (const { token, base, piece } of gives) {
    // NFTs aren't part of a balance.
    if (piece !== undefined || base === 0n) continue;
    const key = keyOf(chainId, token);
    sums.set(key, (sums.get(key) ?? 0n) + base);
  }
  return [...sums].map(([key, base]) => ({ key, amountBase: String(base) }));
}

const keyOf = (chainId: number, token: string | null): string =>
  getSendAssets().find(
    (asset) =>
      asset.chainId === chainId && (token === null ? asset.native : asset.contract === token),
  )?.key ?? (token === null ? `native-${chainId}` : customTokenKey(chainId, token));
