/*
 * Shows the user's payable wallets with their state at the pay service, and lets him publish or
 * withdraw their addresses. Buttons here and in `FreshAddresses` start their work through the same
 * `run`, so they share one action store and one busy state. The outcome comes back by two ways:
 * the action store supplies progress and errors, and the linkage store supplies what the service
 * holds. After an error the linkage is read again, because the error alone doesn't tell whether
 * the service has changed.
 */
import { useCallback, useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { useWalletRegistry } from '../../wallet/registry.ts';
import { sortWallets } from '../../wallet/wallet-coins.ts';
import { FreshAddresses } from './FreshAddresses.tsx';
import { LinkedStatus } from './LinkedStatus.tsx';
import { LoginAgain } from './LoginAgain.tsx';
import { useLostAddress } from './lost-wallet.ts';
import { PayOverlay } from './PayOverlay.tsx';
import { PayWalletRow } from './PayWalletRow.tsx';
import { createPayActions, type PayActions, type PayRequest } from './pay-action.ts';
import { usePayCredit } from './pay-credit.ts';
import { isLinked, isPushed, subscribePayLinkage, usePayLinkage } from './pay-linkage.ts';
import { doPush, doUnpush, publishInPlace, readBack } from './publish-wallets.ts';
import { isPayable } from './wallet-requests.ts';
import { useVerifiedPool } from './xpub-pool.ts';

type Props = { readonly sessionToken: SessionToken; readonly onSignIn: () => void };

/** Publishes the user's receiving addresses at the pay service, or withdraws them. */
export function WalletsOnPay({ sessionToken, onSignIn }: Props) {
  const styles = useStyles(makeStyles);
  const actions = usePayActions();
  // Subscribes the screen to the action store, so that `isRunning` and `problem` redraw it
  // although `actions` itself stays the same object.
  const action = useSyncExternalStore(actions.subscribe, actions.get);
  const linkage = usePayLinkage();
  const lostAddress = useLostAddress();
  const isSessionLost = usePayCredit().reason === 'auth';
  const registry = useWalletRegistry();
  // Without a verified pool the object is empty, so no coin counts as derived and every payable
  // coin can be pushed.
  const pool = useVerifiedPool()?.pool ?? {};

  const wallets = sortWallets(registry.wallets.filter(isPayable));
  // Looks at own keys alone, so a coin ID that equals an inherited name such as "constructor"
  // isn't taken for a pool entry.
  const isDerived = (coinId: string) => Object.hasOwn(pool, coinId);
  // Lists each coin once, in the order of the sorted wallets, and leaves out coins that the pool
  // covers. Two bitcoin wallets and one ethereum wallet, with bitcoin in the pool, give
  // ['ethereum'].
  const pushable = [...new Set(wallets.map(({ coinId }) => coinId))].filter(
    (coin) => !isDerived(coin),
  );
  /** The part of the screen with the button that was pressed last. Error messages appear there. */
  const [place, setPlace] = useState<'wallets' | 'keys'>('wallets');
  // All work of this screen passes through here. It depends on `actions` alone, which stays the
  // same while the screen is mounted, so `run`, `push` and `unpush` keep their identity between
  // renders.
  const run = useCallback(
    async (from: typeof place, work: (request: PayRequest) => Promise<void>) => {
      // Set before the work starts, so that an error already finds its place when it arrives.
      setPlace(from);
      await actions.run(work);
      // The service may have carried out the request although its answer was lost.
      if (actions.get().problem !== null) void readBack();
    },
    [actions],
  );
  // Turns the promise into void for use as an event handler. Failures are read from `problem` in
  // the action store.
  const push = useCallback(
    (coins: readonly string[]) => void run('wallets', (request) => doPush(request, coins)),
    [run],
  );
  // With a lost address, the wallets are published in place instead of being pushed coin by coin
  // as usual.
  const pushAgain = () =>
    lostAddress === null ? push(pushable) : void run('wallets', publishInPlace);
  // A row passes its own coins. `LinkedStatus` gets a wrapper that passes none, so that `doUnpush`
  // receives undefined and not an argument of the button.
  const unpush = useCallback(
    (coins?: readonly string[]) => void run('wallets', (request) => doUnpush(request, coins)),
    [run],
  );
  // This is `false` while there is no error, and then neither of the two places below renders
  // anything. An 'expired' problem also offers a new login.
  const problem = action.problem !== null && (
    <View style={styles.problem}>
      <Text accessibilityRole="alert" style={styles.reason}>
        {action.problem}
      </Text>
      {action.problemKind === 'expired' && (
        <LoginAgain
          onPress={() => {
            // The failed action is dropped before the login starts, so its error doesn't stay on
            // the screen.
            actions.drop();
            onSignIn();
          }}
        />
      )}
    </View>
  );

  // While an action runs, the buttons stay mounted but are transparent, closed to touches and
  // hidden from screen readers, and the spinner lies over them. `problem` is placed twice, and
  // `place` lets one of the two appear.
  return (
    <>
      <SectionLabel>{t('Wallets on Pay')}</SectionLabel>
      {isSessionLost && (
        <View style={styles.lost}>
          <Text style={styles.caption}>{t('Pay session expired - push status may be stale.')}</Text>
          <LoginAgain onPress={onSignIn} />
        </View>
      )}
      {wallets.length > 0 && (
        <GroupedList>
          {wallets.map((wallet) => (
            <PayWalletRow
              key={wallet.id}
              wallet={wallet}
              isDerived={isDerived(wallet.coinId)}
              isPushed={isPushed(wallet, linkage)}
              isBusy={action.isRunning}
              onPush={push}
              onUnpush={unpush}
            />
          ))}
        </GroupedList>
      )}
      <View pointerEvents={action.isRunning ? 'none' : 'auto'}>
        <View aria-hidden={action.isRunning} style={action.isRunning && styles.unseen}>
          {isLinked(linkage) ? (
            <LinkedStatus
              linkage={linkage}
              lostAddress={lostAddress}
              onPush={pushable.length > 0 ? pushAgain : null}
              onUnpush={() => unpush()}
            />
          ) : (
            pushable.length > 0 && (
              <GoldButton
                title={t('Push Wallets to Pay')}
                onPress={() => push(pushable)}
                style={styles.push}
              />
            )
          )}
        </View>
        {action.isRunning && (
          <View style={styles.busy}>
            <Spinner />
          </View>
        )}
      </View>
      {place === 'wallets' && problem}
      <FreshAddresses
        sessionToken={sessionToken}
        run={(work) => run('keys', work)}
        isBusy={action.isRunning}
      />
      {place === 'keys' && problem}
      <PayOverlay
        action={action}
        onDrop={() => {
          actions.drop();
          // The service may already have received the request.
          void readBack();
        }}
      />
    </>
  );
}

/** Runs one action at a time. A running action is cancelled when the user leaves the screen. */
function usePayActions(): PayActions {
  // The function is passed and not called, so React creates the store on the first render and
  // keeps it for later ones.
  const [actions] = useState(createPayActions);
  // The linkage is read when the screen opens and again whenever the app becomes active, as it may
  // have changed elsewhere in between.
  useEffect(() => {
    void readBack();
    // A linkage change during a running action may be that action's own result. Dropping it then
    // would cancel the work halfway, so `drop` is called just when nothing runs.
    const ends = [
      subscribeAppState(() => void (getAppState() === 'active' && readBack())),
      // An old error message is outdated once the service's wallets have changed.
      subscribePayLinkage(() => actions.get().isRunning || actions.drop()),
    ];
    return () => {
      for (const end of ends) end();
      actions.drop();
    };
  }, [actions]);
  return actions;
}

const makeStyles = ({ muted, red, space }: ThemeTokens) =>
  StyleSheet.create({
    lost: { marginBottom: space.md },
    caption: { ...TYPE.caption, color: muted, textAlign: 'center' },
    /** Hidden, but still laid out, so that the content below doesn't move while the service is asked. */
    unseen: { opacity: 0 },
    busy: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
    push: { marginTop: space.md },
    problem: { marginTop: space.md },
    reason: { ...TYPE.secondary, color: red, textAlign: 'center' },
  });
