/*
 * Chooses what to show after a bridge transfer has ended and wraps it in `ExchangeEnd`, which
 * follows the payment itself. An end without a review or a hash gets the plain outcome. A LI.FI
 * transfer is tracked further, and its status decides the note, the links and whether the trade
 * counts as lost. The other engines get a fixed note on the arrival, plus a claim button or a link
 * where one applies.
 */
import { StyleSheet, Text } from 'react-native';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { openLink } from '../../platform/links.ts';
import { settings } from '../../settings.ts';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { chainLabel } from '../../wallet/evm-chains.ts';
import { ExchangeEnd, type TradeEnd } from '../ExchangeEnd.tsx';
import { type BridgeOrder, type LifiOrder, type LifiQuote, ONE_TO_ONE } from './bridge-order.ts';
import type { BridgeStep } from './bridge-way.ts';
import type { Rail } from './canonical.ts';
import { type Burn, savedBurns } from './claim/burns.ts';
import { hasFailed, type Tracking, useTracking } from './use-tracking.ts';

type Props = {
  readonly step: Extract<BridgeStep, { kind: 'ended' }>;
  /** Opens the claim of burnt tokens. */
  readonly onClaim: (burn: Burn) => void;
  readonly onDone: () => void;
};

/**
 * The text for each canonical rail. The two deposits arrive without further action, while
 * `op-withdraw` and `pos-exit` need a claim later. The `Record` type demands an entry for each
 * `Rail`. The texts stay English here and are translated when drawn.
 */
const ARRIVALS: Readonly<Record<Rail, string>> = en({
  'op-deposit': 'REVIV arrives on Base in ~2-5 min. No bridge fee: 1:1, you only paid gas.',
  'pos-deposit':
    'REVIV arrives on Polygon in ~7-8 min via state-sync. No bridge fee: 1:1, you only paid gas.',
  'op-withdraw':
    'Withdrawal initiated. Claim your REVIV on Ethereum after the 7-day Optimism window.',
  'pos-exit':
    'Burned on Polygon. Claim your REVIV on Ethereum once the checkpoint lands (~30-90 min).',
});

/** The outcome of a transfer, with the next steps. */
export function BridgeEnd({ step: { end, review }, onClaim, onDone }: Props) {
  const title = t('Bridge');
  // Without a review there is no order to describe, and without a hash nothing was sent that could
  // arrive. The check also narrows `end` for the code below, which builds links from `end.hash`.
  if (!review || !('hash' in end)) return <ExchangeEnd title={title} end={end} onDone={onDone} />;
  const { order, quote, purpose } = review;
  // The second condition excludes the marker for 1:1 transfers, so that `LifiEnd` receives a real
  // quote to track with.
  if (order.engine === 'lifi' && quote !== ONE_TO_ONE) {
    return <LifiEnd end={end} order={order} quote={quote} onDone={onDone} />;
  }
  // Matched by purpose, so that the button claims the tokens of this transfer and not those of an
  // earlier one. A burn from Base gets no button here; its note tells of the 7-day window instead.
  const burn = savedBurns.get().find((each) => each.purpose === purpose && !each.isFromBase);
  // False for the other engines. On a canonical route it is the page where the claim is finished,
  // if the route names one.
  const external = order.engine === 'canonical' && order.route.claimExternal;
  return (
    <ExchangeEnd title={title} end={end} onDone={onDone}>
      <Note>{describeArrival(order)}</Note>
      {burn && <TextButton title={t('Claim on Ethereum')} onPress={() => onClaim(burn)} />}
      {order.engine === 'oft' && settings.layerZeroExplorer !== '' && (
        <Link
          title={t('Track on LayerZero')}
          url={`${settings.layerZeroExplorer}/tx/${end.hash}`}
        />
      )}
      {external && (
        <Link
          title={t('Finish on {label}', { label: external.label })}
          label={t('Open {label}', { label: external.label })}
          url={external.url}
        />
      )}
    </ExchangeEnd>
  );
}

/**
 * Without a canonical rail, the text depends only on the destination chain.
 */
const describeArrival = (order: BridgeOrder): string =>
  order.engine === 'canonical'
    ? t(ARRIVALS[order.route.rail])
    : t('REVIV arrives on {chain} in about 1-2 min.', { chain: chainLabel(order.toChain) });

type LifiProps = {
  /**
   * Only the ends with a hash, because tracking starts from it.
   */
  readonly end: Extract<TradeEnd, { readonly hash: string }>;
  readonly order: LifiOrder;
  readonly quote: LifiQuote;
  readonly onDone: () => void;
};

/** Follows a LI.FI transfer until it arrives. */
function LifiEnd({ end, order, quote, onDone }: LifiProps) {
  // Tracking needs the order and the quote besides the hash of the source transaction. A failure
  // found here makes the page say "failed" although the payment itself went through.
  const tracking = useTracking(end.hash, order, quote);
  // There may be no status yet; the empty object then leaves both links undefined, and neither is
  // drawn.
  const { receivingTxLink, lifiExplorerLink } = tracking.status ?? {};
  return (
    <ExchangeEnd title={t('Bridge')} end={end} isLost={hasFailed(tracking)} onDone={onDone}>
      <Note>{describeTracking(tracking, chainLabel(order.toChain))}</Note>
      {receivingTxLink && (
        <Link
          title={t('Destination transaction')}
          label={t('View destination transaction')}
          url={receivingTxLink}
        />
      )}
      {lifiExplorerLink && <Link title={t('Track on LI.FI')} url={lifiExplorerLink} />}
    </ExchangeEnd>
  );
}

/**
 * The order of the checks matters: a failure comes first, then a delivery, and only then the end
 * of tracking, so that a known outcome isn't hidden by `hasGivenUp`.
 */
function describeTracking(tracking: Tracking, chain: string): string {
  const { status, hasGivenUp } = tracking;
  if (hasFailed(tracking)) {
    // `filter(Boolean)` drops a missing or empty message, which leaves just "Bridge failed."
    // without a trailing space.
    return [t('Bridge failed.'), status?.substatusMessage].filter(Boolean).join(' ');
  }
  if (status?.status === 'DONE') {
    const delivered = t('Delivered to {chain}.', { chain });
    // For Base, `DONE` with `PARTIAL` gives "Delivered to Base. (partial fill)", and with another
    // substatus just "Delivered to Base."
    return status.substatus === 'PARTIAL' ? `${delivered} ${t('(partial fill)')}` : delivered;
  }
  if (hasGivenUp) return t('Still settling — the destination leg can take longer.');
  // The second text also covers the time before the first status has come in.
  return status?.substatus === 'WAIT_DESTINATION_TRANSACTION'
    ? t('Source confirmed — delivering to {chain}…', { chain })
    : t('The destination credit can take a few minutes to arrive on {chain}.', { chain });
}

/**
 * The role `status` lets screen readers announce the text when it changes, as it does while a
 * transfer is tracked.
 */
function Note({ children }: { readonly children: string }) {
  const styles = useStyles(makeStyles);
  return (
    <Text role="status" style={styles.note}>
      {children}
    </Text>
  );
}

type LinkProps = {
  readonly title: string;
  /** The label for screen readers, by default the title. */
  readonly label?: string;
  readonly url: string;
};

/**
 * The press handler doesn't wait for the link to open; `void` marks the promise as deliberately
 * dropped.
 */
const Link = ({ title, label = title, url }: LinkProps) => (
  <TextButton title={title} accessibilityLabel={label} onPress={() => void openLink(url)} />
);

const makeStyles = ({ muted }: ThemeTokens) =>
  StyleSheet.create({ note: { ...TYPE.body, color: muted, textAlign: 'center' } });
