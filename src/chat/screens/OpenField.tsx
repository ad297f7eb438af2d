import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NIP05_DOMAIN } from '../../core/nostr/nip05.ts';
import { t } from '../../i18n/translate.ts';
import { ActionButton } from '../../ui/components/ActionButton.tsx';
import { TextField } from '../../ui/components/TextField.tsx';

type Props = {
  readonly placeholder: string;
  /** What the button does; it only reads "Open". */
  readonly actionLabel: string;
  readonly autoFocus?: boolean;
  /** True when the text was used: the field is empty then. */
  readonly onOpen: (text: string) => Promise<boolean> | boolean;
  readonly onChange?: (text: string) => void;
};

/** A field for a key, a handle or a code, with the button that takes it. */
export function OpenField({
  placeholder,
  actionLabel,
  autoFocus = false,
  onOpen,
  onChange,
}: Props) {
  const [text, setText] = useState('');
  const [isBusy, setIsBusy] = useState(false);

  function change(next: string): void {
    setText(next);
    onChange?.(next);
  }

  async function open(): Promise<void> {
    if (isBusy) return;
    setIsBusy(true);
    const isUsed = await onOpen(text);
    setIsBusy(false);
    if (isUsed) change('');
  }

  return (
    <View style={styles.row}>
      <TextField
        mono
        autoFocus={autoFocus}
        value={text}
        onChange={change}
        placeholder={placeholder}
        onSubmitEditing={open}
        style={styles.field}
      />
      <ActionButton
        title={t('Open')}
        accessibilityLabel={actionLabel}
        disabled={isBusy}
        onPress={open}
      />
    </View>
  );
}

/** Which texts name a person. */
export const peerPlaceholder = (): string =>
  NIP05_DOMAIN ? t('handle@{domain} or npub', { domain: NIP05_DOMAIN }) : t('npub or public key');

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  field: { flex: 1 },
});
