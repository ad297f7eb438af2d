/*
 * Builds the reviews for the two engines that deliver exactly the amount sent: the canonical
 * bridges and the LayerZero transfer. Both fill the shared review page with the same four rows for
 * assets and chains, then add their own route, time and fee. The canonical review needs only the
 * order, whereas the other one loads a delivery fee and can fail doing so. Confirming goes to the
 * flow in both cases.
 */
import { buildOftSend, OFT_APPROVAL_REQUIRED } from '../../chains/evm/omnichain.ts';
import { shortAddr } from '../../core/format/short-address.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { chainLabel } from '../../wallet/evm-chains.ts';
import { FactRow } from '../FactRow.tsx';
import { showExact } from '../show-amount.ts';
import type { CanonicalOrder, OftOrder } from './bridge-order.ts';
import type { BridgeFlow, BridgeStep } from './bridge-way.ts';
import { buildCanonicalCall, type Rail } from './canonical.ts';
import { NO_DELIVERY_FEE, oftSendOf } from './oft-transfer.ts';
import { ReviewPage } from './ReviewPage.tsx';
import { useOftFee } from './use-oft-fee.ts';

type Props<Order> = {
  readonly order: Order;
  readonly flow: BridgeFlow;
  readonly step: Extract<BridgeStep, { kind: 'review' }>;
};

/**
 * Being a record over `Rail`, this table and the notes below must have an entry for each rail, or
 * the types don't check. The texts are translated when they are rendered, not when the module
 * loads.
 */
const ROUTES: Readonly<Record<Rail, string>> = en({
  'op-deposit': 'Base canonical bridge (depositERC20To)',
  'pos-deposit': 'Polygon PoS bridge (depositFor)',
  'op-withdraw': 'Base canonical bridge (withdrawTo)',
  'pos-exit': 'Polygon PoS bridge (burn + exit)',
});

const DEPOSIT = en(
  'Trustless lock-and-mint through the official canonical bridge. The amount is fixed at 1:1.',
);
const NOTES: Readonly<Record<Rail, string>> = {
  'op-deposit': DEPOSIT,
  'pos-deposit': DEPOSIT,
  'op-withdraw': en(
    'Trustless Optimism withdrawal: your REVIV unlocks on Ethereum after the 7-day challenge window.',
  ),
  'pos-exit': en(
    'Trustless Polygon exit: burn now, claim on Ethereum once the checkpoint lands (~30-90 min).',
  ),
};

export function CanonicalReview({ order, flow, step }: Props<CanonicalOrder>) {
  // The rail selects the call, the note and the route text together. A route whose
  // `approveSpender` is null shows no note about an approval.
  const { route, address, amountBase } = order;
  return (
    <ReviewPage
      step={step}
      call={buildCanonicalCall[route.rail](address, amountBase)}
      notes={[
        t(NOTES[route.rail]),
        route.approveSpender !== null &&
          t('ERC-20 deposits prompt a one-time Approve to the bridge contract first.'),
      ]}
      onConfirm={() => void flow.confirm()}
      onBack={flow.leaveReview}
    >
      {oneToOneRows(order)}
      <FactRow label={t('Route')} value={t(ROUTES[route.rail])} />
      <FactRow label={t('Est. time')} value={t(route.etaLabel)} />
      <FactRow label={t('Fee')} value={t('1:1, no bridge fee (you pay gas)')} />
    </ReviewPage>
  );
}

export function OftReview({ order, flow, step }: Props<OftOrder>) {
  const { asset, address, recipient } = order;
  // Until the fee has arrived, the displayed call carries a native fee of 0 and the row says that
  // the fee is being quoted. A failure disables confirming and shows "Retry", which asks again.
  // The loading state alone doesn't disable the button.
  const { fee, isFailed, retry } = useOftFee(order);
  return (
    <ReviewPage
      step={step}
      call={buildOftSend(oftSendOf(order), fee?.nativeFee ?? 0n, address)}
      notes={[
        t(
          'Omnichain REVIV moves 1:1 across chains via LayerZero. You pay the delivery fee plus gas.',
        ),
        OFT_APPROVAL_REQUIRED(asset.chainId) &&
          t('Ethereum sends prompt a one-time Approve to the omnichain contract first.'),
      ]}
      action={isFailed && <TextButton title={t('Retry')} onPress={retry} />}
      canConfirm={!isFailed}
      onConfirm={() => void flow.confirm()}
      onBack={flow.leaveReview}
    >
      {oneToOneRows(order)}
      <FactRow label={t('Recipient')} value={shortAddr(recipient, 10, 10)} />
      <FactRow label={t('Route')} value={t('Omnichain (LayerZero)')} />
      <FactRow label={t('Est. time')} value={t('1-2 min')} />
      <FactRow
        label={t('Fee')}
        value={isFailed ? t(NO_DELIVERY_FEE) : (fee?.note ?? t('Quoting fee…'))}
      />
    </ReviewPage>
  );
}

/** The rows for a transfer that delivers exactly the amount that is sent. */
function oneToOneRows({ asset, amountBase, toChain }: CanonicalOrder | OftOrder) {
  // One string serves both "You pay" and "You receive", formatted with the sent asset's decimals:
  // 250000000 base units with 8 decimals are 2.5 in both rows. The rows are returned as an array,
  // hence the keys.
  const amount = showExact(amountBase, asset);
  return [
    <FactRow key="pay" label={t('You pay')} value={amount} />,
    <FactRow key="from" label={t('From')} value={asset.chainLabel} />,
    <FactRow key="receive" label={t('You receive')} value={amount} />,
    <FactRow key="to" label={t('To')} value={chainLabel(toChain)} />,
  ];
}
