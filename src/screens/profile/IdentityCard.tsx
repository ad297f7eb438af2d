import { useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { npubOf } from '../../chat/npub.ts';
import { copyNpub } from '../../chat/screens/copy-npub.ts';
import { nip05For, subscribeNip05 } from '../../core/nostr/nip05.ts';
import { t } from '../../i18n/translate.ts';
import { settings } from '../../settings.ts';
import { AvatarImage } from '../../ui/components/AvatarImage.tsx';
import { HeroCard } from '../../ui/components/HeroCard.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { Copy, QrFrame } from '../../ui/icons/icons.tsx';
import { Identicon } from '../../ui/identicon/Identicon.tsx';
import { useStyles, useTheme } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { avatarUrl } from './avatar-url.ts';

type Props = {
  readonly ssoEmail: string | null;
  readonly avatarKey: string | null;
  /** The user's own Nostr key in hex; null until it is known. */
  readonly npubOwner: string | null;
  readonly onAddDevice: () => void;
};

/** The user's name and key, with a button that adds another phone. */
export function IdentityCard({ ssoEmail, avatarKey, npubOwner, onAddDevice }: Props) {
  const styles = useStyles(makeStyles);
  const { scheme } = useTheme();
  const handle = useSyncExternalStore(subscribeNip05, () => npubOwner && nip05For(npubOwner));
  // A deployment without an accounts site has no sign-in, so "Not signed in" would make no sense.
  const stranger = settings.accountsOrigin === '' ? null : t('Not signed in');
  const name = handle?.replace('@', BREAK_BEFORE_HOST) || ssoEmail?.split('@')[0] || stranger;
  const identicon = npubOwner ? <Identicon pub={npubOwner} size={44} /> : null;
  return (
    <HeroCard>
      <View style={styles.person}>
        <AvatarImage url={avatarUrl(avatarKey, scheme)} size={44} standIn={identicon} />
        <View style={styles.names}>
          {name && (
            <Text numberOfLines={2} style={styles.name}>
              {name}
            </Text>
          )}
          {npubOwner && (
            <Text numberOfLines={1} style={styles.key}>
              {shortenNpub(npubOf(npubOwner))}
            </Text>
          )}
        </View>
        {npubOwner && (
          <PressableScale
            accessibilityRole="button"
            accessibilityLabel={t('Copy the npub')}
            hitSlop={10}
            onPress={() => void copyNpub(npubOwner)}
            style={styles.copy}
          >
            <Copy size={20} />
          </PressableScale>
        )}
      </View>
      <Text style={styles.caption}>{t('Your distributed identity - keys on this device.')}</Text>
      <Text style={styles.caption}>
        {t('Contacts and read state sync privately across your devices.')}
      </Text>
      <PressableScale
        accessibilityRole="button"
        accessibilityLabel={t('Add a device')}
        onPress={onAddDevice}
        style={styles.add}
      >
        <QrFrame size={18} />
        <Text style={styles.addTitle}>{t('Add a device')}</Text>
      </PressableScale>
    </HeroCard>
  );
}

/** A zero-width space lets a long handle break there, instead of before its last letter. */
const BREAK_BEFORE_HOST = '\u200b@';

const shortenNpub = (npub: string): string => `${npub.slice(0, 12)}…${npub.slice(-6)}`;

const makeStyles = ({ text, muted, goldText, goldDim, lineGold, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    // The small gap leaves just enough room for the shortened key on a small phone.
    person: { flexDirection: 'row', alignItems: 'center', gap: space.sm, marginBottom: space.sm },
    names: { flex: 1, gap: 2 },
    name: { ...TYPE.screenTitle, color: text },
    key: { ...TYPE.monoBody, color: muted, fontVariant: ['tabular-nums'] },
    // Compensates for the button's padding, so that the icon ends where the texts do.
    copy: { padding: space.xs, marginRight: -space.xs },
    caption: { ...TYPE.secondary, marginTop: space.xs, color: muted },
    add: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.sm,
      marginTop: space.lg,
      paddingVertical: space.sm,
      paddingHorizontal: space.lg,
      backgroundColor: goldDim,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: pill,
    },
    addTitle: { ...TYPE.bodyEmphasis, flexShrink: 1, color: goldText, textAlign: 'center' },
  });
