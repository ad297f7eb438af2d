import { getSendAssets } from '../wallet/assets.ts';
import { addCheckedToken } from '../wallet/check-token.ts';
import { customTokenKey } from '../wallet/custom-tokens.ts';
import { addWallet, registryShowsAsset } from '../wallet/registry.ts';
import type { SendAsset } from '../wallet/send-asset.ts';
import { TOKEN_META } from '../wallet/wallet-coins.ts';

/** Without a row on the home tab the bought token would seem lost. */
export function showBought(asset: SendAsset): void {
  const { key, family, contract, chainId, symbol, decimals, name } = asset;
  if (family !== 'evm' || !contract) return;
  const isListed = getSendAssets().some((each) => each.key === key);
  if (isListed && registryShowsAsset(asset)) return;
  const known = TOKEN_META.find((token) => token.symbol === symbol);
  if (known && key === `${chainId}-${contract}`) {
    addWallet({ coinId: known.id, chainId, label: null, address: '' });
  } else {
    addCheckedToken(contract, chainId, { symbol, decimals, name });
  }
}

/** A token that only the swap service lists gets another key with its row. */
export const keysOf = ({ key, chainId, contract }: SendAsset): readonly string[] =>
  chainId && contract ? [key, customTokenKey(chainId, contract)] : [key];
