import { useState } from 'react';
import { Image, ScrollView, StyleSheet } from 'react-native';
import logoDark from '../../assets/images/dadu-logo-dark.png';
import logoLight from '../../assets/images/dadu-logo-light.png';
import { vaultLock } from '../../platform/vault-lock.ts';
import { type SessionToken, walletCore } from '../../platform/wallet-core.ts';
import { useStyles, useTheme } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { AccountSection } from './AccountSection.tsx';
import { AppearanceSection } from './AppearanceSection.tsx';
import { AddDevice } from './add-device/AddDevice.tsx';
import { createHandoff } from './add-device/handoff.ts';
import { IdentityCard } from './IdentityCard.tsx';
import { SecurityButton } from './SecurityButton.tsx';
import { VersionLabel } from './VersionLabel.tsx';

type Props = {
  readonly sessionToken: SessionToken;
  /** Of the account on the accounts site; null when nobody is signed in. */
  readonly ssoEmail: string | null;
  readonly avatarKey: string | null;
  readonly versionLabel: string;
  readonly onLock: () => void;
  readonly onSecurity: () => void;
  readonly onSignIn: () => void;
  readonly onSsoLogout: () => void;
};

/** The user's identity, account and settings, a section each. */
export function ProfileTab({
  sessionToken,
  avatarKey,
  versionLabel,
  onSecurity,
  ...account
}: Props) {
  const styles = useStyles(makeStyles);
  const { scheme } = useTheme();
  const [handoff] = useState(() =>
    createHandoff({ core: walletCore, lock: vaultLock, onErased: account.onLock }),
  );
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <Image
          source={{ uri: scheme === 'dark' ? logoDark : logoLight }}
          resizeMode="contain"
          accessibilityLabel="Dadu App"
          style={styles.logo}
        />
        <IdentityCard
          ssoEmail={account.ssoEmail}
          avatarKey={avatarKey}
          onAddDevice={handoff.startAddDevice}
        />
        <AccountSection {...account} />
        <SecurityButton onPress={onSecurity} />
        <AppearanceSection />
        <VersionLabel text={versionLabel} />
      </ScrollView>
      <AddDevice handoff={handoff} sessionToken={sessionToken} />
    </>
  );
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    content: {
      alignSelf: 'center',
      width: '100%',
      maxWidth: 560,
      padding: space.gutter,
      paddingBottom: 40,
    },
    logo: { alignSelf: 'center', width: 224, height: 52, marginBottom: space.lg },
  });
