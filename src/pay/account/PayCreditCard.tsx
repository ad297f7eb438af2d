/*
 * Shows the credit held in a shared store and drives the request that fills it. One effect asks
 * the store to make sure there is credit for this address and e-mail; when the store's status
 * becomes 'loading', a second effect sends the request and records the answer under the attempt it
 * belongs to. The text, the accessibility label and the login button all follow from the stored
 * status and reason.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import { t } from '../../i18n/translate.ts';
import { useScreenSize } from '../../platform/screen-size.ts';
import { hostOf } from '../../platform/web-view/hosts.ts';
import { settings } from '../../settings.ts';
import { GoldText } from '../../ui/components/GoldText.tsx';
import { HeroCard } from '../../ui/components/HeroCard.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { FIXED_TYPE, sizeToFit, TYPE } from '../../ui/typography.ts';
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
  /** The e-mail address of the account on the accounts site. */
  readonly email: string;
  /**
   * Without it, an expired session is still explained in the note, but there is no login button.
   */
  readonly onSignIn?: () => void;
};

/** The user's credit at the pay service. */
export function PayCreditCard({ address, email, onSignIn }: Props) {
  const styles = useStyles(makeStyles);
  const { width } = useScreenSize();
  const state = usePayCredit();
  const { status, attempt, fetchedAt, reason } = state;

  // biome-ignore lint/correctness/useExhaustiveDependencies: also runs when the stored credit was discarded
  useEffect(() => ensurePayCredit(address, email), [address, email, fetchedAt]);

  // Sends a request while the status is 'loading', and again if the attempt or the address changes
  // meanwhile. `attempt` goes back to the store with the answer, so the store can tell which load
  // it belongs to.
  useEffect(() => {
    if (status !== 'loading') return;
    const ending = new AbortController();
    const { signal } = ending;
    void askPay(buildBalanceBody(address), { signal }).then(({ ok, text }) => {
      if (!signal.aborted) recordPayCredit(attempt, ok, text);
    });
    // Runs on unmount and before the effect runs again. Aborting also makes the check above drop
    // an answer that arrives late, so a balance for an earlier address is not recorded for the new
    // one.
    return () => ending.abort();
  }, [status, attempt, address]);

  // The zeros stand in for null so that formatting has a number to work on. While the status is
  // not 'ok' these strings are not shown, so a missing balance does not look like a balance of
  // zero.
  const credit = fmtCredit(state.credit ?? 0);
  const points = fmtCredit(state.revivPoints ?? 0);
  const isKnown = status === 'ok';
  // The size is worked out for the text with its dollar sign, in the width that the margins leave:
  // a screen 390 wide leaves 310. It overrides the size in `TYPE.amount`, as it comes last in the
  // style list.
  const fontSize = sizeToFit(`$${credit}`, TYPE.amount, width - BESIDE_PX);
  return (
    <HeroCard style={styles.card}>
      <View
        accessible
        // Screen readers treat an image as one element, and read only its label.
        accessibilityRole="image"
        accessibilityLabel={
          isKnown
            ? t('Pay credit, {credit} US dollars, {points} REVIV', { credit, points })
            : t('Pay credit card')
        }
        style={styles.value}
      >
        <Text style={styles.caption}>{t('PAY CREDIT')}</Text>
        {isKnown ? (
          <>
            <GoldText text={`$${credit}`} style={[styles.credit, FIXED_TYPE, { fontSize }]} />
            <Text style={styles.points}>{t('{points} REVIV', { points })}</Text>
          </>
        ) : (
          <Text style={[styles.credit, styles.unknown]}>
            {status === 'unavailable' ? t('Unavailable') : '-'}
          </Text>
        )}
      </View>
      <Text style={styles.note}>{describe(state)}</Text>
      {reason === 'auth' && onSignIn && <LoginAgain onPress={onSignIn} />}
    </HeroCard>
  );
}

/** The sum of the screen's and the card's margins. */
const BESIDE_PX = 80;

/**
 * The order matters. Any status other than 'ok' and 'unavailable' reads as still loading, and the
 * reason counts only after that. A reason that is neither 'auth' nor 'server' falls through to the
 * last text, about not reaching the service.
 */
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
    value: { alignItems: 'center', gap: space.xs },
    caption: { ...TYPE.microCaps, color: muted },
    credit: { ...TYPE.amount, textAlign: 'center' },
    unknown: { color: muted },
    points: { ...TYPE.secondary, color: muted },
    note: { ...TYPE.caption, marginTop: space.sm, color: muted, textAlign: 'center' },
  });
