/*
 * Presents a fetched quote for confirmation. The figures come from the order and quote inside the
 * `review` step, not from the live form, so they describe what was quoted. A freshness hook
 * watches the quote's age and can ask the flow for a new one; confirming and going back are also
 * left to the flow.
 */
import { useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text } from 'react-native';
import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { FormErrors } from '../../outbox/form/FormErrors.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { ExchangePage } from '../ExchangePage.tsx';
import { FactRow } from '../FactRow.tsx';
import { showExact, showRounded } from '../show-amount.ts';
import { SlippageSheet } from '../slippage/SlippageSheet.tsx';
import { formatBps } from '../slippage/slippage.ts';
import { feeTextOf } from '../use-dex-config.ts';
import { useFeeNote } from '../use-fee-note.ts';
import { useFreshQuote } from '../use-fresh-quote.ts';
import type { Aggregator } from './quotes.ts';
import { RawCall } from './RawCall.tsx';
import type { SwapFlow, SwapStep } from './swap-flow.ts';

type Props = {
  readonly flow: SwapFlow;
  /**
   * Narrowed to the one step that carries a quote, so the card needs no case for a missing one.
   */
  readonly step: Extract<SwapStep, { kind: 'review' }>;
};

/**
 * How long a quote counts as current, handed to `useFreshQuote`: 45 seconds.
 */
const QUOTE_LIFE_MS = 45_000;

/** Shows what will be traded, and the lowest amount that arrives. */
export function SwapReviewCard({ flow, step }: Props) {
  const styles = useStyles(makeStyles);
  const [isSlippageOpen, setIsSlippageOpen] = useState(false);
  const online = useSyncExternalStore(subscribeConnectivity, isOnline);
  // `isConfirming` may be absent, which counts as false. While it is true, the confirm button is
  // disabled and Back is hidden.
  const { review, isConfirming = false, reason } = step;
  const { order, quote } = review;
  const { sell, buy, config } = order;
  // Taken off the flow and called without it, as `leaveReview` is below, so these functions
  // mustn't depend on `this`.
  const { refresh } = flow;
  // Its `note` fills the Quote row, and `isCurrent` gates the confirm button: an outdated quote
  // can't be confirmed.
  const fresh = useFreshQuote({ quote, lifeMs: QUOTE_LIFE_MS, isConfirming, refresh });
  // A quote has either `call` (EVM) or `jupiter` (Solana). Null here hides the raw data.
  const call = 'call' in quote ? quote.call : null;
  // Hooks must run on every render, so this is called for Solana too, with an undefined gas
  // amount.
  const feeNote = useFeeNote(sell.chainId, call?.gas);
  // Undefined for EVM quotes, which hides the price impact row. Otherwise it is a fraction of 1
  // and is multiplied by 100 for display.
  const impact = 'jupiter' in quote ? quote.jupiter.priceImpactPct : undefined;
  // Undefined for plain `zerox`, which has no entry in the table, so no Engine row appears.
  const engine = ENGINES[quote.aggregator];
  // On Solana the fee is taken only from some coins.
  const hasFee = quote.aggregator !== 'jupiter' || quote.feeBps > 0;
  return (
    <ExchangePage>
      <GroupedList>
        <FactRow label={t('You pay')} value={showExact(order.sellAmount, sell)} />
        <FactRow label={t('You receive (est.)')} value={showRounded(quote.buyAmount, buy)} />
        <FactRow label={t('Min received')} value={showRounded(quote.minBuyAmount, buy)} />
        <FactRow
          label={t('Slippage')}
          value={`${formatBps(quote.slippageBps)}%`}
          accessibilityLabel={t('Slippage tolerance')}
          onPress={() => setIsSlippageOpen(true)}
        />
        {impact !== undefined && <PriceImpact percent={100 * Number(impact)} />}
        {feeNote && (
          <FactRow label={t('Est. network fee')} value={t('{fee} (max)', { fee: feeNote })} />
        )}
        <FactRow label={t('Route')} value={quote.route || t('aggregator')} />
        <FactRow label={t('Network')} value={sell.chainLabel} />
        {engine && <FactRow label={t('Engine')} value={t(engine)} />}
        {config && hasFee && (
          <FactRow label={t('Fee')} value={t('Includes a {fee}% {host} fee', feeTextOf(config))} />
        )}
        <FactRow label={t('Quote')} value={fresh.note} />
      </GroupedList>
      <Text style={styles.note}>
        {t(
          'Minimum received is after slippage. The rate can shift before the transaction confirms.',
        )}
      </Text>
      {call && <RawCall call={call} />}
      <FormErrors errors={reason ? [t(reason)] : []} />
      <GoldButton
        title={isConfirming ? t('Sending…') : t('Confirm and sign')}
        disabled={isConfirming || !online || !fresh.isCurrent}
        onPress={() => void flow.confirm()}
      />
      {!isConfirming && <TextButton title={t('Back')} onPress={flow.leaveReview} />}
      {isSlippageOpen && <SlippageSheet onClose={() => setIsSlippageOpen(false)} />}
    </ExchangePage>
  );
}

/**
 * Expects a percentage, not a fraction: an impact of 0.0312 arrives as 3.12 and is shown in amber
 * as "3.12%". Red starts at exactly 5 and amber at exactly 2. The colour is chosen before
 * rounding.
 */
function PriceImpact({ percent }: { readonly percent: number }) {
  const { red, amber } = useT();
  const color = percent >= 5 ? red : percent >= 2 ? amber : undefined;
  return <FactRow label={t('Price impact')} value={`${percent.toFixed(2)}%`} color={color} />;
}

/** Special ways of trading. The usual way isn't mentioned. */
const ENGINES: Readonly<Partial<Record<Aggregator, string>>> = en({
  'zerox-permit2': 'Single-transaction approval',
  lifi: 'Backup route',
  jupiter: 'Solana route',
});

const makeStyles = ({ muted }: ThemeTokens) =>
  StyleSheet.create({ note: { ...TYPE.secondary, color: muted, textAlign: 'center' } });
