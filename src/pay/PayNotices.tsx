import { StyleSheet, View } from 'react-native';
import { COINS, familyOfCoin } from '../chains/coins.ts';
import { t } from '../i18n/translate.ts';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { ActionNotice } from './ActionNotice.tsx';
import { useLostAddress } from './account/lost-wallet.ts';
import { doXpubClear } from './account/share-keys.ts';
import { useGuardedKeys } from './account/withdraw-keys.ts';
import { useIsSignedOut, useSignInReason } from './etransfer/sign-in-state.ts';
import { useWaiting, WaitingNotices } from './etransfer/WaitingNotices.tsx';
import { LostWalletNotice } from './LostWalletNotice.tsx';
import { Notice } from './Notice.tsx';

type Props = { readonly onSignIn: () => void };

/** Reminds the user, outside the pay screens, of things that he has to do at the pay service. */
export function PayNotices({ onSignIn }: Props) {
  const styles = useStyles(makeStyles);
  const reason = useSignInReason();
  const isSignedOut = useIsSignedOut();
  const coins = useGuardedKeys();
  const lostAddress = useLostAddress();
  const waiting = useWaiting();
  const hasWaiting = !!(waiting.short || waiting.foreign);
  if (reason === null && coins.length === 0 && lostAddress === null && !hasWaiting) return null;
  return (
    <View style={styles.notices}>
      {reason !== null && (
        <Notice
          text={reason}
          action={t('Sign in')}
          // While another user is signed in, the sign-in page would only sign him in again.
          onPress={isSignedOut ? onSignIn : undefined}
        />
      )}
      <WaitingNotices {...waiting} />
      {lostAddress !== null && <LostWalletNotice address={lostAddress} onSignIn={onSignIn} />}
      {coins.length > 0 && <SharedKeys coins={coins} onSignIn={onSignIn} />}
    </View>
  );
}

export const SignInNotice = ({ onSignIn }: Props) => (
  <Notice
    text={t('Sign in so that your transfers can be paid.')}
    action={t('Sign in')}
    onPress={onSignIn}
  />
);

type SharedKeysProps = Props & { readonly coins: readonly string[] };

/**
 * Shown while the service still derives addresses of a coin that the user has removed. To stop that, he
 * must confirm with 2FA.
 */
const SharedKeys = ({ coins, onSignIn }: SharedKeysProps) => (
  <ActionNotice
    reason={t('Pay still derives addresses for {coins}. Confirm with 2FA to end it.', {
      coins: coins.map(symbolOf).join(', '),
    })}
    title={t('Confirm')}
    work={(request) => doXpubClear(request, coins)}
    onSignIn={onSignIn}
  />
);

function symbolOf(coinId: string): string {
  const family = familyOfCoin(coinId);
  return family ? COINS[family].symbol : coinId;
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({ notices: { gap: space.sm, marginTop: space.lg } });
