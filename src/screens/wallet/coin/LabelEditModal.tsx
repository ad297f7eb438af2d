/*
 * Lets the user edit a wallet's label in a sheet. The typed text stays in local state until it is
 * saved by the button or from the keyboard, which hands it to renameWallet and closes the sheet.
 * Cancelling closes it and changes nothing.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { FittedSheet } from '../../../ui/components/FittedSheet.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { renameWallet, type WalletEntry } from '../../../wallet/registry.ts';

type Props = { readonly entry: WalletEntry; readonly onClose: () => void };

/**
 * Counted in code points, because the field spreads the text into an array before cutting it.
 * Slicing the string itself could split an emoji's surrogate pair at the limit.
 */
const LONGEST_LABEL = 32;

/** Edits a wallet's label. An empty label removes it. */
export function LabelEditModal({ entry, onClose }: Props) {
  const styles = useStyles(makeStyles);
  // Read only when the dialog is mounted, so a later change of the entry doesn't overwrite what
  // the user types.
  const [label, setLabel] = useState(entry.label ?? '');

  function save(): void {
    // Spaces alone are trimmed to an empty text and become null, while " Rent " is passed on as
    // "Rent".
    renameWallet(entry.id, label.trim() || null);
    onClose();
  }

  return (
    <FittedSheet onClose={onClose}>
      <View style={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('Wallet label')}
        </Text>
        <TextField
          autoFocus
          value={label}
          onChange={(text) => setLabel([...text].slice(0, LONGEST_LABEL).join(''))}
          onSubmitEditing={save}
          placeholder={t('Add label')}
          accessibilityLabel={t('Wallet label')}
        />
        <View style={styles.actions}>
          <BorderedButton title={t('Cancel')} onPress={onClose} style={styles.action} />
          <BorderedButton isPrimary title={t('Save')} onPress={save} style={styles.action} />
        </View>
      </View>
    </FittedSheet>
  );
}

const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { gap: space.lg, padding: space.gutter, paddingTop: space.sm },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
    actions: { flexDirection: 'row', flexWrap: 'wrap', gap: space.md },
    action: { flex: 1 },
  });
