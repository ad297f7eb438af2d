/*
 * Draws a pressable row with the user's own chat key and copies the npub on a press. While there
 * is no key, the same row asks the user to unlock the wallet instead. One string is worked out
 * before drawing and serves both the visible line and the accessibility label, so a screen reader
 * says what is on the screen.
 */
import { StyleSheet, Text, View } from 'react-native';
import { nip05For } from '../../../core/nostr/nip05.ts';
import { t } from '../../../i18n/translate.ts';
import { FieldLabel } from '../../../ui/components/FieldLabel.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { Copy } from '../../../ui/icons/icons.tsx';
import { Identicon } from '../../../ui/identicon/Identicon.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { npubOf } from '../../npub.ts';
import { copyNpub } from '../copy-npub.ts';

type Props = {
  /**
   * Null while no key is available: the picture is then left out and a press does nothing.
   */
  readonly ownKey: string | null;
  /** Draws the row only one line high. */
  readonly isSmall?: boolean;
};

/** The public key at which others can write to the user. */
export function IdentityRow({ ownKey, isSmall = false }: Props) {
  const styles = useStyles(makeStyles);
  // A known handle is preferred to the npub. A press passes on the key itself, not this text, so
  // the row can show a handle and still copy the npub.
  const shown = ownKey ? (nip05For(ownKey) ?? npubOf(ownKey)) : t('Unlock your wallet to chat.');
  return (
    <PressableScale
      dim
      accessibilityRole="button"
      accessibilityLabel={`${t('Copy your chat key')}: ${shown}`}
      onPress={() => ownKey && void copyNpub(ownKey)}
      style={isSmall ? styles.smallRow : styles.row}
    >
      {ownKey && <Identicon pub={ownKey} size={isSmall ? 24 : 42} />}
      <View style={styles.lines}>
        {!isSmall && <FieldLabel>{t('Your chat key')}</FieldLabel>}
        <Text numberOfLines={1} style={styles.key}>
          {shown}
        </Text>
      </View>
      <Copy size={18} />
    </PressableScale>
  );
}

/**
 * `flex: 1` with `minWidth: 0` lets the text column shrink, so a long npub is cut to one line and
 * doesn't push the copy icon out of the row.
 */
const makeStyles = ({ text, gold, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      padding: space.md,
      borderTopWidth: 2,
      borderTopColor: gold,
    },
    smallRow: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      minHeight: 44,
      paddingHorizontal: space.sm,
    },
    lines: { flex: 1, minWidth: 0 },
    key: { ...TYPE.monoBody, color: text },
  });
