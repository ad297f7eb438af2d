import { useSyncExternalStore } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { Push } from '../../app/route.ts';
import { shortAddr } from '../../core/format/short-address.ts';
import { t } from '../../i18n/translate.ts';
import { getPayments, subscribePayments } from '../../outbox/engine/payment-list.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { HeroCard } from '../../ui/components/HeroCard.tsx';
import { useStyles } from '../../ui/theme.tsx';
import { toast } from '../../ui/toast.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { roundUp } from './decimal.ts';
import type { CheckoutManifest } from './manifest.ts';
import { assetForPayCode, sendRouteFor } from './pay-asset.ts';

type Props = {
  readonly manifest: CheckoutManifest;
  /** The name of the product, if it is known. */
  readonly title?: string | undefined;
  readonly onPush: Push;
};

/** Shows the amount and recipient of a payment link, with a button that pays it. */
export function ManifestCard({ manifest, title, onPush }: Props) {
  const styles = useStyles(makeStyles);
  const { assetCode, currency, payTo, network } = manifest;
  const asset = assetForPayCode(assetCode);
  // A converted price can have more decimals than the coin, and the payment form refuses that.
  const amount = asset ? roundUp(manifest.amount, asset.decimals) : manifest.amount;
  // The service learns of a payment only after it was mined, so the app looks at its own list of payments.
  const isPaid = useSyncExternalStore(subscribePayments, () =>
    getPayments().some(({ to, end }) => to === payTo && (!end || end === 'landed')),
  );

  function pay(): void {
    const route = asset && sendRouteFor(asset, { recipient: payTo, amount });
    if (route) onPush(route);
    else toast(cannotSend(asset?.symbol ?? assetCode), 'error');
  }

  return (
    <HeroCard style={styles.card}>
      {!!title && <Text style={styles.title}>{title}</Text>}
      <Text style={styles.amount}>{`${amount} ${showCode(assetCode)}`}</Text>
      {currency !== '' && currency !== assetCode && <Text style={styles.fact}>{currency}</Text>}
      <Text style={styles.fact}>{t('To: {address}', { address: shortAddr(payTo, 10, 8) })}</Text>
      {network !== '' && (
        <Text style={styles.fact}>{t('Network: {chain}', { chain: network })}</Text>
      )}
      <Text style={styles.hint}>
        {t('Send exactly this amount; the platform detects the payment on-chain.')}
      </Text>
      {isPaid && (
        <Text style={styles.warning}>{t('You have already made a payment to this address.')}</Text>
      )}
      <GoldButton title={t('Pay with your wallet')} onPress={pay} />
      {!asset && <Text style={styles.warning}>{cannotSend(assetCode)}</Text>}
    </HeroCard>
  );
}

/** Turns a code such as "usdc_base" into a readable text. */
export const showCode = (payCode: string): string => payCode.replace('_', ' ').toUpperCase();

const cannotSend = (asset: string): string => t('This app cannot send {asset} yet.', { asset });

const makeStyles = ({ text, muted, red, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { gap: space.sm, marginTop: space.lg, padding: space.lg },
    title: { ...TYPE.bodyEmphasis, color: text },
    amount: { ...TYPE.amount, color: text },
    fact: { ...TYPE.secondary, color: muted },
    hint: { ...TYPE.secondary, color: text, marginVertical: space.sm },
    warning: { ...TYPE.secondary, color: red },
  });
