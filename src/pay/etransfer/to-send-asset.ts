import { getSendAssets } from '../../wallet/assets.ts';
import type { EtransferAsset } from '../../wallet/etransfer-assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';

/** The wallet's asset for a transferable asset. Some of them are in none of the app's lists. */
export function toSendAsset({ contract, ...asset }: EtransferAsset): SendAsset {
  const { chainId, symbol, native } = asset;
  const known = getSendAssets().find(
    (other) =>
      other.family === 'evm' && other.chainId === chainId && (other.contract ?? '') === contract,
  );
  if (known) return known;
  const key = `${chainId}-${contract}`;
  return { ...asset, key, name: symbol, family: 'evm', ...(!native && { contract }) };
}
