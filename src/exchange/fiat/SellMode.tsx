/*
 * Takes a sale from the form to the provider's payout page. The object from `useFiatForm` is the
 * shared state: its step decides whether the form or the page of the placed order is shown. The
 * first ticker comes from the asset that the caller passes, else from a held coin.
 */
import { useState } from 'react';
import { fmtNum } from '../../i18n/currency.ts';
import { t } from '../../i18n/translate.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import type { ModeProps } from '../modes.tsx';
import { REVIV, SELL_CRYPTOS, tickerOf } from './coins.ts';
import { FiatForm } from './FiatForm.tsx';
import { findHeldCoin } from './held-coin.ts';
import { OrderPage } from './OrderPage.tsx';
import { fiatSign } from './places.ts';
import { SoldBalance } from './SoldBalance.tsx';
import { assetOf } from './show-coin.ts';
import { useFiatForm } from './use-fiat-form.ts';
import { SELL } from './ways.ts';

type Props = Pick<ModeProps, 'accounts' | 'initialAsset' | 'onBack'>;

/** Sells coins for money. The user sends the coins to the address that the provider names. */
export function SellMode({ accounts, initialAsset, onBack }: Props) {
  // The initializer runs only at mount, so an `initialAsset` that changes later doesn't choose
  // another ticker.
  const [first] = useState(() => chooseTicker(initialAsset));
  const form = useFiatForm(SELL, accounts, first, initialAsset);
  const { step, coin: sold } = form;
  // Without a coin there is no asset either, and the form gets no balance line.
  const asset = sold && assetOf(sold);
  if (step.kind === 'ordered') {
    // Amount and coin come from the placed order and not from the form's fields, so the text
    // matches what was ordered.
    const { url, amount, coin } = step.order;
    return (
      <OrderPage
        title={t('Sell order created')}
        text={t(
          'Finish the payout details in the browser. You send {amount} {coin} to the address shown there from any wallet; if the sale cannot complete, the crypto returns to your refund address.',
          { amount, coin: coin.ticker },
        )}
        url={url}
        openTitle={t('Open payout page')}
        onDone={() => {
          form.startOver();
          onBack();
        }}
      />
    );
  }
  return (
    <FiatForm
      form={form}
      balance={asset && <SoldBalance asset={asset} accounts={accounts} />}
      hint={t(
        'If the sale cannot complete, the crypto comes back to this address. Your payout details are collected with the provider.',
      )}
      gainOf={({ amountExpectedTo }) => fiatSign(form.fields.fiat) + fmtNum(amountExpectedTo)}
      canOrder={form.canOrder}
      onOrder={() => void form.order()}
    />
  );
}

function chooseTicker(asset: SendAsset | undefined): string {
  // REVIV can't be sold directly, so the form opens with ether.
  if (asset?.symbol === REVIV) return 'ETH';
  // A given asset skips the search for a held coin: USDC on chain 8453 gives "USDCBASE". With
  // neither an asset nor a held coin, `tickerOf` falls back to "BTC".
  return (!asset && findHeldCoin(SELL_CRYPTOS)?.ticker) || tickerOf(SELL_CRYPTOS, asset);
}
