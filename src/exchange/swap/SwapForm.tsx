/*
 * Draws the editing stage of a swap, including the wait for a quote. The pair, the amount and the
 * estimate come from `form`, and the progress comes from `step`; the component itself remembers
 * only which side is choosing an asset. Typing, picking, flipping and MAX are handed to the form,
 * while the review button calls the parent, which starts the quote.
 */
import { useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';
import { formatAmountFixed } from '../../core/format/balance.ts';
import { groupInt } from '../../i18n/currency.ts';
import { t } from '../../i18n/translate.ts';
import { DecimalField } from '../../outbox/form/DecimalField.tsx';
import { FieldPill } from '../../outbox/form/FieldPill.tsx';
import { FormErrors } from '../../outbox/form/FormErrors.tsx';
import { TokenPicker } from '../../token-picker/TokenPicker.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { ArrowDown } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { ExchangePage } from '../ExchangePage.tsx';
import type { DexConfig } from '../proxy/config.ts';
import { hasSwapProxy, swapHost } from '../services.ts';
import { feeTextOf } from '../use-dex-config.ts';
import { AssetSide } from './AssetSide.tsx';
import { canSwap, type Pair } from './swap-assets.ts';
import type { SwapStep } from './swap-flow.ts';
import type { useSwapForm } from './use-swap-form.ts';

type Props = {
  /**
   * The parent calls the hook and passes its whole result. The typed amount therefore survives
   * while the review card takes this form's place.
   */
  readonly form: ReturnType<typeof useSwapForm>;
  /**
   * The other steps have their own screens. Of these two, `edit` can carry the reason why the last
   * attempt stopped, and `quoting` a note on its progress.
   */
  readonly step: Extract<SwapStep, { kind: 'edit' | 'quoting' }>;
  /**
   * Null while the fees aren't known; the line about the service then leaves the fee out.
   */
  readonly config: DexConfig | null;
  /** True while an approval sheet is open. */
  readonly isAsking: boolean;
  readonly onReview: () => void;
};

export function SwapForm({ form, step, config, isAsking, onReview }: Props) {
  const styles = useStyles(makeStyles);
  // A single picker serves both sides. This holds the side that the chosen asset goes to, and null
  // keeps the picker closed.
  const [picking, setPicking] = useState<keyof Pair | null>(null);
  const online = useSyncExternalStore(subscribeConnectivity, isOnline);
  const { sell, buy, estimate } = form;
  // Being a constant, this also narrows the type of `step`, which is what makes `step.note`
  // readable in the markup.
  const isBusy = step.kind === 'quoting';
  // The estimate is in base units, so the decimals must be those of the bought asset, not the sold
  // one. Without an estimate there is no text, and the field shows "…" while one is pending,
  // otherwise nothing.
  const received =
    estimate.value && groupInt(formatAmountFixed(estimate.value.buyAmount, buy.decimals));
  // An entry is either a text or false, and the filter drops exactly false. The `!!` matters:
  // without it a missing reason would put undefined in the list, which the filter lets through.
  const errors = [
    form.isApart && t('Sell and buy must be on the same chain. Cross-chain uses Bridge.'),
    step.kind === 'edit' && !!step.reason && t(step.reason),
  ].filter((error) => error !== false);
  // The review button is blocked while a quote is fetched, while an approval sheet is open, and
  // offline, even if the form itself is ready. The amount and the asset buttons aren't disabled
  // here during that time.
  return (
    <ExchangePage>
      <View style={styles.sides}>
        <AssetSide
          title={t('You pay')}
          asset={sell}
          label={t('Choose source asset, currently {symbol}', { symbol: sell.symbol })}
          onPick={() => setPicking('sell')}
        >
          <DecimalField
            mono
            value={form.amount}
            onChange={form.type}
            placeholder="0.0"
            accessibilityLabel={t('Amount to swap')}
            style={styles.sold}
          />
        </AssetSide>
        <View style={styles.balance}>
          <Text selectable style={styles.balanceText}>
            {describeBalance(form)}
          </Text>
          <FieldPill
            title={t('MAX')}
            accessibilityLabel={t('Use maximum balance')}
            disabled={form.balance === null}
            onPress={() => void form.fillMax()}
          />
        </View>
        <PressableScale
          accessibilityRole="button"
          accessibilityLabel={t('Flip swap direction')}
          hitSlop={8}
          onPress={form.flip}
          style={styles.flip}
        >
          <ArrowDown size={20} />
        </PressableScale>
        <AssetSide
          title={t('You receive')}
          asset={buy}
          label={t('Choose destination asset, currently {symbol}', { symbol: buy.symbol })}
          onPick={() => setPicking('buy')}
        >
          <Text selectable role="status" style={[styles.received, !received && styles.pending]}>
            {received ?? (estimate.isPending ? '…' : '')}
          </Text>
        </AssetSide>
      </View>
      <FormErrors errors={errors} />
      {isBusy && !!step.note && (
        <Text role="status" style={styles.note}>
          {step.note}
        </Text>
      )}
      <GoldButton
        title={isBusy ? t('Working…') : t('Review swap')}
        disabled={!form.canReview || isAsking || isBusy || !online}
        onPress={onReview}
      />
      <Text style={styles.note}>{describeService(config)}</Text>
      <TokenPicker
        visible={picking !== null}
        title={picking === 'buy' ? t('You receive - choose asset') : t('You pay - choose asset')}
        filter={canSwap}
        onSelect={(asset) => picking && form.pick(picking, asset)}
        onClose={() => setPicking(null)}
      />
    </ExchangePage>
  );
}

/**
 * A null balance means either "not yet" or "failed", and `isLoading` tells them apart. A known
 * balance is shown even during a reload. Zero is the text "0", not null, so it appears as a
 * balance.
 */
function describeBalance({ balance, isLoading, sell: { symbol } }: Props['form']): string {
  if (balance !== null) return t('Balance: {balance} {symbol}', { balance, symbol });
  return isLoading ? t('Loading…') : t('Balance: unavailable');
}

function describeService(config: DexConfig | null): string {
  // Without the proxy, neither approvals nor a fee are mentioned, just the host.
  if (!hasSwapProxy) return t('Quotes via {host}.', { host: swapHost });
  // With fees known, `feeTextOf` has to fill both placeholders, {fee} and {host}. With fees
  // unknown, the text makes no claim about them instead of naming a wrong number.
  return config
    ? t(
        'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first. Includes a {fee}% {host} fee.',
        feeTextOf(config),
      )
    : t('Quotes via {host}. ERC-20 sells may prompt a one-time Approve first.', { host: swapHost });
}

/**
 * In the style array `pending` follows `received`, so its muted colour wins until an amount is
 * there. `minWidth: 0` lets a long amount shrink within the row instead of pushing the asset
 * button aside.
 */
const makeStyles = ({ text, muted, panel, lineStrong, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    sides: { gap: space.md },
    balance: { flexDirection: 'row', alignItems: 'center', gap: space.md },
    balanceText: { ...TYPE.secondary, color: muted, flex: 1 },
    flip: {
      alignSelf: 'center',
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: pill,
    },
    // As high as the asset button beside it.
    sold: { flex: 1, alignSelf: 'stretch' },
    // Aligned with the typed amount above it.
    received: {
      fontFamily: TYPE.monoBalance.fontFamily,
      fontVariant: ['tabular-nums'],
      fontSize: TYPE.body.fontSize,
      flex: 1,
      minWidth: 0,
      paddingLeft: space.md + 1,
      color: text,
    },
    pending: { color: muted },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
