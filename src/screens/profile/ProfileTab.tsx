/*
 * Puts the profile tab together and decides which sections this user and this deployment get. Data
 * and actions come in as props and are passed down; the one thing the tab owns is the handoff,
 * which the identity card starts and `AddDevice` then shows step by step. The pay sections need
 * both a pay site and a signed-in user, and links to apps are offered only where `canOpen` agrees.
 */
import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import logoDark from '../../assets/images/dadu-logo-dark.png';
import logoLight from '../../assets/images/dadu-logo-light.png';
import { type AppRecord, appByKey, REDPACKET_TILE } from '../../core/catalogue/apps.ts';
import { t } from '../../i18n/translate.ts';
import { PayAccountSection } from '../../pay/account/PayAccountSection.tsx';
import { invalidatePayCredit } from '../../pay/account/pay-credit.ts';
import { WalletsOnPay } from '../../pay/account/WalletsOnPay.tsx';
import { RefreshScrollView } from '../../platform/RefreshScrollView.tsx';
import { vaultLock } from '../../platform/vault-lock.ts';
import { type SessionToken, walletCore } from '../../platform/wallet-core.ts';
import { hostOf } from '../../platform/web-view/hosts.ts';
import { settings } from '../../settings.ts';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { ProfileRow } from '../../ui/components/ProfileRow.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { useStyles, useT, useTheme } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import type { AccountMap } from '../../wallet/accounts.ts';
import { AccountSection, type AppLink } from './AccountSection.tsx';
import { AdvancedSection } from './AdvancedSection.tsx';
import { AppearanceSection } from './AppearanceSection.tsx';
import { AddDevice } from './add-device/AddDevice.tsx';
import { createHandoff } from './add-device/handoff.ts';
import { IdentityCard } from './IdentityCard.tsx';
import { NetworkCheckButton } from './network-check/NetworkCheckButton.tsx';
import { SecurityButton } from './SecurityButton.tsx';
import { VersionLabel } from './VersionLabel.tsx';

type Props = {
  /**
   * Passed on to the sections that ask for it and to `AddDevice`, which needs it to run the
   * handoff.
   */
  readonly sessionToken: SessionToken;
  /** The e-mail address of the account on the accounts site; null if the user isn't signed in. */
  readonly ssoEmail: string | null;
  /**
   * Goes to both the identity card and the account section. It is therefore taken out of the props
   * by name and handed to the latter separately.
   */
  readonly avatarKey: string | null;
  /** The user's Nostr key in hex; null until it is known. */
  readonly npubOwner: string | null;
  /** The user's EVM address. */
  readonly address: string;
  /** The user's addresses for all coins. */
  readonly accounts: AccountMap;
  readonly versionLabel: string;
  /**
   * Has two uses: the account section gets it, and the handoff calls it as `onErased`.
   */
  readonly onLock: () => void;
  readonly onSecurity: () => void;
  readonly onSignIn: () => void;
  readonly onSsoLogout: () => void;
  readonly onQueuedSends: () => void;
  readonly onPayTransactions: () => void;
  /** Null if this deployment has no e-transfers. */
  readonly onEtransfers: (() => void) | null;
  /**
   * Called here only for apps that `canOpen` has accepted. A new caller should keep to that order.
   */
  readonly onOpenApp: (app: AppRecord) => void;
  /** Whether `onOpenApp` can open this app. */
  readonly canOpen: (app: AppRecord) => boolean;
};

/** The user's identity, account and settings, each in its own section. */
export function ProfileTab({
  sessionToken,
  avatarKey,
  npubOwner,
  address,
  accounts,
  versionLabel,
  onSecurity,
  onQueuedSends,
  onPayTransactions,
  onEtransfers,
  onOpenApp,
  canOpen,
  ...account
}: Props) {
  // `account` holds the props that the parameter list doesn't name: `ssoEmail`, `onLock`,
  // `onSignIn` and `onSsoLogout`. They are spread into `AccountSection`, so a prop that is added
  // to `Props` but not named above ends up there as well.
  const styles = useStyles(makeStyles);
  const { scheme } = useTheme();
  const { bg, gold } = useT();
  const { ssoEmail, onSignIn } = account;
  /** The link to a website of the app's maker; null if this deployment doesn't have it. */
  function wayTo(key: string): AppLink | null {
    // An unknown key and an app that can't be opened both give null. The host is worked out only
    // after both checks.
    const app = appByKey(key);
    return app && canOpen(app) ? { host: hostOf(app.url), open: () => onOpenApp(app) } : null;
  }
  // `&&` yields the address itself and not `true`, so the value serves as condition and as the
  // `email` prop. It is falsy without a pay site or without a signed-in user; then both pay
  // sections are left out, and a pull on the list has no credit to invalidate.
  const payEmail = settings.payOrigin && ssoEmail;
  // The initialiser runs once per mount, so all renders share one handoff. A new one on each
  // render would lose the pairing under way, and its changed functions would make the effect in
  // `AddDevice` clean up and end it. The `onLock` of the first render is the one it keeps.
  const [handoff] = useState(() =>
    createHandoff({ core: walletCore, lock: vaultLock, onErased: account.onLock }),
  );
  // `AddDevice` stands beside the scroll view and not inside it, so its panel and scanner don't
  // belong to the scrolled content.
  return (
    <>
      <RefreshScrollView
        refreshing={false}
        refreshingLabel={t('Loading')}
        onRefresh={payEmail ? invalidatePayCredit : undefined}
        tintColor={gold}
        discColor={bg}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      >
        <Image
          source={{ uri: scheme === 'dark' ? logoDark : logoLight }}
          resizeMode="contain"
          accessibilityRole="image"
          accessibilityLabel="Dadu App"
          style={styles.logo}
        />
        <IdentityCard
          ssoEmail={ssoEmail}
          avatarKey={avatarKey}
          npubOwner={npubOwner}
          onAddDevice={handoff.startAddDevice}
        />
        <AccountSection {...account} avatarKey={avatarKey} profile={wayTo('portal-profile')} />
        <SecurityButton onPress={onSecurity} />
        <AppearanceSection />
        <AdvancedSection
          sessionToken={sessionToken}
          onOpenPackets={canOpen(REDPACKET_TILE) ? () => onOpenApp(REDPACKET_TILE) : null}
        />
        {payEmail && (
          <PayAccountSection
            address={address}
            email={payEmail}
            onSignIn={onSignIn}
            onPayTransactions={onPayTransactions}
            onEtransfers={onEtransfers}
            account={wayTo('pay-account')}
          />
        )}
        <SectionLabel>{t('Offline and relaying')}</SectionLabel>
        <GroupedList>
          <ProfileRow title={t('Queued sends and relays')} value="" onPress={onQueuedSends} />
        </GroupedList>
        {payEmail && <WalletsOnPay sessionToken={sessionToken} onSignIn={onSignIn} />}
        <NetworkCheckButton accounts={accounts} />
        <VersionLabel text={versionLabel} />
      </RefreshScrollView>
      <AddDevice handoff={handoff} sessionToken={sessionToken} />
    </>
  );
}

/**
 * The column fills a narrow screen and stops at 560 on a wide one: at a width of 800 it is centred
 * with 120 free on each side. `paddingBottom` wins over the general `padding` for that edge.
 */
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
