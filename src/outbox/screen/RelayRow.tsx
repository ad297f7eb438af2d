/*
 * Draws one relayed payment as a row: its asset and shortened transaction id, its status, its last
 * error and, while it is parked, the buttons to retry or discard it. The row keeps no state of its
 * own. It shows what the entry says, and the buttons act on the relay queue by the entry's id.
 */
import { StyleSheet, Text, View } from 'react-native';
import { shortAddr } from '../../core/format/short-address.ts';
import { t } from '../../i18n/translate.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { describeCarried } from '../engine/trouble-texts.ts';
import { Details } from '../form/Details.tsx';
import { discardRelay, type RelayEntry, retryRelay } from '../relay/relay-queue.ts';
import { RowButton, StatusChip } from './OutboxRow.tsx';

/** A payment of another person that this phone relays. */
export function RelayRow({ entry }: { readonly entry: RelayEntry }) {
  const styles = useStyles(makeStyles);
  const { id, packet, status, lastError = '' } = entry;
  // `texts` are translated one by one and then joined into the red line. `details` is null when
  // there is nothing more to show, and the Details element is then left out.
  const { texts, details } = describeCarried(lastError);
  return (
    <View style={styles.row}>
      <View style={styles.head}>
        <Text style={styles.name}>
          {`${packet.meta?.sym ?? packet.fam} · ${shortAddr(packet.txid, 8, 8)}`}
        </Text>
        <StatusChip status={status} />
      </View>
      {lastError !== '' && (
        <Text style={styles.error}>{texts.map((text) => t(text)).join(' ')}</Text>
      )}
      {details !== null && <Details text={details} />}
      {status === 'parked' && (
        <View style={styles.actions}>
          <RowButton title={t('Retry')} onPress={() => retryRelay(id)} />
          <RowButton isDestructive title={t('Discard')} onPress={() => discardRelay(id)} />
        </View>
      )}
    </View>
  );
}

/**
 * `flex: 1` gives the name all the width that the status chip leaves over.
 */
const makeStyles = ({ text, red, space }: ThemeTokens) =>
  StyleSheet.create({
    row: { gap: space.sm, padding: space.lg },
    head: { flexDirection: 'row', gap: space.sm },
    name: { ...TYPE.bodyEmphasis, flex: 1, color: text },
    error: { ...TYPE.secondary, color: red },
    actions: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
  });
