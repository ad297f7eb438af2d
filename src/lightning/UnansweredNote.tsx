import { StyleSheet, Text } from 'react-native';
import { t } from '../i18n/translate.ts';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';

/** For a payment without a known end. */
export function UnansweredNote() {
  const styles = useStyles(makeStyles);
  return (
    <Text role="status" style={styles.note}>
      {t('No answer yet: the payment may still go through. Pressing again will not pay it twice.')}
    </Text>
  );
}

const makeStyles = ({ amber, amberBg, r, space }: ThemeTokens) =>
  StyleSheet.create({
    note: {
      ...TYPE.secondary,
      padding: space.md,
      color: amber,
      backgroundColor: amberBg,
      borderRadius: r,
    },
  });
