/*
 * Turns a Solana asset, a sender address and a path into the family object that the shared
 * CoinSendForm works with. The coin itself goes through solForm and other assets through
 * accountForm. If accountCoinFor finds no coin, the user sees CoinUnsupported instead of a form.
 */
import { useMemo } from 'react';
import { t } from '../../../../i18n/translate.ts';
import { accountCoinFor } from '../../../../outbox/families/account-coin.ts';
import { SOL_ADDRESS_ERROR } from '../../../../outbox/families/solana/solana-family.ts';
import { accountForm } from '../../../../outbox/form/account/account-form.ts';
import { solForm } from '../../../../outbox/form/solana/sol-form.ts';
import { nativeAssetForFamily } from '../../../../wallet/assets.ts';
import type { SendAsset } from '../../../../wallet/send-asset.ts';
import { CoinUnsupported } from '../../coin/CoinUnsupported.tsx';
import { SlotPanel } from '../../hand-off/solana/SlotPanel.tsx';
import { CoinSendForm, type CoinSendProps } from '../CoinSendForm.tsx';

type Props = Omit<CoinSendProps, 'asset'> & {
  /** The default is SOL. */
  readonly asset?: SendAsset;
};

/**
 * One object for the whole module, so the default asset keeps its identity between renders and
 * doesn't invalidate the memo below.
 */
const SOL = nativeAssetForFamily('solana') as SendAsset;

export function SolSendScreen({ asset = SOL, ...props }: Props) {
  const { address, path, onBack } = props;
  // Must stay above the early return, because React needs the same hooks on each render.
  const family = useMemo(() => {
    const coin = accountCoinFor(asset, address, path);
    if (!coin) return null;
    return asset.native ? solForm(coin) : accountForm(coin);
  }, [asset, address, path]);
  if (!family) return <CoinUnsupported onBack={onBack} />;
  return (
    <CoinSendForm
      {...props}
      asset={asset}
      family={family}
      sender={`${asset.symbol} · Solana`}
      placeholder={t('Solana base58 address')}
      addressError={t(SOL_ADDRESS_ERROR)}
      hashLabel={t('Signature')}
    >
      {asset.native && <SlotPanel address={address} path={path} />}
    </CoinSendForm>
  );
}
