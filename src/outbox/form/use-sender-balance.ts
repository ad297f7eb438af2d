import { useEffect, useState, useSyncExternalStore } from 'react';
import { getConnectivityState, subscribeConnectivity } from '../../core/connectivity.ts';
import { type AccountMap, DERIVABLE } from '../../wallet/accounts.ts';
import { getAssetBalance } from '../../wallet/balance/read.ts';
import { startRefresh } from '../../wallet/balance/refresh.ts';
import { verifiedDecimals } from '../../wallet/extended-assets.ts';
import { lastKnownBalance } from '../../wallet/last-good.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';

export type SenderBalance = {
  /** In base units; null while nobody could tell. */
  readonly balance: string | null;
  /** The balance is that of an earlier read: there may be more by now. */
  readonly isLastKnown: boolean;
  readonly isLoading: boolean;
  /** Null until a listed token's contract has been asked for them. */
  readonly decimals: number | null;
};

/** What the sender has of an asset. A wallet with a path of its own has no earlier balance to show. */
export function useSenderBalance(
  asset: SendAsset,
  address: string,
  pathOverride: string | undefined,
): SenderBalance {
  const [state, setState] = useState({ asset, address, now: startBalance(asset, pathOverride) });
  const isCurrent = state.asset === asset && state.address === address;
  const reconnects = useSyncExternalStore(subscribeConnectivity, countReconnects);

  // biome-ignore lint/correctness/useExhaustiveDependencies: after each return of the network it is read again
  useEffect(() => {
    let isWanted = true;
    const show = (change: Partial<SenderBalance>) => {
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
    void getAssetBalance(asset, accountOf(asset, address), startRefresh(true)).then((balance) =>
      show({ isLoading: false, ...(balance !== null && { balance, isLastKnown: false }) }),
    );
    return () => {
      isWanted = false;
    };
  }, [asset, address, pathOverride, reconnects]);
  return isCurrent ? state.now : startBalance(asset, pathOverride);
}

const countReconnects = () => getConnectivityState().reconnects;

function accountOf({ family }: SendAsset, address: string): AccountMap {
  const coin = DERIVABLE.find((row) => row.family === family);
  return { [coin?.id ?? family]: address };
}

function startBalance(asset: SendAsset, pathOverride: string | undefined): SenderBalance {
  const balance = (pathOverride === undefined && lastKnownBalance(asset.key)) || null;
  return {
    balance,
    isLastKnown: balance !== null,
    isLoading: true,
    decimals: asset.unvalidatedDecimals ? null : asset.decimals,
  };
}
