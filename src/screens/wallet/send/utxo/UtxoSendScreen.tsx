/*
 * Finds the chain's coin by the asset's family, builds the form's family object from it and gives
 * CoinSendForm that coin's own placeholder and address error.
 */
import { useMemo } from 'react';
import { utxoCoinFor } from '../../../../chains/utxo/utxo-coin-for.ts';
import { t } from '../../../../i18n/translate.ts';
import { utxoForm } from '../../../../outbox/form/utxo/utxo-form.ts';
import { CoinUnsupported } from '../../coin/CoinUnsupported.tsx';
import { CoinSendForm, type CoinSendProps } from '../CoinSendForm.tsx';

/** Sends Bitcoin, Litecoin, Dogecoin and Bitcoin Cash. */
export function UtxoSendScreen(props: CoinSendProps) {
  const { asset, address, onBack } = props;
  const coin = utxoCoinFor(asset.family);
  const family = useMemo(() => coin && utxoForm(coin), [coin]);
  // An empty address means there is no account to pay from. The check follows useMemo so that the
  // order of hooks never changes.
  if (!coin || !family || address === '') return <CoinUnsupported onBack={onBack} />;
  return (
    <CoinSendForm
      {...props}
      family={family}
      sender={`${asset.symbol} · ${asset.name}`}
      placeholder={t(coin.placeholder)}
      addressError={t(coin.addressError)}
    />
  );
}
