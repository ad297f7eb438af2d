/*
 * Keeps the target, value and data of a quoted call behind a toggle, folded at first, and formats
 * them as one selectable block of text.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { shortAddr } from '../../core/format/short-address.ts';
import { t } from '../../i18n/translate.ts';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { QuotedCall } from '../proxy/quoted.ts';

/** The transaction's raw fields, shortened, for experts. */
export function RawCall({ call }: { readonly call: QuotedCall }) {
  const styles = useStyles(makeStyles);
  const [isOpen, setIsOpen] = useState(false);
  // `BigInt` below prints the value in decimal even if it arrives as hex: "0x10" is shown as 16.
  const { to, value, data } = call;
  // A call without data is exactly "0x" and gets a word instead. Longer data is cut to the prefix
  // and 64 hex digits, which are its first 32 bytes.
  const shownData = data === '0x' ? '(none)' : `${data.slice(0, SHOWN_LETTERS)}…`;
  return (
    <View>
      <TextButton
        title={isOpen ? t('Hide raw calldata') : t('Show raw calldata')}
        onPress={() => setIsOpen(!isOpen)}
      />
      {isOpen && (
        <Text selectable style={styles.raw}>
          {`to:    ${shortAddr(to, 10, 10)}\nvalue: ${BigInt(value)}\ndata:  ${shownData}`}
        </Text>
      )}
    </View>
  );
}

const SHOWN_LETTERS = 66;

const makeStyles = ({ muted, panel, r, space }: ThemeTokens) =>
  StyleSheet.create({
    raw: {
      ...TYPE.monoBody,
      color: muted,
      padding: space.md,
      backgroundColor: panel,
      borderRadius: r,
    },
  });
