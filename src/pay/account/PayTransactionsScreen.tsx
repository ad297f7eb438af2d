/*
 * Loads the payments of the account and shows one of four views: placeholders, a problem, an empty
 * list, or the rows. The hook `usePayments` owns the request and its outcome, and the screen picks
 * the view from that outcome alone. Pulling down or pressing Retry calls `reload`, which clears
 * the outcome and starts another attempt. A failed load is also repeated after a reconnect or once
 * the user is certain again.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { parseJson } from '../../core/parse.ts';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import { useIsUserCertain } from '../../core/web-views/site-user.ts';
import { t } from '../../i18n/translate.ts';
import { RefreshScrollView } from '../../platform/RefreshScrollView.tsx';
import { hostOf } from '../../platform/web-view/hosts.ts';
import { settings } from '../../settings.ts';
import { Contained } from '../../ui/components/Contained.tsx';
import { EmptyState } from '../../ui/components/EmptyState.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { quietButtonStyles } from '../../ui/components/quiet-button-styles.ts';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { SkeletonRow } from '../../ui/components/SkeletonRow.tsx';
import { Warning } from '../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { useReconnects } from '../../ui/use-reconnects.ts';
import { LoginAgain } from './LoginAgain.tsx';
import { PaymentRow } from './PaymentRow.tsx';
import { asksForSignIn } from './pay-action.ts';
import {
  buildTransactionsBody,
  explainRefusal,
  type PayTransactionRow,
  parseTransactions,
} from './payments.ts';

type Props = {
  readonly onSignIn: () => void;
  /** Opens the service's own web console. Without it there are no links to the console. */
  readonly onOpenWeb?: (() => void) | undefined;
};

/**
 * The result of one finished load. `problem` is null when the load succeeded, and then
 * `isSignedOut` is false; after a failure `rows` is empty.
 */
type Outcome = {
  readonly rows: readonly PayTransactionRow[];
  readonly problem: string | null;
  /**
   * Replaces the Retry action with a login button, because the service asks for a sign-in before
   * it will answer.
   */
  readonly isSignedOut: boolean;
};

/** The latest payments that the pay account received. */
export function PayTransactionsScreen({ onSignIn, onOpenWeb }: Props) {
  const styles = useStyles(makeStyles);
  const { bg, gold } = useT();
  const { outcome, reload } = usePayments();
  const host = hostOf(settings.payOrigin);
  // The null check also narrows the type, so the branches below can read `outcome` without testing
  // it again. The problem has to be tested before the number of rows, as a failed load has no rows
  // either and would pass for an empty account.
  const isLoading = outcome === null;
  return (
    <RefreshScrollView
      refreshing={isLoading}
      refreshingLabel={t('Loading')}
      onRefresh={reload}
      tintColor={gold}
      discColor={bg}
      contentContainerStyle={styles.content}
    >
      <SectionLabel>{t('Recent payments')}</SectionLabel>
      {isLoading ? (
        <GroupedList>
          {PLACES.map((width, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the placeholders never change
            <SkeletonRow key={at} width={width} />
          ))}
        </GroupedList>
      ) : outcome.problem !== null ? (
        <>
          <EmptyState
            icon={<Warning size={28} />}
            title={t('Could not load payments')}
            hint={outcome.problem}
            {...(!outcome.isSignedOut && { action: { label: t('Retry'), onPress: reload } })}
          />
          {outcome.isSignedOut && <LoginAgain onPress={onSignIn} />}
        </>
      ) : outcome.rows.length === 0 ? (
        <EmptyState
          title={t('No payments yet')}
          hint={t('Payments to your checkouts and payment links appear here.')}
          {...(onOpenWeb && { action: { label: t('Open {host}', { host }), onPress: onOpenWeb } })}
        />
      ) : (
        <>
          <GroupedList>
            {outcome.rows.map((row, at) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: ids may repeat, and each load replaces all rows
              <Contained key={at} name="pay transaction" of={row}>
                <PaymentRow row={row} onPress={onOpenWeb} />
              </Contained>
            ))}
          </GroupedList>
          {onOpenWeb && (
            <View style={styles.console}>
              <PressableScale
                accessibilityRole="button"
                accessibilityLabel={t('Open the full payments console')}
                onPress={onOpenWeb}
                style={styles.button}
              >
                <Text style={styles.buttonTitle}>
                  {t('Open the full payments console on {host}', { host })}
                </Text>
              </PressableScale>
            </View>
          )}
        </>
      )}
    </RefreshScrollView>
  );
}

/**
 * The widths of the placeholder rows, one row for each number, so five rows stand in while the
 * payments load.
 */
const PLACES = [80, 110, 140, 80, 110];

/**
 * The outcome is null while the payments load. A new load, or closing the screen, cancels the running one.
 */
function usePayments() {
  // The number itself is not shown or sent. A change to it is what makes the effect below run
  // again.
  const [attempt, setAttempt] = useState(0);
  const [outcome, setOutcome] = useState<Outcome | null>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt sends a new request
  useEffect(() => {
    const ending = new AbortController();
    const { signal } = ending;
    void askPay(buildTransactionsBody(), { needsCsrf: true, signal }).then(({ ok, text }) => {
      // An aborted load must not write its outcome, or a slow old answer could replace the
      // placeholders of the newer load.
      if (signal.aborted) return;
      const rows = ok ? parseTransactions(parseJson(text)) : [];
      setOutcome({
        rows,
        problem: ok ? null : explainRefusal(text),
        isSignedOut: !ok && asksForSignIn(text),
      });
    });
    // Called when `attempt` changes and when the screen closes, so at most one load can still set
    // the outcome.
    return () => ending.abort();
  }, [attempt]);
  function reload(): void {
    // Brings the placeholders back at once. It also keeps the retry effect below from starting a
    // further load while this one runs, since that effect needs a problem to act on.
    setOutcome(null);
    setAttempt((count) => count + 1);
  }
  const reconnects = useReconnects();
  const isUserCertain = useIsUserCertain();
  // biome-ignore lint/correctness/useExhaustiveDependencies: retries only after a reconnect or a sign-in
  useEffect(() => {
    // Runs on the first render too, but the outcome is null then and nothing happens. The outcome
    // is left out of the dependencies on purpose: with it, a failure would start the next load
    // immediately, and a service that keeps failing would be asked without a pause.
    if (isUserCertain && outcome?.problem) reload();
  }, [reconnects, isUserCertain]);
  return { outcome, reload };
}

const makeStyles = (tokens: ThemeTokens) => {
  const { space } = tokens;
  // The spread brings in `button` and `buttonTitle`, which the console link uses.
  return StyleSheet.create({
    ...quietButtonStyles(tokens),
    content: { padding: space.gutter, paddingTop: space.sm, paddingBottom: space.xxl },
    console: { alignItems: 'center', marginTop: space.xl },
  });
};
