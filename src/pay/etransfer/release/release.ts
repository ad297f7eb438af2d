import type { OutboxDraft } from '../../../outbox/engine/entry.ts';
import { errorText } from '../../../outbox/engine/exec-result.ts';
import type { PayNow, SendOutcome } from '../../../outbox/engine/payment.ts';
import { PaymentRefusal } from '../../../outbox/engine/refusal.ts';
import {
  DELAY_TEXTS,
  UNANSWERED_TEXT,
  UNDONE_TEXT,
  UNREACHED,
} from '../../../outbox/engine/trouble-texts.ts';
import { findEtransferAsset } from '../../../wallet/etransfer-assets.ts';
import { endEtrHold, purposeOfTransfer } from '../../../wallet/holds.ts';
import type { EtransferCompletion } from '../answers.ts';
import { findIntent, getEtransferStore, saveRelease } from '../etransfer-store.ts';
import { buildEtransferOutcomeReport, buildEtransferReleaseReport } from '../requests.ts';
import { toSendAsset } from '../to-send-asset.ts';
import type { DrainPlanItem, TapItem } from './plan-releases.ts';
import { inTurn, isBusy } from './transfer-payment.ts';

export type ReleaseEffects = {
  readonly pay: PayNow;
  /** Tells the pay service something; true once it has heard it. */
  readonly post: (body: string) => Promise<boolean>;
};

/** The payment of one transfer. */
export type Release = {
  /** The transfer's reference and its claim token. */
  readonly ref: string;
  readonly token: string;
  readonly draft: OutboxDraft;
};

export type AutoReleaseResult = {
  readonly signed: number;
  /** Claims with a wrong code, as far as the pay service has heard of them. */
  readonly rejected: number;
  /** Everything that the pay service has heard. */
  readonly reported: number;
  /** Why transfers weren't paid: their reference, ": ", and a text in English. */
  readonly notes: readonly string[];
};

/** What pays a claim; null when it names nothing that can be paid. */
export function releaseTx(
  fromAddress: string,
  { asset, amount_base, destination, claim_variant }: EtransferCompletion,
): OutboxDraft | null {
  const info = findEtransferAsset(asset);
  const to = destination.toLowerCase();
  const isAddress = /^0x[0-9a-f]{40}$/.test(to) && (claim_variant !== 'swap' || to === destination);
  const isAmount = /^\d+$/.test(amount_base) && BigInt(amount_base) < 2n ** 256n;
  if (!info || !isAddress || !isAmount) return null;
  return { asset: toSendAsset(info), fromAddress, to, amountBase: String(BigInt(amount_base)) };
}

/** Does all of a plan that needs no user, one claim after the other. */
export async function executeAutoActions(
  items: readonly DrainPlanItem[],
  fromAddress: string,
  effects: ReleaseEffects,
): Promise<AutoReleaseResult> {
  const notes: string[] = [];
  let [signed, rejected, reported] = [0, 0, 0];

  async function post(body: string): Promise<boolean> {
    const isHeard = await effects.post(body);
    if (isHeard) reported += 1;
    return isHeard;
  }

  async function payClaim({ completion }: DrainPlanItem, token: string): Promise<void> {
    const { ref } = completion;
    const draft = releaseTx(fromAddress, completion);
    if (!draft) return void notes.push(`${ref}: no release tx`);
    try {
      const outcome = await release({ ref, token, draft }, { ...effects, post });
      const trouble = troubleText(outcome);
      if (trouble === null) signed += 1;
      else notes.push(`${ref}: ${trouble}`);
    } catch (error) {
      if (!isLackOfMoney(error)) notes.push(`${ref}: ${errorText(error)}`);
    }
  }

  for (const item of items) {
    const token = claimTokenFor(item);
    if (item.action === 'report') {
      await post(buildEtransferReleaseReport(token, item.hash));
    } else if (item.action === 'reject') {
      if (await post(buildEtransferOutcomeReport(token, 'code_mismatch'))) rejected += 1;
    } else if (item.action === 'auto-sign' && canBePaidNow(item)) {
      await payClaim(item, token);
    }
  }
  return { signed, rejected, reported, notes };
}

type PlannedClaim = Pick<TapItem, 'completion' | 'intent'>;

/** False once the transfer was taken back or sent on since the plan was made. */
export const isCurrent = ({ completion, intent }: PlannedClaim): boolean =>
  findIntent(getEtransferStore(), completion)?.token === intent.token;

/** False also while something else is done about the transfer. */
export const canBePaidNow = (claim: PlannedClaim): boolean =>
  isCurrent(claim) && !isBusy(claim.completion.ref);

/** Names the transfer of a claim in a report; empty when this phone hasn't made it. */
export const claimTokenFor = ({ completion }: DrainPlanItem): string =>
  findIntent(getEtransferStore(), completion)?.token ?? '';

/**
 * Pays a transfer, keeps the hash and tells the pay service. Rejects with a text for the user when nothing
 * went out; the recipient learns of missing money.
 */
export const release = (
  { ref, token, draft }: Release,
  { pay, post }: ReleaseEffects,
): Promise<SendOutcome> =>
  inTurn(ref, async () => {
    try {
      const outcome = await pay(draft, { purpose: purposeOfTransfer(ref) });
      if (outcome.kind === 'sent') {
        saveRelease(ref, outcome.hash);
        endEtrHold(ref);
        await post(buildEtransferReleaseReport(token, outcome.hash));
      }
      return outcome;
    } catch (error) {
      if (isLackOfMoney(error)) {
        await post(buildEtransferOutcomeReport(token, 'insufficient', errorText(error)));
      }
      throw error;
    }
  });

export const isLackOfMoney = (error: unknown): boolean =>
  error instanceof PaymentRefusal && error.kind === 'funds';

/** Why a payment isn't on its way yet, or nobody knows, in English; null when it is. */
export function troubleText(outcome: SendOutcome): string | null {
  switch (outcome.kind) {
    case 'sent':
      return outcome.delay ? DELAY_TEXTS[outcome.delay] : null;
    case 'unanswered':
      return outcome.reason ?? UNANSWERED_TEXT;
    case 'failed':
      return UNDONE_TEXT;
    case 'unreached':
      return UNREACHED;
    case 'changed':
      return outcome.reason;
  }
}
