import { useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { showTime } from '../../i18n/dates.ts';
import { t } from '../../i18n/translate.ts';
import { openLink } from '../../platform/links.ts';
import { GlassCard } from '../../ui/components/GlassCard.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { forgetOrder, isRecent, type OpenOrder, openOrders } from './open-orders.ts';
import { fiatSign } from './places.ts';
import type { FiatWay } from './ways.ts';

type Props = { readonly way: FiatWay };

/**
 * Orders that the user hasn't marked as done. After a restart of the app he would otherwise see an empty
 * form, and might pay a second time.
 */
export const OpenOrders = ({ way }: Props) =>
  useSyncExternalStore(openOrders.subscribe, openOrders.get)
    .filter((order) => order.kind === way.kind && isRecent(order))
    .map((order) => <Order key={order.url} way={way} order={order} />);

function Order({ way, order }: Props & { readonly order: OpenOrder }) {
  const styles = useStyles(makeStyles);
  const { url, ticker, fiat, amount, madeAtMs } = order;
  const terms = { crypto: ticker, coin: ticker, fiat: fiatSign(fiat), amount };
  return (
    <GlassCard style={styles.card}>
      <Text style={styles.title}>{t(way.texts.ordered)}</Text>
      <Text style={styles.text}>{`${t(way.texts.order, terms)} · ${showTime(madeAtMs)}`}</Text>
      <View style={styles.actions}>
        <TextButton title={t(way.texts.openPage)} onPress={() => openLink(url)} />
        <TextButton title={t('Done')} onPress={() => forgetOrder(url)} />
      </View>
    </GlassCard>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { gap: space.xs, padding: space.md },
    title: { ...TYPE.bodyEmphasis, color: text },
    text: { ...TYPE.secondary, color: muted },
    // Compensates for the buttons' own padding, so that their texts start at the edge.
    actions: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -space.md },
  });
