/*
 * Draws a card that switches between the short and the full form of an address with each press.
 * The form is local state, so it starts out short whenever the card is mounted, and the visible
 * text, the hint and the spoken label all follow it.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import { FullAddress } from '../../../ui/components/FullAddress.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

/** A shortened address. A press shows it in full. */
export function AddressCard({ address }: { readonly address: string }) {
  const styles = useStyles(makeStyles);
  // Isn't reset when another address comes in: an open card then shows the new one in full.
  const [isFull, setIsFull] = useState(false);
  // The spoken label contains the whole address in both forms, or "unavailable" if there is none.
  // An open card without an address shows "(no address)" in place of the full form, and can still
  // be pressed to close it.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t(
        isFull
          ? 'Receive address {address}. Tap to shorten.'
          : 'Receive address {address}. Tap to show the full address.',
        { address: address || t('unavailable') },
      )}
      onPress={() => setIsFull(!isFull)}
      style={styles.card}
    >
      {isFull && address !== '' ? (
        <FullAddress address={address} style={styles.full} />
      ) : (
        <Text numberOfLines={1} style={styles.short}>
          {isFull ? t('(no address)') : shortAddr(address, 6, 6)}
        </Text>
      )}
      <Text style={styles.hint}>
        {isFull ? t('tap to shorten') : t('tap for the full address')}
      </Text>
    </Pressable>
  );
}

/**
 * The short form stays on one line, while the full form gets only its color here.
 */
const makeStyles = ({ text, muted, panel, line, rM, space }: ThemeTokens) =>
  StyleSheet.create({
    card: {
      alignItems: 'center',
      gap: space.xs,
      paddingVertical: space.md,
      paddingHorizontal: space.lg,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: line,
      borderRadius: rM,
    },
    short: { ...TYPE.monoBalance, color: text, textAlign: 'center' },
    full: { color: text },
    hint: { ...TYPE.caption, color: muted, textAlign: 'center' },
  });
