/*
 * Counts down to an expiry time in milliseconds since the epoch. A timer renews the stored current
 * time each second, which renders the text again, and it stops once the time is reached.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

/** Tells how long a signed payment stays valid. */
export function Validity({ expiresAt }: { readonly expiresAt: number }) {
  const styles = useStyles(makeStyles);
  const [now, setNow] = useState(Date.now);
  const isOver = expiresAt <= now;
  // Depends on isOver and not on now, so that one interval serves the whole countdown instead of
  // being replaced each second. When isOver turns true, the cleanup ends it; a later expiresAt
  // would start a new one.
  useEffect(() => {
    if (isOver) return;
    const timer = setInterval(() => setNow(Date.now()), SECOND_MS);
    return () => clearInterval(timer);
  }, [isOver]);
  return (
    <Text style={isOver ? styles.expired : styles.valid}>{describeValidity(expiresAt - now)}</Text>
  );
}

const SECOND_MS = 1000;

/** The largest unit first. Smaller units are left out. */
const UNITS = [
  [86_400 * SECOND_MS, en('Valid for another day.'), en('{n} days')],
  [3600 * SECOND_MS, en('Valid for another hour.'), en('{n} hours')],
  [60 * SECOND_MS, en('Valid for another minute.'), en('{n} minutes')],
] as const;

function describeValidity(leftMs: number): string {
  if (leftMs <= 0) return t('This payment has expired.');
  const another = (text: string, n: number) =>
    t('Valid for another {time}.', { time: t(text, { n: String(n) }) });
  // The first unit that fits at least once is used. With 5,400,000 ms left, days give 0 and hours
  // give 1, so the other 30 minutes go unmentioned.
  for (const [unitMs, one, many] of UNITS) {
    const n = Math.floor(leftMs / unitMs);
    if (n > 0) return n === 1 ? t(one) : another(many, n);
  }
  // At 400 ms the division gives 0, so 1 is the least that is shown before expiry.
  return another(en('{n} seconds'), Math.max(1, Math.floor(leftMs / SECOND_MS)));
}

const makeStyles = ({ muted, red }: ThemeTokens) =>
  StyleSheet.create({
    valid: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    expired: { ...TYPE.secondary, color: red, textAlign: 'center' },
  });
