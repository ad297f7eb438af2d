/*
 * Runs the bridge screen as a series of pages picked from the state of one trade flow: the form
 * while the user edits or a quote is on its way, a review once there are terms to confirm, and an
 * end page after that. Changes in the form go to `flow.edit`, and its review button hands
 * `form.prepare` to `flow.review`. The order's engine then selects the review page. An open claim
 * covers all of these steps, and closing it shows the step that the flow has kept.
 */
import { useState, useSyncExternalStore } from 'react';
import { type AccountMap, evmAddress } from '../../wallet/accounts.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { useApprovals } from '../calls/use-approvals.tsx';
import { createTradeFlow } from '../trade-flow.ts';
import { useBack } from '../use-back.ts';
import { BridgeEnd } from './BridgeEnd.tsx';
import { BridgeForm } from './BridgeForm.tsx';
import { ONE_TO_ONE } from './bridge-order.ts';
import { type BridgeFlow, type BridgeStep, bridgeWay } from './bridge-way.ts';
import type { Burn } from './claim/burns.ts';
import { useOpenBurns } from './claim/claim-burn.ts';
import { PosClaimPanel } from './claim/PosClaimPanel.tsx';
import { canBridge } from './engines.ts';
import { LifiReview } from './LifiReview.tsx';
import { CanonicalReview, OftReview } from './RevivReview.tsx';
import { useBridgeForm } from './use-bridge-form.ts';

type Props = {
  readonly accounts: AccountMap;
  /** The asset with which the form opens. */
  readonly initialAsset?: SendAsset | undefined;
  /** Leaves the screen after a finished transfer. Without it, the form opens again. */
  readonly onBack?: (() => void) | undefined;
};

/** Exchanges an asset on one chain for an asset on another one. */
export function BridgeMode({ initialAsset, ...props }: Props) {
  // Chosen once per mount, so a later change of `initialAsset` doesn't replace the asset under a
  // form in use. If the initial asset is absent or cannot be bridged, the first sendable asset
  // that can be bridged takes its place.
  const [start] = useState(() =>
    [initialAsset, ...getSendAssets()].find((each) => each && canBridge(each)),
  );
  // Without a bridgeable asset nothing is rendered.
  return start && <Bridge start={start} {...props} />;
}

function Bridge({
  start,
  accounts,
  onBack,
}: Omit<Props, 'initialAsset'> & { readonly start: SendAsset }) {
  const { ask, sheet } = useApprovals();
  // The flow holds the current step, so it has to outlive the renders. A new one per render would
  // drop a running review.
  const [flow] = useState(() => createTradeFlow(ask, bridgeWay));
  const step = useSyncExternalStore(flow.subscribe, flow.get);
  useBack(flow.leaveReview);
  const form = useBridgeForm({ start, accounts, onChange: flow.edit });
  const burns = useOpenBurns(evmAddress(accounts));
  /** The burn whose claim is open. The panel stays on the screen after the claim has landed. */
  const [claiming, setClaiming] = useState<Burn | null>(null);

  function finish(): void {
    form.change({ amount: '', side: 'send' });
    onBack?.();
  }

  // This return has to stay below all hooks, because React needs the same hooks in each render.
  if (claiming) {
    const leaveClaim = () => setClaiming(null);
    // For a claim opened from the form, the step isn't "ended": only the panel closes, and the
    // form's state stays in this component.
    const finishClaim = () => {
      leaveClaim();
      // Leave the outcome of the burn as well: it would still offer the claim.
      if (step.kind === 'ended') finish();
    };
    return <PosClaimPanel burn={claiming} onBack={leaveClaim} onDone={finishClaim} />;
  }

  if (step.kind === 'ended') return <BridgeEnd step={step} onClaim={setClaiming} onDone={finish} />;
  return (
    <>
      {step.kind === 'review' ? (
        <Review flow={flow} step={step} />
      ) : (
        <BridgeForm
          form={form}
          reason={step.kind === 'edit' ? step.reason : undefined}
          progress={step.kind === 'quoting' ? { note: step.note ?? null } : undefined}
          isAsking={sheet !== null}
          burns={burns}
          onClaim={setClaiming}
          onReview={() => void flow.review(form.prepare)}
        />
      )}
      {sheet}
    </>
  );
}

type ReviewProps = {
  readonly flow: BridgeFlow;
  readonly step: Extract<BridgeStep, { kind: 'review' }>;
};

function Review({ flow, step }: ReviewProps) {
  const { order, quote } = step.review;
  if (order.engine === 'canonical')
    return <CanonicalReview order={order} flow={flow} step={step} />;
  if (order.engine === 'oft') return <OftReview order={order} flow={flow} step={step} />;
  // The comparison also narrows the type: below it, `quote` is a LI.FI quote with a step.
  return quote !== ONE_TO_ONE && <LifiReview order={order} quote={quote} flow={flow} step={step} />;
}
