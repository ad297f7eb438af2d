import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { COINS, familyOfCoin } from '../chains/coins.ts';
import { onNewChance } from '../core/new-chance.ts';
import { t } from '../i18n/translate.ts';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { PayOverlay } from './account/PayOverlay.tsx';
import { createPayActions } from './account/pay-action.ts';
import { doXpubClear } from './account/share-keys.ts';
import { useGuardedKeys } from './account/withdraw-keys.ts';
import { useIsSignedOut, useSignInReason } from './etransfer/sign-in-state.ts';
import { Notice } from './Notice.tsx';

type Props = { readonly onSignIn: () => void };

/** Reminds the user, outside the pay screens, of things that he has to do at the pay service. */
export function PayNotices({ onSignIn }: Props) {
  const styles = useStyles(makeStyles);
  const reason = useSignInReason();
  const isSignedOut = useIsSignedOut();
  const coins = useGuardedKeys();
  if (reason === null && coins.length === 0) return null;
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
function SharedKeys({ coins, onSignIn }: SharedKeysProps) {
  const [actions] = useState(createPayActions);
  const action = useSyncExternalStore(actions.subscribe, actions.get);
  useEffect(() => {
    // An old error message is outdated once the network is back.
    const end = onNewChance(() => actions.get().isRunning || actions.drop());
    return () => {
      end();
      actions.drop();
    };
  }, [actions]);
  const reason = t('Pay still derives addresses for {coins}. Confirm with 2FA to end it.', {
    coins: coins.map(symbolOf).join(', '),
  });
  // A user who has cancelled the confirmation needs no explanation.
  const problem = action.problemKind === 'unconfirmed' ? null : action.problem;
  const text = problem ? `${reason}\n${problem}` : reason;
  return (
    <>
      {action.problemKind === 'expired' ? (
        <Notice
          text={text}
          action={t('Sign in')}
          onPress={() => {
            actions.drop();
            onSignIn();
          }}
        />
      ) : (
        <Notice
          text={text}
          action={t('Confirm')}
          onPress={() => void actions.run((request) => doXpubClear(request, coins))}
        />
      )}
      <PayOverlay action={action} onDrop={actions.drop} />
    </>
  );
}

function symbolOf(coinId: string): string {
  const family = familyOfCoin(coinId);
  return family ? COINS[family].symbol : coinId;
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({ notices: { gap: space.sm, marginTop: space.lg } });
