/*
 * Shows a button first and, after a press, the given text in its place, selectable so that it can
 * be copied.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

/** The original error text of a node, hidden behind a button "Details". */
export function Details({ text }: { readonly text: string }) {
  const styles = useStyles(makeStyles);
  // The state only goes from closed to open: the button is gone after the press, and nothing sets
  // it back. A newly mounted Details starts closed again.
  const [isOpen, setIsOpen] = useState(false);
  if (!isOpen) return <TextButton title={t('Details')} onPress={() => setIsOpen(true)} />;
  return (
    <Text selectable style={styles.text}>
      {text}
    </Text>
  );
}

const makeStyles = ({ muted }: ThemeTokens) =>
  StyleSheet.create({ text: { ...TYPE.monoBody, color: muted } });
