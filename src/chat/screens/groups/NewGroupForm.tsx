/*
 * Collects a name and members for a new group and creates it on this device. Members come in two
 * ways, by a looked-up text or by a press on a suggested contact or handle, and both end in the
 * same add function, which keeps the list free of duplicates and within the limit. The user's own
 * key is never in that list; createGroup receives it separately. After a successful creation the
 * form hands the group's conversation key to onCreated and does nothing more itself.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { randomHexFrom } from '../../../core/claims.ts';
import { trngBytes } from '../../../core/nostr/chat-signer.ts';
import { NIP05_DOMAIN, nip05Directory } from '../../../core/nostr/nip05.ts';
import { t } from '../../../i18n/translate.ts';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import { toast } from '../../../ui/toast.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { type ConversationKey, groupKey } from '../../chat-state.ts';
import { contactDisplayName, sortedContacts } from '../../contacts.ts';
import { createGroup, MAX_GROUP_MEMBERS, newGroupId } from '../../groups.ts';
import type { Names } from '../../names.ts';
import { findPeer } from '../../peer.ts';
import { OpenField, peerPlaceholder } from '../OpenField.tsx';
import { matchContacts, matchHandles } from './member-candidates.ts';

type Props = {
  /**
   * While this is null the create button is disabled and create returns at once, but members can
   * already be chosen.
   */
  readonly ownKey: string | null;
  readonly shortPub: Names['shortPub'];
  readonly onCreated: (key: ConversationKey) => void;
};

export function NewGroupForm({ ownKey, shortPub, onCreated }: Props) {
  const styles = useStyles(makeStyles);
  const [name, setName] = useState('');
  const [typed, setTyped] = useState('');
  // Public keys in the order they were chosen, without the user's own.
  const [members, setMembers] = useState<readonly string[]>([]);
  /** Keeps a double press from creating two groups. */
  const isCreating = useRef(false);
  // Keys that must not be suggested again: the chosen members and the user himself.
  const taken = ownKey ? [...members, ownKey] : members;

  // The user may choose other members while a handle is looked up.
  const add = (pubkey: string) =>
    setMembers((now) => {
      // Checked against the latest list and not the one from the render, since a lookup may finish
      // after other members were added or removed.
      const isIn = pubkey === ownKey || now.includes(pubkey);
      // The minus one keeps a place for the user, who counts as a member but isn't in this list:
      // with a limit of 10, the list would stop at 9. Returning the same array leaves the state
      // unchanged.
      return isIn || now.length >= MAX_GROUP_MEMBERS - 1 ? now : [...now, pubkey];
    });

  // Looks up a key or handle and adds its owner. False means that the lookup failed and the error
  // was shown; true means that a person was found, also if he was in the list already.
  async function find(text: string): Promise<boolean> {
    const peer = await findPeer(text);
    if ('error' in peer) toast(t(peer.error), 'error');
    else add(peer.pubkey);
    return !('error' in peer);
  }

  async function create(): Promise<void> {
    if (!ownKey || isCreating.current) return;
    // Set before the first await, so a second press during the random draw already stops above. A
    // ref changes at once, while state would only change with the next render.
    isCreating.current = true;
    // A failed draw becomes null and passes through both following steps, so no group is made
    // without random data.
    const random = await randomHexFrom(trngBytes, 8).catch(() => null);
    const id = random && newGroupId(random.slice(1), ownKey);
    const group = id && createGroup(id, name, members, ownKey);
    // The flag stays set here, so this form can't create a second group while its owner is still
    // replacing it.
    if (group) return onCreated(groupKey(group.id));
    // Only a failed attempt opens the button for another try.
    isCreating.current = false;
    if (id) toast(t('Could not create the group.'), 'error');
  }

  // Contacts come before handles from the directory. The same person can appear in both parts,
  // which is why the list key below joins the public key with the hint. With nothing typed every
  // entry matches, so the first few of each part are offered.
  const candidates = [
    ...matchContacts(sortedContacts(), typed, taken).map((contact) => ({
      pubkey: contact.pubkey,
      label: contactDisplayName(contact),
      hint: t('contact'),
    })),
    ...matchHandles(nip05Directory(), typed, taken).map(({ handle, pubkey }) => ({
      pubkey,
      label: handle,
      hint: `@${NIP05_DOMAIN}`,
    })),
  ];
  return (
    <GlassCard style={styles.card}>
      <TextField
        // On a small screen the form opens below the edge. The focus scrolls it into view.
        autoFocus
        value={name}
        onChange={setName}
        placeholder={t('Group name')}
        autoCapitalize="sentences"
        maxLength={64}
      />
      {members.length > 0 && (
        <View style={styles.chips}>
          {members.map((pubkey) => (
            <MemberChip
              key={pubkey}
              label={shortPub(pubkey)}
              onPress={() => setMembers(members.filter((member) => member !== pubkey))}
            />
          ))}
        </View>
      )}
      <OpenField
        value={typed}
        onChange={setTyped}
        placeholder={peerPlaceholder()}
        actionLabel={t('Add member')}
        onOpen={find}
      />
      {candidates.map(({ pubkey, label, hint }) => (
        <Pressable
          key={`${pubkey} ${hint}`}
          accessibilityRole="button"
          onPress={() => {
            add(pubkey);
            // Without this the typed letters would stay and keep narrowing the suggestions for the
            // next member.
            setTyped('');
          }}
          style={({ pressed }) => [styles.candidate, pressed && styles.pressed]}
        >
          <Text numberOfLines={1} style={styles.label}>
            {label}
          </Text>
          <Text style={styles.hint}>{hint}</Text>
        </Pressable>
      ))}
      <GoldButton
        title={t('Create group')}
        disabled={!ownKey || !name.trim() || members.length === 0}
        onPress={create}
      />
      <Text style={styles.hint}>
        {t('Up to {count} people. The group reaches everyone with your first message.', {
          count: MAX_GROUP_MEMBERS,
        })}
      </Text>
    </GlassCard>
  );
}

/** A chosen member. A press removes it from the list. */
function MemberChip({ label, onPress }: { readonly label: string; readonly onPress: () => void }) {
  const styles = useStyles(makeStyles);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={styles.chip}
    >
      <Text numberOfLines={1} style={styles.chipText}>
        {label}
      </Text>
      <Text style={styles.chipText}>×</Text>
    </Pressable>
  );
}

const makeStyles = ({ text, muted, goldText, goldDim, lineGold, pill, rS, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { gap: space.md, padding: space.md, marginTop: space.md },
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    chip: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.xs,
      maxWidth: '100%',
      minHeight: 36,
      paddingHorizontal: space.md,
      backgroundColor: goldDim,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: pill,
    },
    chipText: { ...TYPE.secondary, flexShrink: 1, color: goldText },
    candidate: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      minHeight: 44,
      paddingHorizontal: space.sm,
      borderRadius: rS,
    },
    pressed: { backgroundColor: goldDim },
    label: { ...TYPE.body, flexShrink: 1, color: text },
    hint: { ...TYPE.secondary, color: muted },
  });
