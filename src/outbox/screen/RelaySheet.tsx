/*
 * Shows a payment handed over by somebody else and lets the user keep it, broadcast it now or drop
 * it. Keeping and broadcasting both begin with take(), which puts the packet into the relay queue.
 * Broadcasting then runs the pump over that queue and reads the outcome from the packet's entry,
 * as the pump's result isn't used. Dropping just closes the sheet and stores nothing. The caller
 * has to remove the sheet when onClose is called.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { isOnline } from '../../core/connectivity.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { FittedSheet } from '../../ui/components/FittedSheet.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import { toast } from '../../ui/toast.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { describeCarried } from '../engine/trouble-texts.ts';
import type { SignedPacket } from '../hand-off/packet.ts';
import { pumpRelay } from '../relay/pump-relay.ts';
import { addRelayPacket, getRelayQueue, isCarried } from '../relay/relay-queue.ts';

type Props = { readonly packet: SignedPacket; readonly onClose: () => void };

/**
 * Used by keep(), and by broadcast() when the phone turns out to be offline.
 */
const KEPT = en('Kept for relaying. It sends when this phone is online.');

/** Asks the user what to do with a payment that another person has handed over. */
export function RelaySheet({ packet, onClose }: Props) {
  const styles = useStyles(makeStyles);
  // While this is true, both buttons that store the payment are disabled, so a second press can't
  // start another broadcast. The button to drop it stays enabled.
  const [isSending, setIsSending] = useState(false);

  /**
   * Stores the payment. False if the queue is full; the sheet then stays open, or the payment would be
   * lost.
   */
  function take(): boolean {
    if (addRelayPacket(packet)) return true;
    // A refusal has two causes, and isCarried tells them apart. It has to be asked after the
    // failed attempt, since a packet that was just stored would count as carried too. A duplicate
    // closes the sheet because nothing can get lost, yet take() still returns false, so the
    // callers add no second toast and send nothing.
    if (isCarried(packet)) {
      toast(t('Already holding this payment.'));
      onClose();
    } else {
      toast(t('The send queue is full.'), 'error');
    }
    return false;
  }

  function keep(): void {
    if (!take()) return;
    toast(t(KEPT));
    onClose();
  }

  async function broadcast(): Promise<void> {
    // The payment must be in the queue first: the pump gets no packet from here.
    if (!take()) return;
    setIsSending(true);
    await pumpRelay();
    // The comparison is by reference. It finds the entry only if the queue holds the very object
    // that take() passed in, not a copy of it.
    const kept = getRelayQueue().find((entry) => entry.packet === packet);
    // A parked entry shows its error. In every other case, also when no entry is found, the toast
    // depends on the connection: online it says that the payment is being relayed, offline that it
    // is kept. Neither claims that it was delivered.
    if (kept?.status === 'parked')
      toast(t(describeCarried(kept.lastError ?? '').texts.join(' ')), 'error');
    else toast(isOnline() ? t('Relaying the payment now.') : t(KEPT));
    onClose();
  }

  // The footer is outside the ScrollView, so the buttons stay in view when long claims have to be
  // scrolled.
  return (
    <FittedSheet onClose={onClose}>
      <ScrollView bounces={false} style={styles.scroller} contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('Relay a signed payment?')}
        </Text>
        <Text style={styles.note}>
          {t(
            'This is not your payment. You are only delivering it; no keys are used and nothing of yours is spent.',
          )}
        </Text>
        <Claims packet={packet} />
      </ScrollView>
      <View style={styles.footer}>
        <View style={styles.row}>
          <BorderedButton
            title={t('Keep for later')}
            style={styles.half}
            disabled={isSending}
            onPress={keep}
          />
          <BorderedButton
            isPrimary
            title={isSending ? t('Sending...') : t('Broadcast now')}
            style={styles.half}
            disabled={isSending}
            onPress={() => void broadcast()}
          />
        </View>
        <TextButton title={t('Drop it')} onPress={onClose} />
      </View>
    </FittedSheet>
  );
}

/** The payment as the signer describes it. Nothing of it is verified. */
function Claims({ packet }: Pick<Props, 'packet'>) {
  const styles = useStyles(makeStyles);
  const { amt, sym, to } = packet.meta ?? {};
  const { fam, chainId } = packet;
  // A packet with chainId 137 shows "chain 137". One without a chainId shows its `fam` instead.
  const chain = chainId === undefined ? fam : t('chain {id}', { id: chainId });
  // A field that is missing from `meta` yields undefined, and the filter removes it. A packet
  // without `meta` thus shows the network line alone. The texts also serve as React keys, which
  // works because each begins with a different label.
  const claims = [
    amt && t('Amount (as reported): {amount}', { amount: amt }),
    sym && t('Asset (as reported): {symbol}', { symbol: sym }),
    to && t('To (as reported): {address}', { address: to }),
    t('Network: {chain}', { chain }),
  ].filter((claim) => claim !== undefined);
  return (
    <View style={styles.claims}>
      {claims.map((claim) => (
        <Text key={claim} selectable style={styles.claim}>
          {claim}
        </Text>
      ))}
    </View>
  );
}

const makeStyles = ({ text, muted, panel, line, r, space }: ThemeTokens) =>
  StyleSheet.create({
    scroller: { flexGrow: 0 },
    content: { gap: space.md, padding: space.lg },
    footer: { gap: space.sm, padding: space.lg, paddingTop: 0 },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    claims: {
      gap: space.sm,
      padding: space.md,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: line,
      borderRadius: r,
    },
    claim: { ...TYPE.body, color: text },
    row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.md },
    half: { flex: 1 },
  });
