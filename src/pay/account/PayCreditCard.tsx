import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import { t } from '../../i18n/translate.ts';
import { hostOf } from '../../platform/web-view/hosts.ts';
import { settings } from '../../settings.ts';
import { GoldText } from '../../ui/components/GoldText.tsx';
import { HeroCard } from '../../ui/components/HeroCard.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { LoginAgain } from './LoginAgain.tsx';
import {
  buildBalanceBody,
  ensurePayCredit,
  fmtCredit,
  type PayCreditState,
  recordPayCredit,
  usePayCredit,
} from './pay-credit.ts';

type Props = {
  /** The user's EVM address. */
  readonly address: string;
  /** Of the account on the accounts site. */
  readonly email: string;
  readonly onSignIn?: () => void;
};

/** What the user has at the pay service. */
export function PayCreditCard({ address, email, onSignIn }: Props) {
  const styles = useStyles(makeStyles);
  const state = usePayCredit();
  const { status, attempt, fetchedAt, reason } = state;

  // biome-ignore lint/correctness/useExhaustiveDependencies: a value that was given up is asked for again
  useEffect(() => ensurePayCredit(address, email), [address, email, fetchedAt]);

  useEffect(() => {
    if (status !== 'loading') return;
    const ending = new AbortController();
    const { signal } = ending;
    void askPay(buildBalanceBody(address), { signal }).then(({ ok, text }) => {
      if (!signal.aborted) recordPayCredit(attempt, ok, text);
    });
    return () => ending.abort();
  }, [status, attempt, address]);

  const credit = fmtCredit(state.credit ?? 0);
  const points = fmtCredit(state.revivPoints ?? 0);
  const isKnown = status === 'ok';
  return (
    <HeroCard style={styles.card}>
      <Text
        accessibilityLabel={
          isKnown
            ? t('Pay credit, {credit} US dollars, {points} REVIV', { credit, points })
            : t('Pay credit card')
        }
        style={styles.caption}
      >
        {t('PAY CREDIT')}
      </Text>
      {isKnown ? (
        <>
          <GoldText text={`$${credit}`} style={styles.credit} />
          <Text style={styles.points}>{t('{points} REVIV', { points })}</Text>
        </>
      ) : (
        <Text style={[styles.credit, styles.unknown]}>
          {status === 'unavailable' ? t('Unavailable') : '-'}
        </Text>
      )}
      <Text style={styles.note}>{describe(state)}</Text>
      {reason === 'auth' && onSignIn && <LoginAgain onPress={onSignIn} />}
    </HeroCard>
  );
}

function describe({ status, reason }: PayCreditState): string {
  if (status === 'ok') return t('Account Balance · {host}', { host: hostOf(settings.payOrigin) });
  if (status !== 'unavailable') return t('Reading Pay balance...');
  if (reason === 'auth') return t('Pay session not valid. Logout and back in, then retry.');
  if (reason === 'server') return t("Couldn't read Pay balance. Pull to refresh.");
  return t("Couldn't reach Pay. Pull to refresh.");
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { alignItems: 'center', gap: space.xs },
    caption: { ...TYPE.microCaps, color: muted },
    credit: { ...TYPE.amount, textAlign: 'center' },
    unknown: { color: muted },
    points: { ...TYPE.secondary, color: muted },
    note: { ...TYPE.caption, marginTop: space.sm, color: muted, textAlign: 'center' },
  });
