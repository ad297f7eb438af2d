/*
 * Confirms a payment with the order's title, its amount and a button that opens the payment link
 * again, using only the manifest and title that it is given.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { openLink } from '../../platform/links.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { HeroCard } from '../../ui/components/HeroCard.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { showCode } from './ManifestCard.tsx';
import type { CheckoutManifest } from './manifest.ts';

/**
 * The title must be passed even if it is undefined. An undefined or empty title leaves out its
 * line.
 */
type Props = { readonly manifest: CheckoutManifest; readonly title: string | undefined };

/** Shown in place of the payment link's terms once the user has paid. */
export function PaidCard({ manifest, title }: Props) {
  const styles = useStyles(makeStyles);
  // This is the amount that the order asks for, not the amount sent. `isPaidSince` also accepts a
  // larger payment, so the two may differ.
  const { amount, assetCode, sourceUrl } = manifest;
  return (
    <HeroCard style={styles.card}>
      <Text role="status" style={styles.paid}>
        {t('Paid')}
      </Text>
      {!!title && <Text style={styles.title}>{title}</Text>}
      <Text style={styles.fact}>{`${amount} ${showCode(assetCode)}`}</Text>
      <Text style={styles.fact}>
        {t('The merchant sees the payment once the network has confirmed it.')}
      </Text>
      <GoldButton title={t('View the order')} onPress={() => void openLink(sourceUrl)} />
    </HeroCard>
  );
}

/**
 * The card's outer margin and padding match those of the link card above it.
 */
const makeStyles = ({ text, muted, green, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { gap: space.sm, marginTop: space.lg, padding: space.lg },
    paid: { ...TYPE.bodyEmphasis, color: green },
    title: { ...TYPE.amount, color: text },
    fact: { ...TYPE.secondary, color: muted, marginBottom: space.xs },
  });
