import { type Dispatch, type SetStateAction, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NIP05_DOMAIN } from '../../core/nostr/nip05.ts';
import { t } from '../../i18n/translate.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { TextField } from '../../ui/components/TextField.tsx';

type Props = {
  readonly value: string;
  readonly onChange: Dispatch<SetStateAction<string>>;
  readonly placeholder: string;
  /** Tells screen readers what the button does. Its visible text is only "Open". */
  readonly actionLabel: string;
  readonly autoFocus?: boolean;
  /** Returns true if the text was accepted. The field is then cleared. */
  readonly onOpen: (text: string) => Promise<boolean> | boolean;
};

/** A text field for a key, a handle or a code, with its button "Open". */
export function OpenField(props: Props) {
  const { value, onChange, placeholder, actionLabel, autoFocus = false, onOpen } = props;
  const [isBusy, setIsBusy] = useState(false);

  async function open(): Promise<void> {
    if (isBusy) return;
    setIsBusy(true);
    const isUsed = await onOpen(value);
    setIsBusy(false);
    // The user may have typed the next text by now.
    if (isUsed) onChange((now) => (now === value ? '' : now));
  }

  return (
    <View style={styles.row}>
      <TextField
        mono
        autoFocus={autoFocus}
        value={value}
        onChange={onChange}
        placeholder={placeholder}
        onSubmitEditing={open}
        style={styles.field}
      />
      <BorderedButton
        title={t('Open')}
        accessibilityLabel={actionLabel}
        disabled={isBusy}
        onPress={open}
      />
    </View>
  );
}

/** The placeholder that says how a person can be entered. */
export const peerPlaceholder = (): string =>
  NIP05_DOMAIN ? t('handle@{domain} or npub', { domain: NIP05_DOMAIN }) : t('npub or public key');

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  field: { flex: 1 },
});
