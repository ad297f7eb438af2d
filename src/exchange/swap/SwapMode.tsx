/*
 * Runs a swap from form to end screen. The flow holds the current step and the form hook holds the
 * input; both live in the inner component, so they outlast the switch between form and review. An
 * edit in the form is reported to the flow through `onChange`.
 */
import { useState, useSyncExternalStore } from 'react';
import { t } from '../../i18n/translate.ts';
import type { AccountMap } from '../../wallet/accounts.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { useApprovals } from '../calls/use-approvals.tsx';
import { ExchangeEnd } from '../ExchangeEnd.tsx';
import { useBack } from '../use-back.ts';
import { useDexConfig } from '../use-dex-config.ts';
import { SwapForm } from './SwapForm.tsx';
import { SwapReviewCard } from './SwapReviewCard.tsx';
import { type Pair, startPair } from './swap-assets.ts';
import { createSwapFlow } from './swap-flow.ts';
import { useSwapForm } from './use-swap-form.ts';

type Props = {
  readonly accounts: AccountMap;
  /** The asset with which the form opens. */
  readonly initialSell?: SendAsset | undefined;
  /** Leaves the screen after a finished swap. Without it, the form opens again. */
  readonly onBack?: (() => void) | undefined;
};

/** Exchanges one asset for another on the same chain. */
export function SwapMode({ initialSell, ...props }: Props) {
  // Computed on the first render only, so a later change of `initialSell` has no effect. Without a
  // pair nothing is drawn, and the separate inner component keeps its hooks unconditional.
  const [start] = useState(() => startPair(getSendAssets(), initialSell));
  return start && <Swap start={start} {...props} />;
}

function Swap({ start, accounts, onBack }: Omit<Props, 'initialSell'> & { readonly start: Pair }) {
  const { ask, sheet } = useApprovals();
  // Created once, because a new flow on a later render would lose the current step.
  const [flow] = useState(() => createSwapFlow(ask));
  const step = useSyncExternalStore(flow.subscribe, flow.get);
  useBack(flow.leaveReview);
  const config = useDexConfig();
  const form = useSwapForm({ start, accounts, config, onChange: flow.edit });

  // Form and flow are reset before leaving, so that without `onBack` an editable form is back on
  // screen.
  function finish(): void {
    form.clear();
    flow.edit();
    onBack?.();
  }

  if (step.kind === 'ended') {
    return <ExchangeEnd title={t('Swap')} end={step.end} onDone={finish} />;
  }
  return (
    <>
      {step.kind === 'review' ? (
        <SwapReviewCard flow={flow} step={step} />
      ) : (
        <SwapForm
          form={form}
          step={step}
          config={config}
          isAsking={sheet !== null}
          onReview={() => void flow.review(form.prepare)}
        />
      )}
      {sheet}
    </>
  );
}
