/*
 * Renders the account part of the profile screen, with the email address deciding between the
 * signed-in and signed-out forms. The component holds no account state: it shows what its props
 * say and hands each press to a callback, so a change appears only when the parent passes new
 * props. The row that locks the wallet doesn't depend on the sign-in.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { settings } from '../../settings.ts';
import { AvatarImage } from '../../ui/components/AvatarImage.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { ProfileRow } from '../../ui/components/ProfileRow.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { Lock } from '../../ui/icons/icons.tsx';
import { useStyles, useTheme } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { avatarUrl } from './avatar-url.ts';

/** A link to a website of the app's maker. */
export type AppLink = { readonly host: string; readonly open: () => void };

type Props = {
  /**
   * Null means signed out: the account, profile and logout rows are left out, and the sign-in
   * button appears if an accounts origin is set.
   */
  readonly ssoEmail: string | null;
  /**
   * Has an effect only while there is an email address, because the avatar is part of the account
   * row.
   */
  readonly avatarKey: string | null;
  readonly onLock: () => void;
  readonly onSignIn: () => void;
  readonly onSsoLogout: () => void;
  /** The link to the account's own page. */
  readonly profile: AppLink | null;
};

/** The user's account on the accounts site, with buttons to sign in and out. */
export function AccountSection({ ssoEmail, avatarKey, profile, ...actions }: Props) {
  const { onLock, onSignIn, onSsoLogout } = actions;
  const styles = useStyles(makeStyles);
  return (
    <>
      {ssoEmail ? (
        <Text style={styles.signedIn}>{t('Signed in as {email}', { email: ssoEmail })}</Text>
      ) : (
        settings.accountsOrigin && (
          <GoldButton title={t('Login to Dadr Ovadodi')} onPress={onSignIn} style={styles.signIn} />
        )
      )}
      <SectionLabel>{t('Account')}</SectionLabel>
      <GroupedList>
        {ssoEmail && <AccountRow email={ssoEmail} avatarKey={avatarKey} />}
        {ssoEmail && profile && (
          <ProfileRow
            title={t('Open Profile')}
            accessibilityLabel={t('Open your profile')}
            value={profile.host}
            onPress={profile.open}
          />
        )}
        <ProfileRow title={t('Lock wallet')} icon={<Lock size={18} />} onPress={onLock} />
        {ssoEmail && (
          <ProfileRow
            isRed
            title={t('Logout')}
            accessibilityLabel={t('Logout of your Dadr Ovadodi')}
            onPress={onSsoLogout}
          />
        )}
      </GroupedList>
    </>
  );
}

/**
 * Rendered only with an email address, whereas the key may still be null; `avatarUrl` receives it
 * in either case.
 */
function AccountRow({ email, avatarKey }: { readonly email: string; avatarKey: string | null }) {
  const styles = useStyles(makeStyles);
  // The avatar's address is derived from the colour scheme as well as the key, so it is computed
  // again when the theme changes.
  const { scheme } = useTheme();
  return (
    <View style={styles.account}>
      <AvatarImage url={avatarUrl(avatarKey, scheme)} size={40} />
      <View style={styles.names}>
        <Text numberOfLines={1} style={styles.email}>
          {email}
        </Text>
        <Text style={styles.caption}>{t('Dadr Ovadodi · logs you in across Reviv apps')}</Text>
      </View>
    </View>
  );
}

/**
 * Shared by both components. `flex: 1` gives the names the width that the avatar leaves, so a long
 * email address is cut to its single line instead of widening the row.
 */
const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    signedIn: { ...TYPE.secondary, marginTop: space.lg, color: muted, textAlign: 'center' },
    signIn: { marginTop: space.lg },
    account: { flexDirection: 'row', alignItems: 'center', gap: space.md, padding: space.lg },
    names: { flex: 1, gap: 2 },
    email: { ...TYPE.bodyEmphasis, color: text },
    caption: { ...TYPE.caption, color: muted },
  });
