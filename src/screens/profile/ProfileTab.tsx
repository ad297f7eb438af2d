import { useState } from 'react';
import { Image, ScrollView, StyleSheet } from 'react-native';
import logoDark from '../../assets/images/dadu-logo-dark.png';
import logoLight from '../../assets/images/dadu-logo-light.png';
import { type AppRecord, appByKey } from '../../core/catalogue/apps.ts';
import { vaultLock } from '../../platform/vault-lock.ts';
import { type SessionToken, walletCore } from '../../platform/wallet-core.ts';
import { hostOf } from '../../platform/web-view/hosts.ts';
import { settings } from '../../settings.ts';
import { useStyles, useTheme } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { AccountSection, type AppLink } from './AccountSection.tsx';
import { AdvancedSection } from './AdvancedSection.tsx';
import { AppearanceSection } from './AppearanceSection.tsx';
import { AddDevice } from './add-device/AddDevice.tsx';
import { createHandoff } from './add-device/handoff.ts';
import { IdentityCard } from './IdentityCard.tsx';
import { PayAccountSection } from './pay/PayAccountSection.tsx';
import { WalletsOnPay } from './pay/WalletsOnPay.tsx';
import { SecurityButton } from './SecurityButton.tsx';
import { VersionLabel } from './VersionLabel.tsx';

type Props = {
  readonly sessionToken: SessionToken;
  /** Of the account on the accounts site; null when nobody is signed in. */
  readonly ssoEmail: string | null;
  readonly avatarKey: string | null;
  /** The user's EVM address. */
  readonly address: string;
  readonly versionLabel: string;
  readonly onLock: () => void;
  readonly onSecurity: () => void;
  readonly onSignIn: () => void;
  readonly onSsoLogout: () => void;
  readonly onPayTransactions: () => void;
  /** Null where this deployment has none. */
  readonly onEtransfers: (() => void) | null;
  readonly onOpenApp: (app: AppRecord) => void;
  /** Whether `onOpenApp` leads anywhere. */
  readonly canOpen: (app: AppRecord) => boolean;
};

/** The user's identity, account and settings, a section each. */
export function ProfileTab({
  sessionToken,
  avatarKey,
  address,
  versionLabel,
  onSecurity,
  onPayTransactions,
  onEtransfers,
  onOpenApp,
  canOpen,
  ...account
}: Props) {
  const styles = useStyles(makeStyles);
  const { scheme } = useTheme();
  const { ssoEmail, onSignIn } = account;
  /** The way to one of the maker's pages, if it is there. */
  function wayTo(key: string): AppLink | null {
    const app = appByKey(key);
    return app && canOpen(app) ? { host: hostOf(app.url), open: () => onOpenApp(app) } : null;
  }
  const hasPay = settings.payOrigin !== '' && ssoEmail;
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
          ssoEmail={ssoEmail}
          avatarKey={avatarKey}
          onAddDevice={handoff.startAddDevice}
        />
        <AccountSection {...account} profile={wayTo('portal-profile')} />
        <SecurityButton onPress={onSecurity} />
        <AppearanceSection />
        <AdvancedSection sessionToken={sessionToken} />
        {hasPay && (
          <>
            <PayAccountSection
              address={address}
              email={hasPay}
              onSignIn={onSignIn}
              onPayTransactions={onPayTransactions}
              onEtransfers={onEtransfers}
              account={wayTo('pay-account')}
            />
            <WalletsOnPay sessionToken={sessionToken} onSignIn={onSignIn} />
          </>
        )}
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
