/*
 * Lists burns whose tokens are to be claimed on Ethereum. A burn on Polygon becomes a button that
 * hands it to onClaim. A withdrawal from Base becomes a card that can link to the bridge's site
 * and lets the user remove the record by hand. Both kinds take their text from describe and use
 * the purpose as React key, which works because noteBurn replaces a burn with the same purpose.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatAmount } from '../../../core/format/amount.ts';
import { shortAddr } from '../../../core/format/short-address.ts';
import { showTime } from '../../../i18n/dates.ts';
import { t } from '../../../i18n/translate.ts';
import { openLink } from '../../../platform/links.ts';
import { settings } from '../../../settings.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { CANONICAL_CHAIN_IDS } from '../canonical.ts';
import { makerTokenOn } from '../send-transfer.ts';
import { type Burn, forgetBurn } from './burns.ts';

type Props = {
  readonly burns: readonly Burn[];
  /** Called for burns that the app can claim itself. */
  readonly onClaim: (burn: Burn) => void;
};

/** Tokens that have left another chain and can be claimed on Ethereum. */
export const OpenClaims = ({ burns, onClaim }: Props) =>
  burns.map((burn) =>
    burn.isFromBase ? (
      <Withdrawal key={burn.purpose} burn={burn} />
    ) : (
      <BorderedButton
        key={burn.purpose}
        title={`${t('Claim REVIV on Ethereum')}\n${describe(burn, CANONICAL_CHAIN_IDS.polygon)}`}
        onPress={() => onClaim(burn)}
      />
    ),
  );

/** A withdrawal that only the bridge's own site can finish. The app can't see when that has happened. */
function Withdrawal({ burn }: { readonly burn: Burn }) {
  const styles = useStyles(makeStyles);
  // `at` can be missing. The text below then gets false in its place, which the filter drops
  // together with the separator.
  const { purpose, at } = burn;
  // The link depends on the settings, but the button for removal is there either way. It deletes
  // the saved burn at once, without asking again.
  return (
    <GlassCard style={styles.card}>
      <Text style={styles.title}>{t('REVIV on its way from Base')}</Text>
      <Text style={styles.text}>
        {[describe(burn, CANONICAL_CHAIN_IDS.base), at !== undefined && showTime(at)]
          .filter(Boolean)
          .join(' · ')}
      </Text>
      <Text style={styles.text}>
        {t('You can claim it on Ethereum 7 days after the withdrawal.')}
      </Text>
      <View style={styles.actions}>
        {settings.baseBridge !== '' && (
          <TextButton
            title={t('Open {label}', { label: 'Base Bridge' })}
            onPress={() => void openLink(settings.baseBridge)}
          />
        )}
        <TextButton title={t('Claimed: remove')} onPress={() => forgetBurn(purpose)} />
      </View>
    </GlassCard>
  );
}

/** Includes the transaction hash, because two burns can have the same amount. */
function describe({ amountBase, hashes }: Burn, chainId: number): string {
  // `chainId` is the chain where the tokens were burnt, so the amount is formatted with the
  // decimals of the token there, not on Ethereum.
  const token = makerTokenOn(chainId);
  // noteBurn appends, so the last hash belongs to the newest signature: of 0x01 and 0x02 it is
  // 0x02. That needn't be the transaction that landed.
  const hash = shortAddr(hashes.at(-1) ?? '', 6, 4);
  // Without the token its decimals are unknown, and a bare amount in base units would mislead, so
  // the hash stands alone.
  return token ? `${formatAmount(amountBase, token.decimals)} ${token.symbol} · ${hash}` : hash;
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { gap: space.xs, padding: space.md },
    title: { ...TYPE.bodyEmphasis, color: text },
    text: { ...TYPE.secondary, color: muted },
    actions: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
  });
