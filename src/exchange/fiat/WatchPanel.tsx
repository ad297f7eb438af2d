/*
 * Follows a purchase after the order was placed, around the same page that sales use. Most coins
 * go straight to the buyer's wallet, so a fixed text is enough for them. REVIV arrives in two
 * stages, ether at a deposit and then the converted coins, so its variant takes live values from
 * `usePurchase` and derives title, text and rows from them.
 */
import { useEffect } from 'react';
import { formatAmount } from '../../core/format/amount.ts';
import { formatEth } from '../../core/format/balance.ts';
import { shortAddr } from '../../core/format/short-address.ts';
import { groupInt } from '../../i18n/currency.ts';
import { t } from '../../i18n/translate.ts';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { FactRow } from '../FactRow.tsx';
import { REVIV, REVIV_DECIMALS } from './coins.ts';
import { OrderPage } from './OrderPage.tsx';
import { readCoin } from './show-coin.ts';
import type { FiatOrder } from './use-fiat-form.ts';
import { usePurchase } from './use-purchase.ts';

/**
 * Both variants take these props, but only the one for REVIV uses `held`.
 */
type Props = {
  readonly order: FiatOrder;
  /** The buyer's REVIV balance before the order. */
  readonly held: Promise<string | null>;
  readonly onDone: () => void;
};

/** Shows how far the delivery of bought coins has come. */
export function WatchPanel(props: Props) {
  const { order, onDone } = props;
  const { coin } = order;
  // The effect does its work only in the cleanup: `readCoin` runs when the panel closes or the
  // coin changes, not when it opens. It stands above the branch, so it covers REVIV too.
  useEffect(() => () => readCoin(coin), [coin]);
  // A component of its own, because `usePurchase` is a hook and can't be called behind a
  // condition.
  if (coin.ticker === REVIV) return <RevivWatch {...props} />;
  return (
    <OrderPage
      title={t('Payment in progress')}
      text={t(
        'Complete the payment in the browser. The provider sends your {crypto} directly to your wallet address; it will appear under balances and Activity once confirmed.',
        { crypto: coin.ticker },
      )}
      url={order.url}
      openTitle={t('Open payment page')}
      onDone={onDone}
    />
  );
}

function RevivWatch({ order, held, onDone }: Props) {
  // `ether` and `reviv` are null while no value is known. The rows then show "…", which keeps an
  // unknown balance apart from zero.
  const { ether, reviv, isPaid, isDelivered } = usePurchase(order, held);
  return (
    <OrderPage
      title={isDelivered ? t('REVIV delivered') : t('Watching your purchase')}
      text={describe(isDelivered, isPaid)}
      url={order.url}
      openTitle={t('Open payment page')}
      onDone={onDone}
    >
      <GroupedList>
        <FactRow label={t('Deposit')} value={shortAddr(order.paidTo, 10, 8)} />
        <FactRow label={t('ETH in deposit')} value={ether === null ? '…' : formatEth(ether)} />
        <FactRow
          label={t('REVIV at your wallet')}
          value={reviv === null ? '…' : groupInt(formatAmount(reviv, REVIV_DECIMALS))}
        />
      </GroupedList>
    </OrderPage>
  );
}

/**
 * Delivery is tested first, so it wins whatever `isPaid` says. With both flags false, the user is
 * still asked to pay.
 */
function describe(isDelivered: boolean, isPaid: boolean): string {
  if (isDelivered) {
    return t('Your REVIV has arrived at your wallet. Balances update across the app shortly.');
  }
  if (isPaid) {
    return t(
      'Your ETH reached the deposit. Conversion to REVIV is automatic; this page shows the moment it lands.',
    );
  }
  return t(
    'Complete the payment in the browser. When the provider delivers ETH to your deposit, it converts to REVIV automatically; nothing else to do here.',
  );
}
