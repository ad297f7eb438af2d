import { findPayment } from '../../outbox/pay-now.ts';
import type { Completions, EtransferCompletion } from './answers.ts';
import { forgetRelease, getEtransferStore, saveRelease } from './etransfer-store.ts';
import { purposeOf } from './release.ts';
import { type DrainPlanItem, defaultUsdOf, holdBack, planDrain } from './release-plan.ts';
import { getReleasePolicy } from './release-policy.ts';

/** What to do about the claims in an answer of the pay service. */
export async function planReleases({
  completions,
  spent_today_usd: spentTodayUsd,
}: Completions): Promise<readonly DrainPlanItem[]> {
  await Promise.all(completions.map(recall));
  const options = { policy: getReleasePolicy(), spentTodayUsd, usdOf: defaultUsdOf };
  return holdBack(planDrain(completions, getEtransferStore(), options), options);
}

/** Notes what became of a claim's payment since the last run, or of one that the app didn't see the end of. */
async function recall({ ref }: EtransferCompletion): Promise<void> {
  const payment = await findPayment(purposeOf(ref));
  if (!payment) return;
  if (['dead', 'failed', 'missing'].includes(payment.fate)) forgetRelease(ref);
  else saveRelease(ref, payment.hash);
}
