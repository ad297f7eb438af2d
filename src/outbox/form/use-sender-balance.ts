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

type SenderBalance = {
  /** The balance in base units, without outgoing payments; null if it is unknown. */
  readonly balance: string | null;
  /** The amount of outgoing payments that aren't confirmed yet. */
  readonly pending?: string | undefined;
  /** True if the balance is from an earlier reading. The sender may have received more since. */
  readonly isLastKnown: boolean;
  readonly isLoading: boolean;
  /** Null until the contract of a listed token has confirmed its decimals. */
  readonly decimals: number | null;
};

type State = Omit<SenderBalance, 'balance' | 'pending'> & { readonly reading: Reading | null };

/** The sender's balance of an asset. Earlier readings are stored only for the default wallet. */
export function useSenderBalance(
  asset: SendAsset,
  address: string,
  pathOverride: string | undefined,
): SenderBalance {
  const [state, setState] = useState({ asset, address, now: startBalance(asset, pathOverride) });
  const isCurrent = state.asset === asset && state.address === address;
  const reconnects = useReconnects();
  // Draws the balance again when a payment is signed, because its amount is subtracted at once.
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
