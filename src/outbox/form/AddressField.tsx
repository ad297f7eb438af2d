import { StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { FieldPill } from './FieldPill.tsx';

export type AddressFieldProps = {
  readonly value: string;
  readonly onChange: (text: string) => void;
  /** Opens the scanner. Without this function there is no scan button. */
  readonly onScan?: () => void;
  readonly label?: string;
  readonly placeholder?: string;
  readonly accessibilityLabel?: string;
  readonly scanLabel?: string;
};

/**
 * The field for the recipient. It shows the whole address, because a forged address may differ only in the
 * middle (address poisoning).
 */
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
        // Removes line breaks, which come from copied text or the return key.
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
