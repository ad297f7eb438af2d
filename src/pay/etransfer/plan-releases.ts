import type { Completions } from './answers.ts';
import { getEtransferStore } from './etransfer-store.ts';
import { type DrainPlanItem, defaultUsdOf, holdBack, planDrain } from './release-plan.ts';
import { getReleasePolicy } from './release-policy.ts';
import { recallPayment } from './transfer-payment.ts';

/** What to do about the claims in an answer of the pay service. */
export async function planReleases({
  completions,
  spent_today_usd: spentTodayUsd,
}: Completions): Promise<readonly DrainPlanItem[]> {
  await Promise.all(completions.map(({ ref }) => recallPayment(ref)));
  const options = { policy: getReleasePolicy(), spentTodayUsd, usdOf: defaultUsdOf };
  return holdBack(planDrain(completions, getEtransferStore(), options), options);
}
