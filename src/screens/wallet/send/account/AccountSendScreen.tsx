/*
 * Looks up the coin's description for the asset, address and path, and lets it decide what is
 * shown: a screen for unsupported coins, a notice with the reason, or the send form. For the form,
 * the description is turned into the family that CoinSendForm works with.
 */
import { useMemo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '../../../../i18n/translate.ts';
import type { AccountCoin } from '../../../../outbox/families/account-coin.ts';
import { accountCoinFor } from '../../../../outbox/families/account-coin.ts';
import { accountForm } from '../../../../outbox/form/account/account-form.ts';
import { useStyles } from '../../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../../ui/tokens.ts';
import { TYPE } from '../../../../ui/typography.ts';
import { CoinUnsupported } from '../../coin/CoinUnsupported.tsx';
import { CoinSendForm, type CoinSendProps } from '../CoinSendForm.tsx';

/** Sends coins of chains with accounts, in contrast to coins with unspent outputs. */
export function AccountSendScreen(props: CoinSendProps) {
  const { asset, address, path, onBack } = props;
  // Keeps the same coin object between renders. The form's family is memoized on it, so a new
  // object each time would also build a new family each time.
  const coin = useMemo(() => accountCoinFor(asset, address, path), [asset, address, path]);
  if (!coin) return <CoinUnsupported onBack={onBack} />;
  if (coin.notOffered) return <NotOffered reason={coin.notOffered} />;
  return <AccountSendForm {...props} coin={coin} />;
}

/**
 * A component of its own because its hook needs a coin, and hooks can't follow the early returns
 * above.
 */
function AccountSendForm({ coin, ...props }: CoinSendProps & { readonly coin: AccountCoin }) {
  const family = useMemo(() => accountForm(coin), [coin]);
  const { name, placeholder } = coin;
  // For a token the error names the chain whose addresses are valid, not the coin.
  const { native, chainLabel } = props.asset;
  return (
    <CoinSendForm
      {...props}
      family={family}
      sender={name}
      placeholder={t(placeholder)}
      addressError={t('Enter a valid {name} address.', { name: native ? name : chainLabel })}
    />
  );
}

/**
 * The text can be selected, so the user can copy a name from it.
 */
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
