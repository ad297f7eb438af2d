import { useState } from 'react';
import { t } from '../../../i18n/translate.ts';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { socialEngine } from '../../engine/social-engine.ts';
import { useSocial } from '../../social-store.ts';
import { isLightningAddress, MAX_LIGHTNING_ADDRESS } from '../people/lightning-address.ts';
import { tellFailure } from '../react.ts';

type Props = { readonly handle: string; readonly onDone: () => void };

const MAX_NAME = 64;

/**
 * Publishes the user's profile. An existing profile fills the fields and keeps its description and picture.
 */
export function ProfileStep({ handle, onDone }: Props) {
  const known = useSocial(({ profiles, owner }) => profiles.get(owner ?? ''));
  /** Null until the user edits the field. */
  const [typedName, setTypedName] = useState<string | null>(null);
  const [typedAddress, setTypedAddress] = useState<string | null>(null);
  const name = typedName ?? (known?.displayName || known?.name || '');
  const address = typedAddress ?? known?.lud16 ?? '';

  async function publish(): Promise<void> {
    onDone();
    const displayName = typedName?.trim();
    // The published profile may not have arrived yet, so fields that the user hasn't edited are left out.
    const changes = {
      nip05: handle,
      ...(displayName !== undefined && { name: displayName, displayName }),
      ...(typedAddress !== null && { lud16: typedAddress }),
    };
    tellFailure(await socialEngine.changeProfile(changes));
  }

  return (
    <>
      <TextField
        value={name}
        onChange={setTypedName}
        placeholder={t('Display name')}
        autoCapitalize="words"
        maxLength={MAX_NAME}
      />
      <TextField
        value={address}
        onChange={(text) => setTypedAddress(text.trim())}
        placeholder={t('Lightning address (optional)')}
        inputMode="email"
        maxLength={MAX_LIGHTNING_ADDRESS}
      />
      <GoldButton
        title={t('Continue')}
        disabled={name.trim() === '' || !isLightningAddress(address)}
        onPress={publish}
      />
    </>
  );
}
