import { useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { Pencil } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import { LabelEditModal } from './LabelEditModal.tsx';

/** The wallet's label, and the way to another one. */
export function LabelRow({ entry }: { readonly entry: WalletEntry }) {
  const styles = useStyles(makeStyles);
  const [isEditing, setIsEditing] = useState(false);
  const { label } = entry;
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={
          label ? t('Wallet label {label}. Tap to edit.', { label }) : t('Add a wallet label')
        }
        onPress={() => setIsEditing(true)}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <Text style={styles.caption}>{t('Label')}</Text>
        <Text numberOfLines={1} style={[styles.label, !label && styles.missing]}>
          {label || t('Add label')}
        </Text>
        <Pencil size={15} />
      </Pressable>
      {isEditing && <LabelEditModal entry={entry} onClose={() => setIsEditing(false)} />}
    </>
  );
}

const makeStyles = ({ text, muted, panel, goldDim, line, r, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 48,
      paddingHorizontal: space.md,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: line,
      borderRadius: r,
    },
    pressed: { backgroundColor: goldDim },
    caption: { ...TYPE.secondary, color: muted },
    label: { ...TYPE.body, color: text, flex: 1, minWidth: 0, textAlign: 'right' },
    missing: { color: muted },
  });
