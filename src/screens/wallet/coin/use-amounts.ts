import { useEffect, useState } from 'react';
import { useReconnects } from '../../../ui/use-reconnects.ts';
import { startRefresh } from '../../../wallet/balance/refresh.ts';
import { readAvailable } from '../../../wallet/read-counted.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';

type Holding = {
  /** The key of this amount in the result. */
  readonly key: string;
  readonly owner: string;
  readonly asset: SendAsset;
};

/** In base units. Absent before the first answer, and null if the read failed. */
export type Amounts = Readonly<Record<string, string | null>>;

/** Reads balances that no store keeps, again whenever the list changes or the phone is back online. */
export function useAmounts(holdings: readonly Holding[]): Amounts {
  const [amounts, setAmounts] = useState<Amounts>({});
  const reconnects = useReconnects();
  const names = holdings.map(({ key, owner }) => `${key} ${owner}`).join();

  // biome-ignore lint/correctness/useExhaustiveDependencies: `holdings` is a new array at each render
  useEffect(() => {
    let isWanted = true;
    void readAmounts(holdings).then((read) => isWanted && setAmounts(read));
    return () => {
      isWanted = false;
    };
  }, [names, reconnects]);
  return amounts;
}

async function readAmounts(holdings: readonly Holding[]): Promise<Amounts> {
  const refresh = startRefresh(true);
  const reads = holdings.map(async ({ key, owner, asset }) => {
    const left = await readAvailable(asset, owner, refresh);
    return [key, left?.balance ?? null] as const;
  });
  return Object.fromEntries(await Promise.all(reads));
}
