import { memo } from 'react';
import { shortAddr } from '../../../core/format/short-address.ts';
import { CoinRow } from '../../../ui/components/CoinRow.tsx';
import { Contained } from '../../../ui/components/Contained.tsx';
import type { HeldAsset } from '../../../wallet/held-assets.ts';

type Props = {
  readonly asset: HeldAsset;
  readonly onPress: (asset: HeldAsset) => void;
  readonly onLongPress?: (asset: HeldAsset) => void;
};

/**
 * The row of an asset that has no wallet in the list. It names the asset's account, unless that is the
 * default one.
 */
export const HeldAssetRow = memo(({ asset, onPress, onLongPress }: Props) => {
  const { name, wallet } = asset;
  const account = wallet && (wallet.label || shortAddr(wallet.address));
  return (
    <Contained name="coin" of={asset}>
      <CoinRow
        asset={account ? { ...asset, name: `${name} · ${account}` } : asset}
        onPress={() => onPress(asset)}
        {...(onLongPress && { onLongPress: () => onLongPress(asset) })}
      />
    </Contained>
  );
});
