/*
 * Shows a scrolling page with the form for a new contact, then the contacts by letter, the groups,
 * and the people who are known only from chats. `useNearPeople` supplies these lists already cut
 * to the rows near the visible part, and its scroll handlers make them grow. A press on a row
 * opens the conversation. A long press turns a contact's row into an edit card, or saves a person
 * who isn't a contact yet.
 */
import { Fragment, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { NIP05_DOMAIN, nip05For } from '../../../core/nostr/nip05.ts';
import { t } from '../../../i18n/translate.ts';
import { EmptyState } from '../../../ui/components/EmptyState.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { useKbPad } from '../../../ui/keyboard-hooks.ts';
import { useStyles } from '../../../ui/theme.tsx';
import { toast } from '../../../ui/toast.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { type ConversationKey, groupKey } from '../../chat-state.ts';
import { addContact, type Contact, useContacts } from '../../contacts.ts';
import { canSyncContacts } from '../../engine/app-data-blobs.ts';
import { useNames } from '../../names.ts';
import { shortPubOf } from '../../npub.ts';
import { AddContactForm } from './AddContactForm.tsx';
import { ContactEditCard } from './ContactEditCard.tsx';
import { PersonRow } from './PersonRow.tsx';
import { useNearPeople } from './use-near-people.ts';

/**
 * Receives a public key for a person and `groupKey(id)` for a group. It is handed to the memoized
 * rows as it is, so a parent that passes a new function at each render makes all of them draw
 * again.
 */
type Props = { readonly onOpenChat: (key: ConversationKey) => void };

/** The user's contacts, his groups, and other people with whom he has a conversation. */
export function PeopleScreen({ onOpenChat }: Props) {
  const styles = useStyles(makeStyles);
  const { pad, ref, onLayout } = useKbPad();
  // The lists share one allowance, used up in this order. With room for 12 rows, 10 contacts, 5
  // groups and 3 peers give 10 contacts, 2 groups and no peers. An empty list hides its section,
  // so a section can appear only after scrolling.
  const { runs, groups, peers, scrolling } = useNearPeople();
  // The public key of the contact being edited, or null. As there is one value, a long press on
  // another contact moves the card there.
  const [edited, setEdited] = useState<string | null>(null);
  // The full list, which the check for syncing needs: `runs` may lack contacts further down.
  const contacts = useContacts();
  // Draws the screen again when a handle was looked up.
  useNames();

  // The row gets `onOpenChat` and `setEdited` without wrappers, because new functions would defeat
  // its `memo`. `setEdited` receives the conversation key, which for a person is the public key,
  // so it can be compared with `pubkey`.
  function drawContact(contact: Contact) {
    const { pubkey, name, handle } = contact;
    const title = name ?? shortPubOf(pubkey);
    // A contact with the handle 'adam' but no name shows the short key as its title and 'adam'
    // below. With neither, both lines hold the short key.
    const hint = handle ?? nip05For(pubkey) ?? shortPubOf(pubkey);
    const texts = { title, hint };
    return pubkey === edited ? (
      <ContactEditCard key={pubkey} {...texts} contact={contact} onClose={() => setEdited(null)} />
    ) : (
      <PersonRow
        key={pubkey}
        {...texts}
        pub={pubkey}
        conversation={pubkey}
        onPress={onOpenChat}
        onLongPress={setEdited}
      />
    );
  }

  // Taps are passed on as "handled" so that a button works at the first press while the keyboard
  // is open. A run is keyed by its first contact and not by its letter, since the same letter may
  // head two runs.
  return (
    <View ref={ref} onLayout={onLayout} style={styles.screen}>
      <ScrollView
        {...scrolling}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingBottom: 32 + pad }]}
      >
        <AddContactForm />
        <SectionLabel>{t('Requests')}</SectionLabel>
        <GroupedList>
          <View style={styles.requests}>
            <Text style={styles.requestsTitle}>{t('Requests')}</Text>
            <Text style={styles.hint}>{t('Contact requests are coming soon.')}</Text>
          </View>
        </GroupedList>
        <SectionLabel>{t('Contacts')}</SectionLabel>
        {!canSyncContacts(contacts) && (
          <Text style={styles.notice} accessibilityRole="alert">
            {t(
              'Your contacts take too much room and no longer reach your other phones. Shorten names or remove some.',
            )}
          </Text>
        )}
        {runs.length === 0 ? (
          <EmptyState
            title={t('No contacts yet')}
            hint={
              NIP05_DOMAIN
                ? t('Add someone by their npub or chat handle.')
                : t('Add someone by their npub.')
            }
          />
        ) : (
          <GroupedList inset={60}>
            {runs.map(({ letter, contacts: run }) => (
              <Fragment key={run[0]?.pubkey}>
                <View style={styles.letter}>
                  <Text style={styles.letterText}>{letter}</Text>
                  <View style={styles.rule} />
                </View>
                {run.map(drawContact)}
              </Fragment>
            ))}
          </GroupedList>
        )}
        {groups.length > 0 && (
          <>
            <SectionLabel>{t('Groups')}</SectionLabel>
            <GroupedList inset={60}>
              {groups.map(({ id, name, members }) => (
                <PersonRow
                  key={id}
                  pub={id}
                  title={name}
                  hint={t('{count} members', { count: members.length })}
                  conversation={groupKey(id)}
                  onPress={onOpenChat}
                />
              ))}
            </GroupedList>
          </>
        )}
        {peers.length > 0 && (
          <>
            <SectionLabel>{t('From your chats')}</SectionLabel>
            <GroupedList inset={60}>
              {peers.map((pubkey) => (
                <PersonRow
                  key={pubkey}
                  pub={pubkey}
                  title={nip05For(pubkey) ?? shortPubOf(pubkey)}
                  hint={shortPubOf(pubkey)}
                  conversation={pubkey}
                  onPress={onOpenChat}
                  onLongPress={save}
                />
              ))}
            </GroupedList>
            <Text style={styles.hint}>{t('Long-press to save someone to your contacts.')}</Text>
          </>
        )}
      </ScrollView>
    </View>
  );
}

/**
 * Declared outside the component so that it stays the same function between renders, as
 * `PersonRow` requires. The person is saved without a name and then moves from the chat list to
 * the contacts.
 */
function save(pubkey: string): void {
  if (addContact(pubkey)) toast(t('Contact saved'), 'ok');
}

const makeStyles = ({ text, muted, goldText, line, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1 },
    content: { padding: space.gutter, paddingTop: space.sm },
    requests: { padding: space.md },
    requestsTitle: { ...TYPE.title, color: text },
    hint: { ...TYPE.secondary, color: muted, marginTop: space.xs },
    notice: { ...TYPE.secondary, color: muted, marginBottom: space.md },
    letter: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      paddingHorizontal: space.md,
      paddingTop: space.sm,
    },
    letterText: { ...TYPE.microCaps, color: goldText },
    rule: { flex: 1, height: 1, backgroundColor: line },
  });
