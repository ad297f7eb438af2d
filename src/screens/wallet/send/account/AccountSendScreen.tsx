import { useMemo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { SignSheet } from '../../../../approval/SignSheet.tsx';
import { shortAddr } from '../../../../core/format/short-address.ts';
import { t } from '../../../../i18n/translate.ts';
import type { AccountCoin } from '../../../../outbox/accounts/account-coin.ts';
import { accountCoinFor } from '../../../../outbox/accounts/account-coin-for.ts';
import { accountForm } from '../../../../outbox/form/account/account-form.ts';
import { FromLine } from '../../../../outbox/form/FromLine.tsx';
import { PaymentAmount } from '../../../../outbox/form/PaymentAmount.tsx';
import { PaymentEnd } from '../../../../outbox/form/PaymentEnd.tsx';
import { PaymentFields } from '../../../../outbox/form/PaymentFields.tsx';
import { RecipientField } from '../../../../outbox/form/RecipientField.tsx';
import { usePaymentForm } from '../../../../outbox/form/use-payment-form.ts';
import { useStyles } from '../../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../../ui/tokens.ts';
import { TYPE } from '../../../../ui/typography.ts';
import type { SendAsset } from '../../../../wallet/send-asset.ts';
import { CoinUnsupported } from '../../coin/CoinUnsupported.tsx';

type Props = {
  readonly asset: SendAsset;
  /** The sender's; empty when the wallet has none for this coin. */
  readonly address: string;
  /** For a wallet other than the default one. */
  readonly path?: string | undefined;
  /** What the address field starts with. */
  readonly recipient?: string | undefined;
  /** Leaves the screen. */
  readonly onBack: () => void;
};

/** Pays with any coin whose chain counts by accounts. */
export function AccountSendScreen(props: Props) {
  const { asset, address, path, onBack } = props;
  const coin = useMemo(() => accountCoinFor(asset, address, path), [asset, address, path]);
  if (!coin) return <CoinUnsupported onBack={onBack} />;
  if (coin.notOffered) return <NotOffered reason={coin.notOffered} />;
  return <AccountSendForm {...props} coin={coin} />;
}

function AccountSendForm({
  coin,
  asset,
  address,
  path,
  recipient,
  onBack,
}: Props & { readonly coin: AccountCoin }) {
  const family = useMemo(() => accountForm(coin), [coin]);
  const form = usePaymentForm({
    family,
    asset,
    address,
    pathOverride: path,
    recipient,
    onClose: onBack,
  });
  const { step } = form;
  if (step.kind === 'ended') {
    return <PaymentEnd end={step.end} hashLabel={t('Transaction')} onDone={onBack} />;
  }
  const { name, decimals, placeholder } = coin;
  return (
    <>
      <PaymentFields form={form}>
        <FromLine address={`${name} · ${shortAddr(address, 6, 6)}`} />
        <RecipientField
          form={form}
          label={t('Recipient address')}
          placeholder={t(placeholder)}
          addressError={t('Enter a valid {name} address.', { name })}
        />
        <PaymentAmount form={form} placeholder={`0.${'0'.repeat(Math.min(decimals, 8))}`} />
      </PaymentFields>
      {step.kind === 'approval' && <SignSheet req={step.request} />}
    </>
  );
}

function NotOffered({ reason }: { readonly reason: string }) {
  const styles = useStyles(makeStyles);
  return (
    <Text selectable style={styles.note}>
      {reason}
    </Text>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    note: { ...TYPE.body, color: muted, textAlign: 'center', padding: space.xl },
  });
