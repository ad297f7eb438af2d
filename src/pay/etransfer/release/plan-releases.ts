import { claimMacMatches } from '../../../core/claims.ts';
import { type EtransferAsset, findEtransferAsset } from '../../../wallet/etransfer-assets.ts';
import { wholeToBase } from '../../../wallet/holds.ts';
import { fetchPrices, type PriceTable, priceUsd } from '../../../wallet/prices.ts';
import type { Completions, EtransferCompletion } from '../answers.ts';
import {
  type EtransferIntent,
  type EtransferStore,
  findIntent,
  findRelease,
  getEtransferStore,
} from '../etransfer-store.ts';
import { isCostly } from './claim-tries.ts';
import { isUndone, stageOf } from './payment-stage.ts';
import {
  decideRelease,
  isOverCap,
  type ReleasePolicy,
  releasePolicy,
  type TapReason,
} from './release-policy.ts';
import { paidToday, recallPayment } from './transfer-payment.ts';

/** The decision about one claim. */
export type DrainPlanItem = { readonly completion: EtransferCompletion } & (
  | { readonly action: 'report'; readonly hash: string }
  | { readonly action: 'auto-sign'; readonly intent: EtransferIntent }
  | TapItem
  | { readonly action: 'reject' | 'wait' }
);

export type TapItem = {
  readonly completion: EtransferCompletion;
  readonly action: 'tap';
  readonly reason: TapReason;
  readonly intent: EtransferIntent;
};

type PlanOptions = {
  readonly policy: ReleasePolicy;
  /** NaN if unknown. */
  readonly spentTodayUsd: number;
  readonly usdOf: (completion: EtransferCompletion) => number;
};

/** Values in US dollars that the phone knows by itself. The pay service's values can only raise them. */
type OwnValues = {
  /** 0 if unknown. */
  readonly worthUsd: (asset: EtransferAsset, amountBase: string) => number;
  readonly paidTodayUsd: number;
};

/** Keys of assets that count as US dollars if the service doesn't give their value. */
// biome-ignore format: a list of keys
const DOLLAR_ASSETS: readonly string[] = [
  'usdc_base', 'usdt_pol', 'usdc_pol', 'usdt_arb', 'usdc_arb', 'usdc_op', 'usdt_op', 'usdc_avax',
  'usdt_avax', 'usdc_ink', 'usdt_bsc',
];

const DOLLAR_SYMBOLS = ['USDC', 'USDT'];

/**
 * Decides about the claims in an answer of the pay service. `planDrain` checks each claim by itself, with
 * the service's values. `holdBack` then asks the user about claims that don't fit the phone's own prices
 * and payments, and `askAboutFormer` about claims that weren't paid in an earlier attempt.
 */
export async function planReleases({
  completions,
  spent_today_usd: spentTodayUsd,
}: Completions): Promise<readonly DrainPlanItem[]> {
  if (completions.length === 0) return [];
  const prices = await fetchPrices();
  await Promise.all(completions.map(({ ref }) => recallPayment(ref)));
  const options = { policy: releasePolicy.get(), spentTodayUsd, usdOf: defaultUsdOf };
  const plan = holdBack(planDrain(completions, getEtransferStore(), options), {
    ...options,
    worthUsd: (asset, amountBase) => worthUsd(asset, amountBase, prices),
    paidTodayUsd: paidToday().reduce(
      (sum, { asset, amountBase }) => sum + worthUsd(asset, amountBase, prices),
      0,
    ),
  });
  return plan.map(askAboutFormer);
}

/**
 * Some payments aren't repeated without the user's approval. The network may have forgotten a discarded
 * payment that was mined, so only he can tell whether it is lost. And each payment that the recipient's
 * contract refuses or makes costly would cost him the fee again, which no daily cap counts.
 */
function askAboutFormer(item: DrainPlanItem): DrainPlanItem {
  if (item.action !== 'auto-sign' && item.action !== 'tap') return item;
  const { completion } = item;
  if (['discarded', 'written-off'].includes(stageOf(completion.ref))) {
    return leaveToUser(item, 'discarded');
  }
  // The warning about a missing code is more important.
  if (item.action === 'tap' && item.reason === 'codeless') return item;
  if (isUndone(completion.ref)) return leaveToUser(item, 'undone');
  return isCostly(completion) ? leaveToUser(item, 'costly') : item;
}

/** Returns one item for each claim, in the same order. */
export function planDrain(
  completions: readonly EtransferCompletion[],
  store: EtransferStore,
  { policy, spentTodayUsd, usdOf }: PlanOptions,
): readonly DrainPlanItem[] {
  return completions.map((completion): DrainPlanItem => {
    const hash = findRelease(store, completion.ref);
    if (hash) return { action: 'report', completion, hash };
    const intent = findIntent(store, completion);
    const decision = decideRelease(completion, intent, policy, spentTodayUsd, usdOf, isProven);
    if (!intent || decision.action === 'wait') return { action: 'wait', completion };
    if (decision.action === 'reject') return { action: 'reject', completion };
    return { ...decision, completion, intent };
  });
}

/**
 * Leaves claims to the user that must not be paid automatically: those that differ from what he has sent,
 * because asset and amount come from the pay service, and those that exceed his daily cap together with the
 * others.
 */
export function holdBack(
  plan: readonly DrainPlanItem[],
  { policy, spentTodayUsd, usdOf, worthUsd, paidTodayUsd }: PlanOptions & OwnValues,
): readonly DrainPlanItem[] {
  const toUsd = ({ completion }: DrainPlanItem): number => {
    const asset = findEtransferAsset(completion.asset);
    const ownUsd = asset ? worthUsd(asset, completion.amount_base) : 0;
    return Math.max(usdOf(completion) || 0, ownUsd);
  };
  const unheardUsd = plan
    .filter(({ action }) => action === 'report')
    .reduce((sum, item) => sum + toUsd(item), 0);
  let spentUsd = Math.max(spentTodayUsd + unheardUsd, paidTodayUsd);
  return plan.map((item) => {
    if (item.action !== 'auto-sign') return item;
    if (!isAsSent(item.completion, item.intent)) return leaveToUser(item, 'not-as-sent');
    const usd = toUsd(item);
    if (isOverCap(policy.dailyCapUsd, spentUsd + usd)) return leaveToUser(item, 'over-cap');
    spentUsd += usd;
    return item;
  });
}

/** A claim's value in US dollars; 0 if unknown. */
export function defaultUsdOf({ usd, asset, amount }: EtransferCompletion): number {
  if (usd > 0) return usd;
  return DOLLAR_ASSETS.includes(asset) ? Number(amount) : 0;
}

const isProven = (
  { destination, claim_mac }: EtransferCompletion,
  { token, code }: EtransferIntent,
): boolean => claimMacMatches(token, code, destination, claim_mac);

/**
 * Whether a claim is for the asset and the amount that the user has sent. The service may round the amount
 * down. A much smaller one is an error, and after its payment the whole transfer would count as paid.
 */
export function isAsSent(
  { asset, amount_base }: EtransferCompletion,
  intent: EtransferIntent,
): boolean {
  const info = findEtransferAsset(asset);
  if (!info || asset !== intent.asset || !/^\d+$/.test(amount_base)) return false;
  const sent = wholeToBase(intent.amount, info.decimals);
  const missing = sent - BigInt(amount_base);
  return missing >= 0n && missing * 1000n <= sent;
}

const leaveToUser = (
  { completion, intent }: Extract<DrainPlanItem, { action: 'auto-sign' | 'tap' }>,
  reason: TapReason,
): DrainPlanItem => ({ action: 'tap', reason, completion, intent });

/** An amount's value in US dollars; 0 if unknown. The app's own prices are in the user's currency. */
function worthUsd(
  { symbol, decimals }: { readonly symbol: string; readonly decimals: number },
  amountBase: string,
  prices: PriceTable,
): number {
  const isDollar = DOLLAR_SYMBOLS.includes(symbol);
  const usd = isDollar ? 1 : priceUsd(symbol, prices) / priceUsd('USDC', prices);
  return (Number(amountBase) / 10 ** decimals) * usd || 0;
}
