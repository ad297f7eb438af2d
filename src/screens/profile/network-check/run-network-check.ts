import { shortAddr } from '../../../core/format/short-address.ts';
import { pause } from '../../../core/pace.ts';
import { type AccountMap, accountForFamily } from '../../../wallet/accounts.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import { getAssetBalanceDetailed } from '../../../wallet/balance/read.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';

/** The result of reading one asset's balance. */
export type CheckRow = {
  readonly key: string;
  readonly symbol: string;
  readonly label: string;
  readonly state: 'pending' | 'ok' | 'fail';
  /** The balance or the error, the duration, and the address. */
  readonly detail: string;
};

const PAUSE_MS = 400;

/**
 * Reads the balances of all assets, one after the other. `tell` gets all rows at the start and after each
 * result. The returned function stops the check, and a late result is ignored.
 */
export function runNetworkCheck(
  accounts: AccountMap,
  tell: (rows: readonly CheckRow[]) => void,
  assets: readonly SendAsset[] = getSendAssets(),
): () => void {
  let isOver = false;
  let rows = assets.map(
    ({ key, symbol, chainLabel }): CheckRow => ({
      key,
      symbol,
      label: chainLabel,
      state: 'pending',
      detail: '',
    }),
  );

  async function run(): Promise<void> {
    for (const [at, asset] of assets.entries()) {
      if (isOver) return;
      const result = await checkAsset(asset, accounts);
      if (isOver) return;
      rows = rows.map((row, place) => (place === at ? { ...row, ...result } : row));
      tell(rows);
      await pause(PAUSE_MS);
    }
  }

  tell(rows);
  void run();
  return () => {
    isOver = true;
  };
}

async function checkAsset(
  asset: SendAsset,
  accounts: AccountMap,
): Promise<Pick<CheckRow, 'state' | 'detail'>> {
  const read = await getAssetBalanceDetailed(asset, accounts);
  const found = read.ok ? shorten(read.balance, 12) : read.error.slice(0, 70);
  const address = accountForFamily(accounts, asset.family);
  const parts = [found, `${read.ms}ms`, ...(address ? [shortAddr(address, 8, 6)] : [])];
  return { state: read.ok ? 'ok' : 'fail', detail: parts.join(' · ') };
}

const shorten = (text: string, length: number): string =>
  text.length > length ? `${text.slice(0, length)}…` : text;
