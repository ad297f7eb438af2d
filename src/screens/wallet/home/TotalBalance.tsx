import { Text } from 'react-native';
import { fmtFiat, getCurrencyInfo } from '../../../i18n/currency.ts';
import { t } from '../../../i18n/translate.ts';
import { useScreenSize } from '../../../platform/screen-size.ts';
import { BalanceHero } from '../../../ui/components/BalanceHero.tsx';
import { useT } from '../../../ui/theme.tsx';
import { FIXED_TYPE, sizeToFit, TYPE } from '../../../ui/typography.ts';
import { useArePricesOld } from '../../../wallet/hooks.ts';
import type { WalletTotals } from '../../../wallet/wallet-totals.ts';

// The browser's first number format takes 100 ms on a slow phone. This file is loaded while the lock screen
// is open, so the wallet needn't wait for it.
fmtFiat(0);

/** The total value of all wallets in the display currency. */
export function TotalBalance({ totals }: { readonly totals: WalletTotals }) {
  const { goldText } = useT();
  const { width } = useScreenSize();
  const { totalUsd, allUnavailable, isWorthUnknown, loading, staleCount } = totals;
  const total = fmtFiat(totalUsd);
  const arePricesOld = useArePricesOld();
  const fontSize = sizeToFit(total, TYPE.display, width - BESIDE_PX);
  return (
    <BalanceHero
      unavailable={allUnavailable}
      unpriced={isWorthUnknown}
      loading={loading}
      stale={staleCount > 0 || (arePricesOld && !loading)}
      accessibilityLabelText={describeTotal(totals)}
    >
      <Text numberOfLines={1} style={[TYPE.display, FIXED_TYPE, { color: goldText, fontSize }]}>
        {total}
      </Text>
    </BalanceHero>
  );
}

/** The horizontal padding of screen and card, both sides together. */
const BESIDE_PX = 80;

function describeTotal(totals: WalletTotals): string {
  const { totalUsd, loading, staleCount } = totals;
  if (totals.allUnavailable || totals.isWorthUnknown) return t('Total balance unavailable');
  if (loading) return t('Total balance loading');
  const amount = fmtFiat(totalUsd);
  return t(
    staleCount > 0
      ? 'Total balance {amount} {currency}, {value} value of all assets, last known while offline'
      : 'Total balance {amount} {currency}, {value} value of all assets',
    { amount, currency: getCurrencyInfo().code, value: amount },
  );
}
