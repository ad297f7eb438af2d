/*
 * Watches the outbox while a payment is being entered, and draws a warning if an entry of the same
 * signer is delayed. Both sides are compared by signerKey, and the subscription makes the note
 * appear or vanish as the outbox changes.
 */
import { useSyncExternalStore } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { signerKey } from '../../../outbox/engine/entry.ts';
import { getOutbox, subscribeOutbox } from '../../../outbox/engine/outbox.ts';
import { delayOf } from '../../../outbox/engine/payment.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';

type Props = { readonly asset: SendAsset; readonly address: string };

/** Warns that a new payment would have to wait for an earlier one that is stuck. */
export function HeldUpNote({ asset, address }: Props) {
  const styles = useStyles(makeStyles);
  // Built by the same function as the keys of the entries, from the coin and the sender alone,
  // since the new payment has no entry yet.
  const signer = signerKey({ asset, fromAddress: address });
  // The snapshot is a boolean on purpose: React compares snapshots by identity, and a filtered
  // list would be a new array on each call and cause endless renders. An empty outbox gives false.
  const isHeldUp = useSyncExternalStore(subscribeOutbox, () =>
    getOutbox().some((entry) => delayOf(entry.status) && signerKey(entry) === signer),
  );
  if (!isHeldUp) return null;
  return (
    <Text accessibilityRole="alert" style={styles.note}>
      {t(
        'An earlier payment from this wallet waits for lower network fees, and this one would wait behind it. Send the earlier one with a higher fee first: you find it among the queued sends.',
      )}
    </Text>
  );
}

const makeStyles = ({ amber }: ThemeTokens) =>
  StyleSheet.create({ note: { ...TYPE.secondary, color: amber, textAlign: 'center' } });
