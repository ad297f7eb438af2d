/*
 * Draws the contents of a decoded invite: picture, name, number of members and a join button. It
 * neither joins nor closes by itself. Both buttons only call back to the owner of the sheet, which
 * drops the invite and, for onJoin, starts the join.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { FittedSheet } from '../../../ui/components/FittedSheet.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { Identicon } from '../../../ui/identicon/Identicon.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { GroupInvite } from '../../group-code.ts';

type Props = {
  readonly invite: GroupInvite;
  readonly onJoin: () => void;
  readonly onClose: () => void;
};

/**
 * Shows the group of a scanned code. Joining tells all members, who may be strangers, so the user presses the
 * button himself.
 */
export function JoinSheet({ invite, onJoin, onClose }: Props) {
  const styles = useStyles(makeStyles);
  // Everything shown comes from the invite, not from the chat's stored groups. An invite with 5
  // keys in members therefore shows a count of 5, even if the group has grown since the code was
  // made.
  const { id, name, members } = invite;
  return (
    <FittedSheet onClose={onClose} closeLabel={t('Cancel')}>
      <View style={styles.content}>
        <Identicon pub={id} size={64} />
        <Text accessibilityRole="header" aria-level={2} numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.hint}>{t('{count} members', { count: members.length })}</Text>
        <GoldButton title={t('Join a group')} onPress={onJoin} style={styles.button} />
      </View>
    </FittedSheet>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { alignItems: 'center', gap: space.sm, padding: space.lg },
    name: { ...TYPE.title, color: text, textAlign: 'center' },
    hint: { ...TYPE.secondary, color: muted },
    button: { alignSelf: 'stretch', marginTop: space.md },
  });
