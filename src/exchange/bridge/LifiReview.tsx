/*
 * Shows the terms of a LI.FI transfer and keeps its quote fresh while the user reads them. The
 * order gives the fixed terms, while the quote gives the amounts, the route and the call to sign.
 * Refreshing goes through the flow, which passes a new quote back in as a prop, and confirming is
 * possible only while the freshness hook reports the quote as current. The suggestion for gas on
 * the destination chain is fetched separately and affects just its own row.
 */
import { useEffect, useState } from 'react';
import { formatAmount } from '../../core/format/amount.ts';
import { t } from '../../i18n/translate.ts';
import { chainLabel, nativeSymbol } from '../../wallet/evm-chains.ts';
import { FactRow } from '../FactRow.tsx';
import { fetchGasSuggestion, type GasSuggestion } from '../proxy/bridge-facts.ts';
import { lifiTokenParam } from '../proxy/lifi.ts';
import { showExact, showRounded } from '../show-amount.ts';
import { SlippageSheet } from '../slippage/SlippageSheet.tsx';
import { formatBps } from '../slippage/slippage.ts';
import { useFreshQuote } from '../use-fresh-quote.ts';
import type { LifiOrder, LifiQuote } from './bridge-order.ts';
import type { BridgeFlow, BridgeStep } from './bridge-way.ts';
import { deliveryFee, paidFor, readGuarantee } from './lifi-transfer.ts';
import { ReviewPage } from './ReviewPage.tsx';

type Props = {
  readonly order: LifiOrder;
  readonly quote: LifiQuote;
  readonly flow: BridgeFlow;
  readonly step: Extract<BridgeStep, { kind: 'review' }>;
};

const QUOTE_LIFE_MS = 60_000;

export function LifiReview({ order, quote, flow, step }: Props) {
  const [isSlippageOpen, setIsSlippageOpen] = useState(false);
  const { asset, toChain, token, side } = order;
  const { estimate, transactionRequest, toolName } = quote.step;
  const { isConfirming = false } = step;
  const { refresh } = flow;
  const fresh = useFreshQuote({ quote, lifeMs: QUOTE_LIFE_MS, isConfirming, refresh });
  const gas = useGasSuggestion(order);
  // Rounded to whole minutes: 100 seconds give 2, while 20 seconds or a missing duration give 0,
  // which hides the row.
  const minutes = Math.round((estimate.executionDuration ?? 0) / 60);
  // If `leastBase` is null, the row below falls back to the quote's own minimum, and its label
  // names LI.FI as the source of the promise.
  const { leastBase, doubts } = readGuarantee(order, quote);
  const leastLabel = side === 'send' ? t('Min received') : t('Delivers at least');
  const arriving = (base: string) => showRounded(base, token);
  return (
    <>
      <ReviewPage
        step={step}
        call={transactionRequest}
        notes={[
          t(
            'Bridges settle on the destination chain after the source tx confirms. The received amount is after fees + slippage.',
          ),
          ...doubts,
        ]}
        canConfirm={fresh.isCurrent}
        onConfirm={() => void flow.confirm()}
        onBack={flow.leaveReview}
        busyTitle={t('Sending…')}
      >
        <FactRow label={t('You pay')} value={describeCosts(order, quote)} />
        <FactRow label={t('From')} value={asset.chainLabel} />
        <FactRow label={t('You receive (est.)')} value={arriving(estimate.toAmount)} />
        <FactRow
          label={leastBase === null ? t('LI.FI promises at least') : leastLabel}
          value={arriving(leastBase ?? estimate.toAmountMin)}
        />
        <FactRow
          label={t('Slippage')}
          value={`${formatBps(quote.slippageBps)}%`}
          accessibilityLabel={t('Slippage tolerance')}
          onPress={() => setIsSlippageOpen(true)}
        />
        <FactRow label={t('To')} value={chainLabel(toChain)} />
        {gas && <FactRow label={t('Destination gas')} value={describeGas(gas)} />}
        <FactRow label={t('Route')} value={toolName} />
        {minutes > 0 && <FactRow label={t('Est. time')} value={t('~{minutes} min', { minutes })} />}
        <FactRow label={t('Quote')} value={fresh.note} />
      </ReviewPage>
      {isSlippageOpen && <SlippageSheet onClose={() => setIsSlippageOpen(false)} />}
    </>
  );
}

/** The amount that the user pays. Some bridges also take a fee in native coins, which is added. */
function describeCosts(order: LifiOrder, quote: LifiQuote): string {
  // The fee is in the native coin of the source chain, with 18 decimals, so a fee of 10^15 base
  // units is 0.001 coins. It stands beside the sent amount because the two can be different
  // assets. A fee of zero is left out.
  const { chainId } = order.asset;
  const fee = deliveryFee(order, quote);
  const sent = showExact(paidFor(order, quote), order.asset);
  return fee > 0n ? `${sent} + ${formatAmount(fee, 18)} ${nativeSymbol(chainId)}` : sent;
}

/** A suggested amount of native coins for fees on the other chain. Null if LI.FI suggests none. */
function useGasSuggestion({ asset, toChain }: LifiOrder): GasSuggestion | null {
  const [suggestion, setSuggestion] = useState<GasSuggestion | null>(null);
  const { chainId } = asset;
  const token = lifiTokenParam(asset);
  useEffect(() => {
    // A swap within one chain needs no gas elsewhere, so nothing is fetched.
    if (chainId === toChain) return;
    // Cleared by the cleanup below. An answer that arrives after the order has changed or the page
    // has closed is then dropped, so it cannot overwrite a newer suggestion.
    let isWanted = true;
    void fetchGasSuggestion(toChain, chainId, token).then(
      (next) => isWanted && setSuggestion(next),
    );
    return () => {
      isWanted = false;
    };
  }, [chainId, toChain, token]);
  return suggestion;
}

/**
 * For example, an amount of 2000000000000000 with 18 decimals is 0.002 coins, and at a price of
 * 2500 that adds "($5.00)". Worth less than a cent is shown with four decimals. A missing or
 * unreadable price counts as 0, which omits the dollars.
 */
function describeGas({ amount, token }: GasSuggestion): string {
  const { symbol, decimals, priceUSD } = token;
  // Without an amount or its decimals no figure can be computed, so the symbol stands alone.
  if (amount === undefined || decimals === undefined) return symbol;
  const dollars = (Number(amount) / 10 ** decimals) * (Number(priceUSD) || 0);
  const worth = dollars > 0 ? ` ($${dollars.toFixed(dollars < 0.01 ? 4 : 2)})` : '';
  return `≈ ${showRounded(amount, { decimals, symbol })}${worth}`;
}
