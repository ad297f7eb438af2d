import { familyOfCoin } from '../../../../chains/coins.ts';
import { type AccountMap, accountForFamily } from '../../../../wallet/accounts.ts';
import { nativeAssetForFamily } from '../../../../wallet/assets.ts';
import { CoinUnsupported } from '../../coin/CoinUnsupported.tsx';
import type { CoinSendProps } from '../CoinSendForm.tsx';
import { UtxoSendScreen } from './UtxoSendScreen.tsx';

type Props = Omit<CoinSendProps, 'asset' | 'address'> & {
  readonly coinId: string;
  readonly accounts: AccountMap;
  /** The coin's own account pays unless this names another one. */
  readonly address?: string | undefined;
};

/** The send form of a coin of the Bitcoin family, for those who know only its id. */
export function UtxoSendRoute({ coinId, accounts, address, ...form }: Props) {
  const family = familyOfCoin(coinId);
  const asset = family && nativeAssetForFamily(family);
  if (!asset) return <CoinUnsupported onBack={form.onBack} />;
  const sender = address ?? accountForFamily(accounts, asset.family);
  return <UtxoSendScreen {...form} asset={asset} address={sender} />;
}
