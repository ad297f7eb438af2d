import { StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { FieldPill } from './FieldPill.tsx';

export type AddressFieldProps = {
  readonly value: string;
  readonly onChange: (text: string) => void;
  /** Without it there is nothing to scan with. */
  readonly onScan?: () => void;
  readonly label?: string;
  readonly placeholder?: string;
  readonly accessibilityLabel?: string;
  readonly scanLabel?: string;
};

/** Whom to pay. An address shows whole: its middle is where a forged one differs. */
export function AddressField({
  value,
  onChange,
  onScan,
  label = t('To'),
  placeholder = t('Address or .dadu domain'),
  accessibilityLabel = t('Recipient address'),
  scanLabel = t('Scan address QR code'),
}: AddressFieldProps) {
  return (
    <View>
      <View style={styles.head}>
        <View style={styles.label}>
          <FieldLabel>{label}</FieldLabel>
        </View>
        {onScan && (
          <View style={styles.pill}>
            <FieldPill title={t('Scan')} accessibilityLabel={scanLabel} onPress={onScan} />
          </View>
        )}
      </View>
      <TextField
        mono
        multiline
        value={value}
        // An address has no line breaks: those come with a copied text, or by the return key.
        onChange={(text) => onChange(text.replace(/[\r\n]/g, ''))}
        placeholder={placeholder}
        accessibilityLabel={accessibilityLabel}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  label: { flexShrink: 1 },
  pill: { marginBottom: 6 },
});
