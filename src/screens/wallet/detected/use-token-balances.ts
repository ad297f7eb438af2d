import { useEffect, useState } from 'react';
import { getAssetBalance } from '../../../wallet/balance/read.ts';
import { startRefresh } from '../../../wallet/balance/refresh.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';

/** In base units by asset key: null when nobody could tell, absent before that. */
type Balances = Readonly<Record<string, string | null>>;

/** What an EVM address has of some tokens. */
export function useTokenBalances(assets: readonly SendAsset[], owner: string): Balances {
  const [balances, setBalances] = useState<Balances>({});
  const keys = assets.map(({ key }) => key).join();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the same tokens come in new lists
  useEffect(() => {
    let isWanted = true;
    void readBalances(assets, owner).then((read) => isWanted && setBalances(read));
    return () => {
      isWanted = false;
    };
  }, [keys, owner]);
  return balances;
}

async function readBalances(assets: readonly SendAsset[], owner: string): Promise<Balances> {
  const refresh = startRefresh();
  const reads = assets.map(async (asset) => {
    const balance = await getAssetBalance(asset, { ethereum: owner }, refresh);
    return [asset.key, balance] as const;
  });
  return Object.fromEntries(await Promise.all(reads));
}
