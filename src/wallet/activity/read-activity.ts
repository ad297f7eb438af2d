import { askExplorer, type ExplorerQuery } from '../../chains/explorer-api/client.ts';
import type { SendAsset } from '../send-asset.ts';
import {
  type ActivityItem,
  readNativeItem,
  readTokenItem,
  type TokenItem,
} from './activity-item.ts';

type Query = Omit<ExplorerQuery, 'action'>;

/** The transactions of an address on one chain, without token transfers, newest first. */
export const readTransactions = (query: Query): Promise<readonly ActivityItem[]> =>
  read({ ...query, action: 'txlist' }, readNativeItem);

/** The token transfers of an address on one chain, without zero transfers. */
export const fetchTokenTransfers = (query: Query): Promise<readonly TokenItem[]> =>
  read({ ...query, action: 'tokentx' }, readTokenItem);

const MOST_SHOWN = 30;

/** The history of a single asset, for the asset's own screen. */
export async function readAssetActivity(
  address: string,
  { chainId, contract }: SendAsset,
): Promise<readonly ActivityItem[]> {
  const query: Query = { chainId, address, contract, urgency: 'shown' };
  const items = await (contract ? fetchTokenTransfers(query) : readTransactions(query));
  return items.slice(0, MOST_SHOWN);
}

async function read<Item>(
  query: ExplorerQuery,
  readItem: (row: unknown, chainId: number, owner: string) => Item | null,
): Promise<readonly Item[]> {
  const rows = await askExplorer(query);
  return rows.flatMap((row) => readItem(row, query.chainId, query.address) ?? []);
}
