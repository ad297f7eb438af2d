/*
 * Shows a group's members and an entry for the invite code, and lets the creator rename the group
 * and add people. Whether the settings appear depends on comparing the user's own key with the
 * group's creator. A new name goes straight to the group store with each change of the text, while
 * a new member is handed to the caller, who decides whether the text is accepted. Only the typed
 * texts and the open invite sheet are state of this component; the members come from the group
 * passed in.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { FieldLabel } from '../../../ui/components/FieldLabel.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { ChevronRight } from '../../../ui/icons/icons.tsx';
import { Identicon } from '../../../ui/identicon/Identicon.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { ChatGroup } from '../../chat-state.ts';
import { MAX_GROUP_MEMBERS, renameGroup } from '../../groups.ts';
import { OpenField, peerPlaceholder } from '../OpenField.tsx';
import { nameOf, type Speakers } from '../thread/bubble-texts.ts';
import { InviteSheet } from './InviteSheet.tsx';

type Props = {
  /**
   * The member keys also serve as React keys in the list, so each may occur only once.
   */
  readonly group: ChatGroup;
  /**
   * Supplies the names for the member rows and, as ownKey, the user's own key.
   */
  readonly speakers: Speakers;
  /** Returns true if the person was added. */
  readonly onAddMember: (text: string) => Promise<boolean>;
};

/** The members of a group, the settings that only its creator may change, and the invitation. */
export function GroupInfo({ group, speakers, onAddMember }: Props) {
  const styles = useStyles(makeStyles);
  // The typed name is kept apart from the saved one, which is trimmed: otherwise no space could be typed.
  const [name, setName] = useState(group.name);
  // The text lives here because OpenField is controlled. OpenField clears it once onAddMember has
  // returned true, unless the user has changed it meanwhile; a rejected text stays for correction.
  const [newMember, setNewMember] = useState('');
  // The sheet is mounted only while this is true, so it starts afresh each time it is opened.
  const [isInviting, setIsInviting] = useState(false);
  const { id, members, creator } = group;
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      style={styles.card}
      contentContainerStyle={styles.content}
    >
      <FieldLabel>{t('Members')}</FieldLabel>
      {members.map((member) => (
        <Contained key={member} name="member" of={member}>
          <Member member={member} speakers={speakers} isCreator={member === creator} />
        </Contained>
      ))}
      {speakers.ownKey === creator && (
        <>
          <TextField
            value={name}
            onChange={(next) => {
              // The field keeps exactly what was typed, such as "Book " with its trailing space,
              // while the store gets the same text and trims it. If the field showed the stored
              // name, that space would vanish before the next word.
              setName(next);
              // There is no save button: each change is stored at once, so leaving the screen
              // loses nothing.
              renameGroup(id, next);
            }}
            placeholder={t('Group name')}
            autoCapitalize="sentences"
            maxLength={64}
          />
          <Text style={styles.hint}>{t('Renames reach everyone with your next message.')}</Text>
          {members.length < MAX_GROUP_MEMBERS && (
            <>
              <OpenField
                value={newMember}
                onChange={setNewMember}
                placeholder={peerPlaceholder()}
                actionLabel={t('Add member')}
                onOpen={onAddMember}
              />
              <Text style={styles.hint}>{t('Members reach everyone with your next message.')}</Text>
            </>
          )}
        </>
      )}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('Invite code')}
        onPress={() => setIsInviting(true)}
        style={styles.invite}
      >
        <Text style={styles.name}>{t('Invite code')}</Text>
        <ChevronRight size={18} />
      </Pressable>
      {isInviting && <InviteSheet group={group} onClose={() => setIsInviting(false)} />}
    </ScrollView>
  );
}

type MemberProps = {
  readonly member: string;
  readonly speakers: Speakers;
  /**
   * The caller compares the keys, so that a row needs to know nothing about the group.
   */
  readonly isCreator: boolean;
};

/**
 * The row fetches the styles itself, from the same makeStyles as the whole panel. A change of
 * "name" or "hint" there thus affects the rows as well as the invite entry and the explanations.
 */
function Member({ member, speakers, isCreator }: MemberProps) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.member}>
      <Identicon pub={member} size={24} />
      <Text numberOfLines={1} style={styles.name}>
        {nameOf(member, speakers)}
      </Text>
      {isCreator && <Text style={styles.hint}>· {t('creator')}</Text>}
    </View>
  );
}

/**
 * A ScrollView grows by default; flexGrow 0 keeps the panel as tall as its content, so that it
 * doesn't take the free space below. The names may shrink, so a long one is cut off in its single
 * line instead of pushing the creator mark out of the row.
 */
const makeStyles = ({ text, muted, bg, line, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { flexGrow: 0, backgroundColor: bg, borderBottomWidth: 1, borderBottomColor: line },
    content: { gap: space.sm, padding: space.lg },
    member: { flexDirection: 'row', alignItems: 'center', gap: space.sm, minHeight: 32 },
    name: { ...TYPE.body, flexShrink: 1, color: text },
    hint: { ...TYPE.secondary, color: muted },
    invite: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
    },
  });
