import { familyOfCoin } from '../../../../chains/coins.ts';
import { type AccountMap, accountForFamily } from '../../../../wallet/accounts.ts';
import { nativeAssetForFamily } from '../../../../wallet/assets.ts';
import { CoinUnsupported } from '../../coin/CoinUnsupported.tsx';
import type { CoinSendProps } from '../CoinSendForm.tsx';
import { UtxoSendScreen } from './UtxoSendScreen.tsx';

type Props = Omit<CoinSendProps, 'asset' | 'address'> & {
  readonly coinId: string;
  readonly accounts: AccountMap;
  /** The default is the coin's own default address. */
  readonly address?: string | undefined;
};

/** The send form of a Bitcoin-like coin, for callers that know only the coin's id. */
export function UtxoSendRoute({ coinId, accounts, address, ...form }: Props) {
  const family = familyOfCoin(coinId);
  const asset = family && nativeAssetForFamily(family);
  if (!asset) return <CoinUnsupported onBack={form.onBack} />;
  const sender = address ?? accountForFamily(accounts, asset.family);
  return <UtxoSendScreen {...form} asset={asset} address={sender} />;
}
