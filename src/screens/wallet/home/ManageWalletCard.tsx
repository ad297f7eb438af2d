/*
 * Draws a dialog in which a wallet gets a label or leaves the app. The typed label stays in local
 * state until `save` writes it to the registry; the rest is worked out from `wallet` on each
 * render. The red button tells beforehand what removal means for a published wallet and for queued
 * payments, then `remove` clears the wallet from each place in turn. Each way out ends in
 * `onClose`, and the caller takes the card away.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import type { OutboxEntry } from '../../../outbox/engine/entry.ts';
import { discardQueuedFrom, queuedFrom } from '../../../outbox/engine/made-from.ts';
import { openSignatures } from '../../../outbox/engine/signatures.ts';
import { isPushed } from '../../../pay/account/pay-linkage.ts';
import { withdrawWallet } from '../../../pay/account/unlink-queue.ts';
import { isPayable } from '../../../pay/account/wallet-requests.ts';
import { Modal } from '../../../platform/Modal.tsx';
import { settings } from '../../../settings.ts';
import { BACKDROP, BACKDROP_RING } from '../../../ui/backdrop.ts';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { useKeyboardOverlap } from '../../../ui/keyboard-hooks.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { takeOffWallet } from '../../../wallet/held-assets.ts';
import { removeWallet, renameWallet, type WalletEntry } from '../../../wallet/registry.ts';
import { walletRowDisplay } from '../../../wallet/wallet-coins.ts';

type Props = { readonly wallet: WalletEntry; readonly onClose: () => void };

/**
 * Counted in code points, as the input is spread into an array before it is cut. An emoji such as
 * 😀 counts as one, not as two, and is never split in half.
 */
const LONGEST_LABEL = 32;

/** Labels a wallet or takes it off the list. */
export function ManageWalletCard({ wallet, onClose }: Props) {
  const styles = useStyles(makeStyles);
  // Used as the bottom margin of the card, which lifts it above the keyboard while the label is
  // being typed.
  const overlap = useKeyboardOverlap();
  // Read only when the card mounts. A card that is handed another wallet without a new `key` keeps
  // the text typed so far.
  const [label, setLabel] = useState(wallet.label ?? '');
  const { symbol, name } = walletRowDisplay(wallet);
  // Decides only the title of the button, which names the host if the wallet is both payable and
  // pushed. `remove` calls `withdrawWallet` in either case.
  const isPublished = isPayable(wallet) && isPushed(wallet);
  // A plain read during render and not a subscription: a payment queued while the card is open
  // changes the note only at the next render.
  const queued = queuedFrom(wallet);

  function save(): void {
    // "  Savings " is stored as "Savings". A label of nothing but spaces becomes null, and the
    // heading then falls back to the symbol.
    renameWallet(wallet.id, label.trim() || null);
    onClose();
  }
  // Nothing is awaited and no question is asked. The calls take the entry from the props, so
  // `discardQueuedFrom` still has all of it after `removeWallet` has run. If one of them throws,
  // the later ones are skipped and the card stays open.
  function remove(): void {
    withdrawWallet(wallet);
    takeOffWallet(wallet);
    removeWallet(wallet.id);
    // Drops the payments that `describeLoss` speaks of, signed ones included. A signed one may
    // still go through after its entry is gone, as the note on the button says.
    discardQueuedFrom(wallet);
    onClose();
  }

  // The backdrop comes before the card and so lies behind it: a press beside the card closes the
  // dialog, one on the card does not. With "handled", a button reacts to the first press while the
  // keyboard is open, where the default would only hide the keyboard.
  return (
    <Modal transparent animationType="fade" onRequestClose={onClose}>
      <View style={styles.layer}>
        <Pressable
          {...BACKDROP}
          accessibilityRole="button"
          accessibilityLabel={t('Close sheet')}
          onPress={onClose}
          style={StyleSheet.absoluteFill}
        />
        <View {...BACKDROP_RING} style={[styles.card, { marginBottom: overlap }]}>
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
            <View style={styles.heading}>
              <Text accessibilityRole="header" style={styles.title}>
                {wallet.label || symbol}
              </Text>
              <Text style={styles.subtitle}>{shortAddr(wallet.address, 12) || name}</Text>
            </View>
            <TextField
              value={label}
              onChange={(text) => setLabel([...text].slice(0, LONGEST_LABEL).join(''))}
              placeholder={t('Label (e.g. Cold storage)')}
            />
            <GoldButton title={t('Save label')} onPress={save} />
            <PressableScale accessibilityRole="button" onPress={remove} style={styles.remove}>
              <Text style={styles.removeTitle}>
                {isPublished
                  ? t('Remove from app (also unlinks from {host})', {
                      host: new URL(settings.payOrigin).hostname,
                    })
                  : t('Remove from app')}
              </Text>
              <Text style={styles.removeNote}>{describeLoss(queued)}</Text>
            </PressableScale>
            <PressableScale accessibilityRole="button" onPress={onClose} style={styles.cancel}>
              <Text style={styles.cancelTitle}>{t('Cancel')}</Text>
            </PressableScale>
          </ScrollView>
        </View>
      </View>
    </Modal>
  );
}

/** Tells what happens to the wallet's queued payments if the user removes it. */
function describeLoss(queued: readonly OutboxEntry[]): string {
  // With nothing queued, there is no loss to report, so the note only reassures the user about the
  // address.
  if (queued.length === 0) return t('The address stays valid on-chain.');
  // One payment with an open signature is enough for the weaker promise: with three queued and one
  // of them signed, the text says that signed ones may still go through.
  return queued.some((payment) => openSignatures(payment).length > 0)
    ? t('Its queued sends will not be sent from here, but signed ones may still go through.')
    : t('Its queued sends will not be sent.');
}

/**
 * The card may shrink when the keyboard margin takes up height, and its content then scrolls. Its
 * width follows the screen up to 328.
 */
const makeStyles = (tokens: ThemeTokens) =>
  StyleSheet.create({
    layer: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      padding: tokens.space.gutter,
      backgroundColor: tokens.scrim,
    },
    card: {
      flexShrink: 1,
      width: '100%',
      maxWidth: 328,
      overflow: 'hidden',
      backgroundColor: tokens.bg,
      borderWidth: 1,
      borderColor: tokens.line,
      borderRadius: tokens.rL,
    },
    content: {
      gap: tokens.space.md,
      padding: tokens.space.xl,
      paddingBottom: tokens.space.md,
    },
    heading: { gap: tokens.space.xs, marginBottom: tokens.space.xs },
    title: { ...TYPE.screenTitle, color: tokens.text, textAlign: 'center' },
    subtitle: { ...TYPE.monoBody, color: tokens.muted, textAlign: 'center' },
    remove: {
      minHeight: 48,
      justifyContent: 'center',
      paddingVertical: tokens.space.sm,
      paddingHorizontal: tokens.space.md,
      backgroundColor: tokens.redBg,
      borderRadius: tokens.r,
    },
    removeTitle: { ...TYPE.bodyEmphasis, color: tokens.red, textAlign: 'center' },
    removeNote: { ...TYPE.caption, color: tokens.red, textAlign: 'center' },
    cancel: { minHeight: 44, justifyContent: 'center' },
    cancelTitle: { ...TYPE.bodyEmphasis, color: tokens.muted, textAlign: 'center' },
  });
