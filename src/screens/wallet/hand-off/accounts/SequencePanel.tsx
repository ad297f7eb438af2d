import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../../i18n/translate.ts';
import { FormErrors } from '../../../../outbox/form/FormErrors.tsx';
import { FieldLabel } from '../../../../ui/components/FieldLabel.tsx';
import { TextField } from '../../../../ui/components/TextField.tsx';
import { useStyles } from '../../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../../ui/tokens.ts';
import { TYPE } from '../../../../ui/typography.ts';
import type { SequenceEntry } from './use-sequence-entry.ts';

/** Asks for the number that a wallet needs for a payment and can't know. */
export function SequencePanel({ entry }: { readonly entry: SequenceEntry }) {
  const styles = useStyles(makeStyles);
  const { note, text, setText, isValid } = entry;
  return (
    <View style={styles.panel}>
      <Text style={styles.title}>{t('Cold wallet - balance unknown')}</Text>
      <Text style={styles.note}>{t(note)}</Text>
      <View>
        <FieldLabel>{t('Account sequence')}</FieldLabel>
        <TextField
          mono
          inputMode="numeric"
          value={text}
          onChange={setText}
          placeholder="0"
          accessibilityLabel={t('Account sequence')}
        />
        <FormErrors
          errors={isValid || text.trim() === '' ? [] : [t('Enter a valid sequence number.')]}
        />
      </View>
    </View>
  );
}

const makeStyles = ({ text, muted, lineGold, r, space }: ThemeTokens) =>
  StyleSheet.create({
    panel: {
      gap: space.md,
      padding: space.lg,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: r,
    },
    title: { ...TYPE.bodyEmphasis, color: text },
    note: { ...TYPE.secondary, color: muted },
  });
