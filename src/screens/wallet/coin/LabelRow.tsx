/*
 * Shows a wallet's label in a row that can be pressed, and mounts the edit dialog while a local
 * flag is set. The label isn't copied into state here but read from the entry, so a new one
 * appears once the parent passes an updated entry.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { Pencil } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import { LabelEditModal } from './LabelEditModal.tsx';
import { PanelRow } from './PanelRow.tsx';

/** Shows the wallet's label and opens the dialog for changing it. */
export function LabelRow({ entry }: { readonly entry: WalletEntry }) {
  const styles = useStyles(makeStyles);
  // Unmounting the dialog on close discards its text, so that each opening starts from the entry's
  // current label.
  const [isEditing, setIsEditing] = useState(false);
  // A missing label and an empty one are treated alike, with an invitation to add one in the muted
  // color.
  const { label } = entry;
  return (
    <>
      <PanelRow
        accessibilityLabel={
          label ? t('Wallet label {label}. Tap to edit.', { label }) : t('Add a wallet label')
        }
        onPress={() => setIsEditing(true)}
      >
        <Text style={styles.caption}>{t('Label')}</Text>
        <Text numberOfLines={1} style={[styles.label, !label && styles.missing]}>
          {label || t('Add label')}
        </Text>
        <Pencil size={15} />
      </PanelRow>
      {isEditing && <LabelEditModal entry={entry} onClose={() => setIsEditing(false)} />}
    </>
  );
}

const makeStyles = ({ text, muted }: ThemeTokens) =>
  StyleSheet.create({
    caption: { ...TYPE.secondary, color: muted },
    label: { ...TYPE.body, color: text, flex: 1, minWidth: 0, textAlign: 'right' },
    missing: { color: muted },
  });
