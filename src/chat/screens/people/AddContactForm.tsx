/*
 * Draws a form for a key or handle and an optional name, and stores the contact that they
 * describe. The button and the submit key of both fields run the same `save`, which first resolves
 * the typed text to a public key and only then writes to the contacts. A toast reports the
 * outcome.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NIP05_DOMAIN } from '../../../core/nostr/nip05.ts';
import { t } from '../../../i18n/translate.ts';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { TabPeople } from '../../../ui/icons/icons.tsx';
import { toast } from '../../../ui/toast.tsx';
import { addContact } from '../../contacts.ts';
import { findPeer } from '../../peer.ts';

/** Saves a contact by key, npub or handle. */
export function AddContactForm() {
  const [key, setKey] = useState('');
  const [name, setName] = useState('');
  const [isBusy, setIsBusy] = useState(false);

  async function save(): Promise<void> {
    // The disabled button alone isn't enough: the submit key of a text field calls `save` too, and
    // could start a second lookup during the first.
    if (isBusy) return;
    setIsBusy(true);
    const peer = await findPeer(key);
    setIsBusy(false);
    // A failed lookup arrives as a value with an `error` text, not as an exception. Returning here
    // keeps both fields filled, so the user can correct a typing mistake.
    if ('error' in peer) return toast(t(peer.error), 'error');
    addContact(peer.pubkey, name, peer.handle);
    setKey('');
    setName('');
    toast(t('Contact saved'), 'ok');
  }

  return (
    <GlassCard style={styles.card}>
      <View style={styles.fields}>
        <TextField
          value={key}
          onChange={setKey}
          placeholder={
            NIP05_DOMAIN
              ? t('npub, handle@{domain} or public key', { domain: NIP05_DOMAIN })
              : t('npub or public key')
          }
          right={<TabPeople size={20} />}
          onSubmitEditing={save}
        />
        <TextField
          value={name}
          onChange={setName}
          placeholder={t('Contact name (optional)')}
          autoCapitalize="words"
          onSubmitEditing={save}
        />
      </View>
      <GoldButton title={t('Save contact')} disabled={isBusy} onPress={save} />
    </GlassCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 12 },
  fields: { gap: 8 },
});
