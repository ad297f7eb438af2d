/*
 * Draws a highlighted card in which a contact can be renamed, removed or have its npub copied. The
 * typed name lives in local state until the user confirms it, so cancelling changes nothing in the
 * contacts. Renaming and removing follow one path: change the contacts, close the card through
 * `onClose`, then show a toast.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import { toast } from '../../../ui/toast.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { type Contact, removeContact, renameContact } from '../../contacts.ts';
import { copyNpub } from '../copy-npub.ts';
import { PersonTexts } from '../PersonTexts.tsx';

type Props = {
  readonly contact: Contact;
  /**
   * Worked out by the list, like `hint`, so the card has the same heading as the row it replaces.
   * It doesn't follow the text being typed.
   */
  readonly title: string;
  readonly hint: string;
  readonly onClose: () => void;
};

/** Replaces the row of a contact while the user edits it. */
export function ContactEditCard({ contact, title, hint, onClose }: Props) {
  const styles = useStyles(makeStyles);
  // Read once when the card appears. A contact without a name starts with an empty field.
  const [name, setName] = useState(contact.name ?? '');

  function rename(): void {
    renameContact(contact.pubkey, name);
    onClose();
    toast(t('Contact saved'), 'ok');
  }

  // Takes effect at once, without asking the user to confirm.
  function remove(): void {
    removeContact(contact.pubkey);
    onClose();
    toast(t('Contact removed'), 'ok');
  }

  return (
    <View style={styles.card}>
      <PersonTexts title={title} hint={hint} />
      <TextField
        autoFocus
        value={name}
        onChange={setName}
        placeholder={t('Contact name (optional)')}
        autoCapitalize="words"
        onSubmitEditing={rename}
      />
      <GoldButton title={t('Rename')} onPress={rename} />
      <View style={styles.actions}>
        <TextButton title={t('Copy the npub')} onPress={() => void copyNpub(contact.pubkey)} />
        <TextButton title={t('Remove contact')} onPress={remove} style={styles.danger} />
        <TextButton title={t('Cancel')} onPress={onClose} />
      </View>
    </View>
  );
}

/**
 * The negative margin of `actions` cancels the padding of the card, so the row of text buttons
 * spans the card's full width.
 */
const makeStyles = ({ red, goldDim, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { gap: space.md, padding: space.md, backgroundColor: goldDim },
    actions: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'space-between',
      marginHorizontal: -space.md,
    },
    danger: { color: red },
  });
