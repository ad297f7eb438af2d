/*
 * Shows the name and balance of the connected node or wallet, with buttons to receive, pay,
 * refresh and disconnect. The values come from the two stores. A refresh only asks `lnRefreshInfo`
 * to update these, and the view is then drawn again from them. If a node is connected, it takes
 * precedence over a wallet, as it does for payments in `rail.ts`.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { satsLabel } from '../../core/format/sats.ts';
import { t } from '../../i18n/translate.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { Contained } from '../../ui/components/Contained.tsx';
import { HeroCard } from '../../ui/components/HeroCard.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { tellOffline } from '../../ui/need-network.ts';
import { useStyles, useT } from '../../ui/theme.tsx';
import { toast } from '../../ui/toast.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { isInTheClear } from '../lnd/call-node.ts';
import { clearLndNode, useLnNode } from '../lnd/lnd-store.ts';
import { clearNwcConnection, useNwc } from '../nwc/nwc-store.ts';
import { lnIsOutOfReach, lnRefreshInfo } from '../rail.ts';

/**
 * Receiving and paying happen elsewhere; the buttons only call these functions.
 */
type Props = { readonly onReceive: () => void; readonly onPay: () => void };

/** Shows the connected node or wallet with its balance. */
export function HomeView({ onReceive, onPay }: Props) {
  const styles = useStyles(makeStyles);
  const { red } = useT();
  const lnd = useLnNode();
  const nwc = useNwc();
  const [isRefreshing, setIsRefreshing] = useState(false);

  async function refresh(): Promise<void> {
    // This stops a refresh only for a wallet. A node is asked even when the phone is offline,
    // since it may be in the same local network.
    if (lnIsOutOfReach()) return void tellOffline();
    setIsRefreshing(true);
    // The error is dropped without a message. It has to be caught, or the next line wouldn't run
    // and the button would stay disabled. After a failed request to a node, its former name and
    // balance remain.
    await lnRefreshInfo().catch(() => {});
    setIsRefreshing(false);
  }

  function disconnect(): void {
    // Removes one connection per press. The node is checked first, so a wallet is never cleared
    // while a node is shown.
    if (lnd.node) {
      clearLndNode();
      toast(t('Node disconnected.'), 'ok');
    } else {
      clearNwcConnection();
      toast(t('Wallet disconnected.'), 'ok');
    }
  }

  return (
    <>
      <HeroCard>
        <Contained name="lightning holdings" of={lnd.node ? lnd : nwc}>
          <Holdings />
        </Contained>
      </HeroCard>
      {lnd.node && isInTheClear(lnd.node.url) && (
        <Text role="status" style={styles.warning}>
          {t(
            'This node is reached by http: anybody on the way can read the macaroon and pay with it. Connect it again by https.',
          )}
        </Text>
      )}
      <BorderedButton
        isPrimary
        title={t('Receive with Lightning')}
        accessibilityLabel={t('Receive')}
        onPress={onReceive}
      />
      <BorderedButton
        title={t('Pay a Lightning invoice')}
        accessibilityLabel={t('Pay')}
        onPress={onPay}
      />
      <View style={styles.row}>
        <TextButton title={t('Refresh')} disabled={isRefreshing} onPress={() => void refresh()} />
        <TextButton title={t('Disconnect')} style={{ color: red }} onPress={disconnect} />
      </View>
    </>
  );
}

/** The name and balance that the wallet reports. */
function Holdings() {
  const styles = useStyles(makeStyles);
  const lnd = useLnNode();
  const nwc = useNwc();
  // A missing name doesn't mean a missing connection, because the name is only known after the
  // node or wallet has reported it.
  const name = lnd.node ? (lnd.alias ?? t('Your LND node')) : (nwc.alias ?? t('Connected wallet'));
  // False as long as the balance is null, which leads to “Balance unknown” below. A balance of 0
  // still gives a text and is shown as such. If only the amount that can be received is missing,
  // it counts as 0.
  const balance = lnd.node
    ? lnd.localMsat !== null &&
      t('{amount} sats · can receive {more}', {
        amount: satsLabel(lnd.localMsat),
        more: satsLabel(lnd.remoteMsat ?? 0),
      })
    : nwc.balanceMsat !== null && `${satsLabel(nwc.balanceMsat)} sats`;
  return (
    <>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <Text style={styles.balance}>{balance || t('Balance unknown')}</Text>
    </>
  );
}

/**
 * The negative margin makes the row of text buttons wider than the content above it by `space.md`
 * on each side.
 */
const makeStyles = ({ text, muted, amber, space }: ThemeTokens) =>
  StyleSheet.create({
    warning: { ...TYPE.secondary, color: amber },
    name: { ...TYPE.screenTitle, color: text },
    balance: { ...TYPE.body, color: muted, marginTop: space.xs },
    row: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'space-between',
      marginHorizontal: -space.md,
    },
  });
