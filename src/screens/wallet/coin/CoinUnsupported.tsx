/*
 * Fills the screen with a centered notice and a button that calls onBack. It knows nothing of the
 * coin or the wallet, so the caller decides when it applies.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

/** Shown for a coin of which the wallet has no address. */
export function CoinUnsupported({ onBack }: { readonly onBack: () => void }) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.screen}>
      <Text style={styles.text}>{t('This coin is not available on this device.')}</Text>
      <TextButton title={t('Go back')} onPress={onBack} />
    </View>
  );
}

/**
 * Without flex: 1 the view would be only as high as its content, and justifyContent would have no
 * room for centering.
 */
const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.md,
      padding: space.xl,
    },
    text: { ...TYPE.body, color: text, textAlign: 'center' },
  });
