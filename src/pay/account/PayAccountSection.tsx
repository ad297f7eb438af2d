/*
 * Lays out the pay part of an account page: a heading, the credit card, and a list of links. It
 * fetches nothing itself, since the credit card loads its own data from the address and e-mail it
 * is given. Rows whose target is null are left out, so the list shrinks to the payments row at the
 * least.
 */
import { t } from '../../i18n/translate.ts';
import type { AppLink } from '../../screens/profile/AccountSection.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { ProfileRow } from '../../ui/components/ProfileRow.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { useT } from '../../ui/theme.tsx';
import { PayCreditCard } from './PayCreditCard.tsx';

/**
 * The address may be an empty string, in which case the credit card is not mounted and no balance
 * is requested from here.
 */
type Props = {
  /** The user's EVM address. */
  readonly address: string;
  readonly email: string;
  /**
   * Handed on to the credit card, which offers it when the session has expired. None of the rows
   * use it.
   */
  readonly onSignIn: () => void;
  readonly onPayTransactions: () => void;
  /** Null if this deployment has no e-transfers. */
  readonly onEtransfers: (() => void) | null;
  /** The account's page at the pay service. */
  readonly account: AppLink | null;
};

/** The user's credit at the pay service, and links to his payments and e-transfers. */
export function PayAccountSection({ address, email, account, onSignIn, ...props }: Props) {
  const { space } = useT();
  return (
    <>
      <SectionLabel>{t('Pay account')}</SectionLabel>
      {address !== '' && <PayCreditCard address={address} email={email} onSignIn={onSignIn} />}
      <GroupedList style={{ marginTop: space.md }}>
        <ProfileRow
          title={t('Payments')}
          accessibilityLabel={t('See recent payments')}
          value={t('recent activity')}
          onPress={props.onPayTransactions}
        />
        {props.onEtransfers && (
          <ProfileRow
            title={t('eSends')}
            accessibilityLabel={t('Send funds by email')}
            value={t('send by email')}
            onPress={props.onEtransfers}
          />
        )}
        {account && (
          <ProfileRow title={t('Top up credit')} value={account.host} onPress={account.open} />
        )}
      </GroupedList>
    </>
  );
}
