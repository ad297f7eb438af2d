/*
 * Lets the user edit the Lightning address stored in his profile and saves it through the social
 * engine. The field starts with the address from the store, and from then on the text lives in
 * local state until Save is pressed. An accepted save shows a toast and calls `onDone`; a failed
 * one leaves the form open with the text in it.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { nip05For } from '../../../core/nostr/nip05.ts';
import { t } from '../../../i18n/translate.ts';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { toast } from '../../../ui/toast.tsx';
import { socialEngine } from '../../engine/social-engine.ts';
import { getSocialState } from '../../social-store.ts';
import { tellFailure } from '../react.ts';
import { isLightningAddress, MAX_LIGHTNING_ADDRESS } from './lightning-address.ts';

type Props = { readonly onDone: () => void };

/** Edits the Lightning address in the user's profile. An empty text removes it. */
export function LightningAddressForm({ onDone }: Props) {
  // The initializer runs only at the first render, so a profile that arrives later doesn't
  // overwrite what is being typed.
  const [address, setAddress] = useState(() => {
    const { profiles, owner } = getSocialState();
    return profiles.get(owner ?? '')?.lud16 ?? '';
  });
  const [isBusy, setIsBusy] = useState(false);

  async function save(): Promise<void> {
    setIsBusy(true);
    const nip05 = nip05For(getSocialState().owner ?? '') ?? undefined;
    const result = await socialEngine.changeProfile({ nip05, lud16: address });
    setIsBusy(false);
    tellFailure(result);
    // `tellFailure` has already shown a message for these two results. Others, such as 'offline',
    // count as saved and close the form.
    if (result === 'error' || result === 'unknown') return;
    toast(address ? t('Lightning address saved.') : t('Lightning address removed.'), 'ok');
    onDone();
  }

  return (
    <View style={{ gap: 8 }}>
      <TextField
        autoFocus
        value={address}
        onChange={(text) => setAddress(text.trim())}
        placeholder="you@wallet.example"
        accessibilityLabel={t('Lightning address')}
        inputMode="email"
        maxLength={MAX_LIGHTNING_ADDRESS}
      />
      <GoldButton
        title={t('Save')}
        disabled={isBusy || !isLightningAddress(address)}
        onPress={save}
      />
    </View>
  );
}
