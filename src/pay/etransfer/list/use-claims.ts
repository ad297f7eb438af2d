import { useMemo, useRef, useState } from 'react';
import { parseJson } from '../../../core/parse.ts';
import { askPay } from '../../../core/web-views/ask-pay.tsx';
import { t } from '../../../i18n/translate.ts';
import { errorText } from '../../../outbox/engine/exec-result.ts';
import { payNow } from '../../../outbox/engine/pay-now.ts';
import { toast } from '../../../ui/toast.tsx';
import { parseEtransferCompletions } from '../answers.ts';
import { hearClaims } from '../release/heard-claims.ts';
import type { DrainPlanItem, TapItem } from '../release/plan-releases.ts';
import { planReleases } from '../release/plan-releases.ts';
import {
  type AutoReleaseResult,
  canBePaidNow,
  claimTokenFor,
  executeAutoActions,
  isCurrent,
  release,
  releaseTx,
  troubleText,
} from '../release/release.ts';
import { buildEtransferCompletionsPoll } from '../requests.ts';
import { Declined, useApprovedPay } from '../use-approved-pay.ts';
import { keepSame } from './use-rows.ts';

type Options = {
  /** The user's own address, from which the claims are paid. */
  readonly address: string;
  readonly signal: AbortSignal;
  /** Called when transfers have changed. */
  readonly onChange: () => void;
};

/** Handles claimed transfers. It pays those that the policy allows, and asks the user about the others. */
export function useClaims({ address, signal, onChange }: Options) {
  const approval = useApprovedPay();
  const [plan, setPlan] = useState<readonly DrainPlanItem[]>([]);
  /** The reference of the claim that is being paid with the user's approval. */
  const [paying, setPaying] = useState<string | null>(null);
  const isRunning = useRef(false);
  /** References of claims that this phone can't check, because it doesn't know their codes. */
  const unknown = useMemo(
    () => plan.filter(({ action }) => action === 'wait').map(({ completion }) => completion.ref),
    [plan],
  );

  const ask = (body: string) => askPay(body, { signal });
  const post = async (body: string) => (await ask(body)).ok;

  /** Ends once the plan is made. The payments continue in the background, because they take time. */
  async function poll(): Promise<void> {
    const answer = parseEtransferCompletions(
      parseJson((await ask(buildEtransferCompletionsPoll())).text),
    );
    if (!answer.ok || isRunning.current) return;
    isRunning.current = true;
    const next = await planReleases(answer.value);
    hearClaims(answer.value.completions);
    if (!signal.aborted) setPlan(keepSame(next));
    void executeAutoActions(next, address, { pay: payNow, post }).then((result) => {
      isRunning.current = false;
      if (signal.aborted) return;
      announce(result);
      if (result.signed + result.reported > 0) onChange();
    });
  }

  async function releaseNow(item: TapItem): Promise<void> {
    if (!canBePaidNow(item)) return;
    const { ref } = item.completion;
    const draft = releaseTx(address, item.completion);
    if (!draft) return toast(t('Could not build the release.'), 'error');
    setPaying(ref);
    try {
      const token = claimTokenFor(item);
      const outcome = await release({ ref, token, draft }, { pay: approval.pay, post });
      const trouble = troubleText(outcome);
      if (!('hash' in outcome)) throw new Error(trouble ?? '');
      // A transaction was signed, so this is no "Send failed", whatever its outcome.
      toast(trouble ? t(trouble) : t('Transfer released.'), trouble ? 'error' : 'info');
      if (outcome.kind === 'sent') {
        setPlan((now) => now.filter(({ completion }) => completion.ref !== ref));
      }
      onChange();
    } catch (error) {
      if (!(error instanceof Declined)) {
        toast(t('Send failed: {error}', { error: t(errorText(error)) }), 'error');
      }
    }
    setPaying(null);
  }

  return {
    /** The claims that wait for the user's approval. */
    cards: plan.filter((item) => item.action === 'tap').filter(isCurrent),
    unknown,
    paying,
    approvalRequest: approval.request,
    /** True while claims are being paid automatically. */
    isRunning,
    poll,
    releaseNow,
  };
}

/** Each toast replaces the one before, so the most important one comes last. */
function announce({ signed, rejected, notes }: AutoReleaseResult): void {
  if (rejected > 0) {
    toast(t('A claim was rejected: the code did not match. The recipient can try again.'), 'error');
  }
  for (const note of notes) {
    const error = t(note.slice(note.indexOf(': ') + 2));
    toast(t('Could not release a transfer: {error}', { error }), 'error');
  }
  if (signed > 0) toast(t('{count} transfer(s) released automatically.', { count: signed }));
}
