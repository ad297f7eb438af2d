import { useEffect, useState, useSyncExternalStore } from 'react';
import { useReconnects } from '../../ui/use-reconnects.ts';
import { startRefresh } from '../../wallet/balance/refresh.ts';
import { verifiedDecimals } from '../../wallet/extended-assets.ts';
import { lastGoodAssets } from '../../wallet/last-good.ts';
import {
  getLeaving,
  leavingFrom,
  type Reading,
  subscribeLeaving,
  takeOff,
} from '../../wallet/leaving.ts';
import { readCounted } from '../../wallet/read-counted.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';

export type SenderBalance = {
  /** In base units, without what is on its way out; null while nobody could tell. */
  readonly balance: string | null;
  /** What is on its way to somebody. */
  readonly pending?: string | undefined;
  /** The balance is that of an earlier read: there may be more by now. */
  readonly isLastKnown: boolean;
  readonly isLoading: boolean;
  /** Null until a listed token's contract has been asked for them. */
  readonly decimals: number | null;
};

type State = Omit<SenderBalance, 'balance' | 'pending'> & { readonly reading: Reading | null };

/** What the sender has of an asset. A wallet with a path of its own has no earlier balance to show. */
export function useSenderBalance(
  asset: SendAsset,
  address: string,
  pathOverride: string | undefined,
): SenderBalance {
  const [state, setState] = useState({ asset, address, now: startBalance(asset, pathOverride) });
  const isCurrent = state.asset === asset && state.address === address;
  const reconnects = useReconnects();
  // A payment that is signed meanwhile is off it at once.
  useSyncExternalStore(subscribeLeaving, getLeaving);

  // biome-ignore lint/correctness/useExhaustiveDependencies: after each return of the network it is read again
  useEffect(() => {
    let isWanted = true;
    const show = (change: Partial<State>) => {
      if (!isWanted) return;
      setState((last) => {
        const isSame = last.asset === asset && last.address === address;
        const before = isSame ? last.now : startBalance(asset, pathOverride);
        return { asset, address, now: { ...before, ...change } };
      });
    };
    if (asset.unvalidatedDecimals) {
      void verifiedDecimals(asset).then((decimals) => show({ decimals }));
    }
    const saved = pathOverride === undefined ? lastGoodAssets.get(asset.key) : undefined;
    void readCounted(asset, address, startRefresh(true), saved).then((reading) =>
      show({ isLoading: false, ...(reading && { reading, isLastKnown: false }) }),
    );
    return () => {
      isWanted = false;
    };
  }, [asset, address, pathOverride, reconnects]);
  const { reading, ...now } = isCurrent ? state.now : startBalance(asset, pathOverride);
  const left = reading && takeOff(reading, asset.key, leavingFrom(asset.key, address));
  return { ...now, balance: left?.balance ?? null, pending: left?.pending };
}

function startBalance(asset: SendAsset, pathOverride: string | undefined): State {
  const reading = (pathOverride === undefined && lastGoodAssets.get(asset.key)) || null;
  return {
    reading,
    isLastKnown: reading !== null,
    isLoading: true,
    decimals: asset.unvalidatedDecimals ? null : asset.decimals,
  };
}
