import type { Taken } from '../../outbox/engine/payment.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { customTokenKey } from '../../wallet/custom-tokens.ts';
import type { Deal } from './deal.ts';

/** What leaves the wallet, by the keys under which it shows its balances; without the network's fee. */
export function takesOf({ chainId, gives }: Deal): readonly Taken[] {
  const sums = new Map<string, bigint>();
  for (const { token, base, piece } of gives) {
    // Pieces of a collection are no balance.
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
