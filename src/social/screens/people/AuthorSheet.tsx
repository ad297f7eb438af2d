/*
 * Shows the card of a person with the actions that suit him: the user's own card offers to edit
 * the Lightning address and perhaps to claim a name, another person's card to zap, message or
 * follow. The content comes from the social store, and a profile request on opening can bring it
 * up to date, so the card is drawn at once and fills in later. Zapping, messages, notes and the
 * name are left to the parent through callbacks, while following, copying and the address form are
 * handled here.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { nip05For } from '../../../core/nostr/nip05.ts';
import { t } from '../../../i18n/translate.ts';
import type { ZapTarget } from '../../../lightning/zap/use-zap.ts';
import { settings } from '../../../settings.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { FittedSheet } from '../../../ui/components/FittedSheet.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { TitleBar } from '../../../ui/components/TitleBar.tsx';
import { copyText } from '../../../ui/copy-text.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { socialEngine } from '../../engine/social-engine.ts';
import { useSocial } from '../../social-store.ts';
import { tellFailure } from '../react.ts';
import { profileName, subscribeNames, useAuthorLabel } from './author-label.ts';
import { withoutDirectionMarks } from './direction.ts';
import { LightningAddressForm } from './LightningAddressForm.tsx';
import { PersonPicture } from './PersonPicture.tsx';

type Props = {
  readonly pub: string;
  readonly onClose: () => void;
  /**
   * Called only for another person who has a Lightning address, so the target's lud16 is never
   * empty.
   */
  readonly onZap: (target: ZapTarget) => void;
  readonly onMessage: (pub: string) => void;
  readonly onViewNotes: (pub: string) => void;
  readonly onClaimName: () => void;
};

/** The card of a person, with buttons to follow, zap or message him. */
export function AuthorSheet(props: Props) {
  const { pub, onClose, onZap, onMessage, onViewNotes, onClaimName } = props;
  const styles = useStyles(makeStyles);
  // Undefined as long as no profile is stored, so the fields below are read with care for that.
  const profile = useSocial(({ profiles }) => profiles.get(pub));
  const isOwn = useSocial(({ owner }) => owner === pub);
  const isFollowed = useSocial(({ follows }) => follows.includes(pub));
  const shownName = useAuthorLabel(pub);
  // The label alone doesn't tell whether a person has a name, so profileName is asked. The
  // snapshot is a boolean, so this hook redraws the card only when it flips, not at each change of
  // some name.
  const isNameless = useSyncExternalStore(subscribeNames, () => profileName(pub) === null);
  // While the form is open its button is hidden; onDone brings the button back.
  const [isEditing, setIsEditing] = useState(false);
  const [isBusy, setIsBusy] = useState(false);
  // An effect may return only a cleanup function, so void drops the promise.
  useEffect(() => void socialEngine.askProfile(pub), [pub]);
  // A text of mere spaces becomes empty and hides the section, just like a missing one.
  const about = profile?.about?.trim();
  const lud16 = profile?.lud16;
  // An empty lud16 must count as missing, hence || rather than ??. The nip05 name comes second,
  // and if both are missing the line is left out. Direction marks could make an address read
  // differently from how it is written. This text is for display; the zap button passes on lud16
  // itself.
  const address = withoutDirectionMarks(lud16 || nip05For(pub) || '');

  async function toggleFollow(): Promise<void> {
    // Disables the button until the engine has answered, so a second press can't undo the first
    // one while it is under way. The button's title follows the store, not the press.
    setIsBusy(true);
    tellFailure(await socialEngine.toggleFollow(pub));
    setIsBusy(false);
  }

  // The header and the about text each have their own Contained, because both draw what the person
  // wrote; if one fails, the buttons still work.
  return (
    <FittedSheet onClose={onClose}>
      <TitleBar
        onClose={onClose}
        title={
          <Contained name="author" of={profile}>
            <View style={styles.person}>
              <PersonPicture pub={pub} size={44} />
              <View style={styles.lines}>
                <Text accessibilityRole="header" numberOfLines={1} style={styles.name}>
                  {shownName}
                </Text>
                {address !== '' && (
                  <Text numberOfLines={1} style={styles.address}>
                    {address}
                  </Text>
                )}
              </View>
            </View>
          </Contained>
        }
      />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {!!about && (
          <Contained name="author about" of={about}>
            <Text numberOfLines={12} style={styles.about}>
              {about}
            </Text>
          </Contained>
        )}
        {isEditing && <LightningAddressForm onDone={() => setIsEditing(false)} />}
        <GroupedList>
          <Action
            title={t('Copy public key')}
            accessibilityLabel={t('Copy the npub')}
            onPress={() => void copyText(pub, t('Public key copied'))}
          />
          {!isOwn && lud16 && (
            <Action title={t('Zap')} onPress={() => onZap({ pub, lud16, name: shownName })} />
          )}
          {isOwn && isNameless && settings.accountsOrigin !== '' && (
            <Action title={t('Claim your name')} onPress={onClaimName} />
          )}
          {isOwn && !isEditing && (
            <Action title={t('Edit lightning address')} onPress={() => setIsEditing(true)} />
          )}
          {!isOwn && <Action title={t('Message')} onPress={() => onMessage(pub)} />}
          <Action title={t('View notes')} onPress={() => onViewNotes(pub)} />
          {!isOwn && (
            <Action
              title={isFollowed ? t('Unfollow') : t('Follow')}
              isOn={isFollowed}
              disabled={isBusy}
              onPress={() => void toggleFollow()}
            />
          )}
        </GroupedList>
      </ScrollView>
    </FittedSheet>
  );
}

type ActionProps = {
  readonly title: string;
  readonly accessibilityLabel?: string;
  /**
   * Colours the title green for a state that holds now, as with a person who is followed.
   */
  readonly isOn?: boolean;
  readonly disabled?: boolean;
  readonly onPress: () => void;
};

/**
 * What isn't taken out here, now disabled and onPress, goes to PressableScale as it is. A property
 * added to ActionProps would end up there too.
 */
function Action({ title, accessibilityLabel = title, isOn = false, ...press }: ActionProps) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      {...press}
      dim
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      style={styles.action}
    >
      <Text style={[styles.actionTitle, isOn && styles.on]}>{title}</Text>
    </PressableScale>
  );
}

/**
 * Both the card and its buttons use these styles. The buttons have a minimum height instead of a
 * fixed one, so they can grow with a larger font.
 */
const makeStyles = ({ text, muted, goldText, green, space }: ThemeTokens) =>
  StyleSheet.create({
    person: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      paddingVertical: space.xs,
    },
    lines: { flex: 1, minWidth: 0 },
    name: { ...TYPE.screenTitle, color: text },
    address: { ...TYPE.secondary, color: muted },
    content: { gap: space.md, padding: space.gutter },
    about: { ...TYPE.body, color: text },
    action: { minHeight: 48, justifyContent: 'center', paddingHorizontal: space.md },
    actionTitle: { ...TYPE.bodyEmphasis, color: goldText },
    on: { color: green },
  });
