/*
 * Offers two buttons for an address, one to copy it and one to share it. A successful copy sets a
 * flag that changes the first button's text and spoken label, and a timer takes it back.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { writeClipboard } from '../../../platform/clipboard.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { ShareGlyph } from '../../../ui/icons/glyphs.tsx';
import { Copy } from '../../../ui/icons/icons.tsx';
import { shareOrCopy } from '../../../ui/share-or-copy.ts';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';

/**
 * How long the button confirms a copy.
 */
const CONFIRM_MS = 1500;

type Props = {
  readonly address: string;
  /** The title of the copy button. It can be shorter if the address is directly above. */
  readonly copyTitle?: string;
};

export function AddressActions({ address, copyTitle = t('Copy address') }: Props) {
  const styles = useStyles(makeStyles);
  const { onGold } = useT();
  const [isCopied, setIsCopied] = useState(false);

  // Runs when the flag changes, not on each press. A second copy after 1000 ms leaves the flag as
  // it is, so the confirmation still ends 1500 ms after the first.
  useEffect(() => {
    if (!isCopied) return;
    const timer = setTimeout(() => setIsCopied(false), CONFIRM_MS);
    // Also stops the timer when the buttons disappear before it has run out.
    return () => clearTimeout(timer);
  }, [isCopied]);

  // The flag is set only after the clipboard has accepted the text. If writing fails, the button
  // stays as it was, and the empty handler keeps the rejection from going unhandled.
  const copy = () =>
    writeClipboard(address).then(
      () => setIsCopied(true),
      () => {},
    );

  return (
    <View style={styles.row}>
      <BorderedButton
        isPrimary
        title={copyTitle}
        done={isCopied ? t('Copied') : undefined}
        accessibilityLabel={isCopied ? t('Address copied') : t('Copy receive address')}
        icon={<Copy size={16} color={onGold} />}
        onPress={copy}
        style={styles.action}
      />
      <BorderedButton
        title={t('Share')}
        accessibilityLabel={t('Share receive address')}
        icon={<ShareGlyph size={16} />}
        onPress={() => void shareOrCopy(address)}
        style={styles.action}
      />
    </View>
  );
}

/**
 * If the two texts don't fit side by side, the second button moves to the next line.
 */
const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.md },
    // Each button gets the width of its text, and half of the remaining space.
    action: { flexGrow: 1, flexShrink: 1 },
  });
