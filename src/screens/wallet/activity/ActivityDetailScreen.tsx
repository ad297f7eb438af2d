/*
 * Shows one activity item in full: the amount, its state, a table of facts and a link to the block
 * explorer. Everything comes from the given row, and nothing is fetched in this component. The
 * kind of the row decides on the extra parts: a token transfer adds its contract, and a native
 * transaction with a call adds the details of that call.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { explorerTxUrl } from '../../../chains/explorer.ts';
import { shortAddr } from '../../../core/format/short-address.ts';
import { inCapitals } from '../../../i18n/capitals.ts';
import { showTime } from '../../../i18n/dates.ts';
import { t } from '../../../i18n/translate.ts';
import { openLink } from '../../../platform/links.ts';
import { useScreenSize } from '../../../platform/screen-size.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { ExternalLink } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { FIXED_TYPE, sizeToFit, TYPE } from '../../../ui/typography.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import { chainLabel } from '../../../wallet/evm-chains.ts';
import { describeAmount, hasCall, isIncome } from './describe-item.ts';
import { Fact, Facts } from './Facts.tsx';
import { ItemCall } from './ItemCall.tsx';

/** The details of one transaction on an EVM chain. */
export function ActivityDetailScreen({ row }: { readonly row: ActivityItem }) {
  const styles = useStyles(makeStyles);
  const { width } = useScreenSize();
  // The same text is measured for its size and then displayed, so the two can't differ.
  const amount = describeAmount(row);
  // The size shrinks until the amount fits beside the padding: on a screen 390 wide, 350 remain.
  // Below the smallest size it shrinks no further, and a longer amount wraps instead.
  const fontSize = Math.max(SMALLEST_PX, sizeToFit(amount, TYPE.amount, width - BESIDE_PX));
  const { direction, chainId, isError, timeStamp, from, to, hash } = row;
  // Joined with dots into one line: the direction, the chain and, for a failed transaction, a last
  // word for it. Each direction other than 'out' counts as received.
  const state = [
    direction === 'out' ? t('Sent') : t('Received'),
    chainLabel(chainId),
    ...(isError ? [t('failed')] : []),
  ];
  // The time stamp is in seconds and showTime gets milliseconds, hence the factor 1000. A row with
  // an empty recipient leaves out that fact. The hash is shortened only for display, while the
  // link uses it whole. The key on the call details makes React start them afresh for another
  // transaction.
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Text style={[styles.amount, { fontSize }, isIncome(row) && styles.received]}>{amount}</Text>
      <Text style={[styles.state, isError && styles.failed]}>{state.join(' · ')}</Text>
      <Facts>
        <Fact label={inCapitals(t('Time'))} value={showTime(timeStamp * 1000)} />
        <Fact isCode label={inCapitals(t('From'))} value={from} />
        {to !== '' && <Fact isCode label={inCapitals(t('To'))} value={to} />}
        <Fact isCode label={inCapitals(t('Tx hash'))} value={shortAddr(hash, 12, 10)} />
        {row.kind === 'token' && (
          <Fact
            isCode
            label={inCapitals(t('Token contract'))}
            value={shortAddr(row.contractAddress, 12, 10)}
          />
        )}
      </Facts>
      {row.kind === 'native' && hasCall(row) && (
        <Contained name="call" of={row}>
          <ItemCall key={hash} item={row} />
        </Contained>
      )}
      <PressableScale
        accessibilityRole="link"
        onPress={() => openLink(explorerTxUrl(chainId, hash))}
        style={styles.link}
      >
        <ExternalLink size={16} />
        <Text style={styles.linkText}>{t('View on block explorer')}</Text>
      </PressableScale>
    </ScrollView>
  );
}

/** The horizontal padding of the screen, both sides together. */
const BESIDE_PX = 40;
/**
 * Half the normal size of an amount, so that it stays larger than it would if any length had to
 * fit.
 */
const SMALLEST_PX = 0.5 * TYPE.amount.fontSize;

/**
 * The undefined lineHeight has to follow the spreads to cancel a fixed one from them, which
 * wouldn't suit a computed font size. In the arrays above, the later style wins, so green and red
 * replace the normal colours.
 */
const makeStyles = ({ text, muted, goldText, green, red, lineGold, r, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { padding: space.gutter, paddingTop: space.xl, paddingBottom: space.xxl },
    amount: {
      ...TYPE.amount,
      ...FIXED_TYPE,
      lineHeight: undefined,
      color: text,
      textAlign: 'center',
    },
    received: { color: green },
    state: { ...TYPE.secondary, color: muted, textAlign: 'center', marginBottom: space.xl },
    failed: { color: red },
    link: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.sm,
      minHeight: 48,
      marginTop: space.xl,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: r,
    },
    linkText: { ...TYPE.bodyEmphasis, color: goldText, flexShrink: 1 },
  });
