import { fetchPrices, type PriceTable, priceUsd } from '../../wallet/prices.ts';
import type { Completions } from './answers.ts';
import { getEtransferStore } from './etransfer-store.ts';
import { type DrainPlanItem, defaultUsdOf, holdBack, planDrain } from './release-plan.ts';
import { releasePolicy } from './release-policy.ts';
import { paidToday, recallPayment } from './transfer-payment.ts';

/**
 * What to do about the claims in an answer of the pay service. `planDrain` judges each by itself, by what the service
 * says; `holdBack` then leaves to the user what the phone's own prices and payments speak against.
 */
export async function planReleases({
  completions,
  spent_today_usd: spentTodayUsd,
}: Completions): Promise<readonly DrainPlanItem[]> {
  if (completions.length === 0) return [];
  const prices = await fetchPrices();
  await Promise.all(completions.map(({ ref }) => recallPayment(ref)));
  const options = { policy: releasePolicy.get(), spentTodayUsd, usdOf: defaultUsdOf };
  return holdBack(planDrain(completions, getEtransferStore(), options), {
    ...options,
    worthUsd: (asset, amountBase) => worthUsd(asset, amountBase, prices),
    paidTodayUsd: paidToday().reduce(
      (sum, { asset, amountBase }) => sum + worthUsd(asset, amountBase, prices),
      0,
    ),
  });
}

const DOLLAR_SYMBOLS = ['USDC', 'USDT'];

/** In US dollars, by the app's own prices, which are in the user's currency; 0 when they don't say. */
function worthUsd(
  { symbol, decimals }: { readonly symbol: string; readonly decimals: number },
  amountBase: string,
  prices: PriceTable,
): number {
  const isDollar = DOLLAR_SYMBOLS.includes(symbol);
  const usd = isDollar ? 1 : priceUsd(symbol, prices) / priceUsd('USDC', prices);
  return (Number(amountBase) / 10 ** decimals) * usd || 0;
}
