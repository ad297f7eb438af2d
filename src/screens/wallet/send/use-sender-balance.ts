import { useEffect, useState } from 'react';
import { getNativeBalanceRaw, getTokenBalance } from '../../../chains/evm/rpc.ts';
import { verifiedDecimals } from '../../../wallet/extended-assets.ts';
import { lastKnownBalance } from '../../../wallet/last-good.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';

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
  const before = startBalance(asset, pathOverride);
  const [state, setState] = useState({ asset, address, pathOverride, now: before });
  const isCurrent =
    state.asset === asset && state.address === address && state.pathOverride === pathOverride;

  useEffect(() => {
    let isWanted = true;
    let now = startBalance(asset, pathOverride);
    const show = (change: Partial<SenderBalance>) => {
      now = { ...now, ...change };
      if (isWanted) setState({ asset, address, pathOverride, now });
    };
    if (now.decimals === null) {
      void verifiedDecimals(asset).then((decimals) => show({ decimals }));
    }
    void readBalance(asset, address).then((balance) =>
      show({ isLoading: false, ...(balance !== null && { balance, isLastKnown: false }) }),
    );
    return () => {
      isWanted = false;
    };
  }, [asset, address, pathOverride]);
  return isCurrent ? state.now : before;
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

const readBalance = ({ chainId, contract }: SendAsset, address: string): Promise<string | null> =>
  contract ? getTokenBalance(chainId, contract, address) : getNativeBalanceRaw(chainId, address);
