import { useEffect, useState } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { t } from '../../i18n/translate.ts';

type Props = { readonly endsAtMs: number; readonly style: StyleProp<TextStyle> };

/** Counts down the seconds until the next PIN or pattern is tested, after too many wrong entries. */
export function EntryWait({ endsAtMs, style }: Props) {
  const [startedAtMs] = useState(Date.now);
  const [nowMs, setNowMs] = useState(startedAtMs);
  useEffect(() => {
    const timer = setInterval(() => setNowMs(Date.now()), 1000);
    return () => clearInterval(timer);
  }, []);
  const seconds = Math.ceil((endsAtMs - nowMs) / 1000);
  if (seconds <= 0) return null;
  return (
    // A screen reader announces this once, not every second.
    <Text role="alert" aria-live={nowMs === startedAtMs ? 'assertive' : 'off'} style={style}>
      {t('Too many attempts. Try again in {seconds}s.', { seconds })}
    </Text>
  );
}
