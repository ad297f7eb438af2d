import { StyleSheet, Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

/** The way out when the pay service doesn't know the user any more. */
export function LoginAgain({ onPress }: { readonly onPress: () => void }) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={t('Login to your Dadr Ovadodi again')}
      onPress={onPress}
      style={styles.button}
    >
      <Text style={styles.title}>{t('Login again')}</Text>
    </PressableScale>
  );
}

const makeStyles = ({ goldText, lineGold, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    button: {
      alignSelf: 'center',
      minHeight: 44,
      justifyContent: 'center',
      marginTop: space.sm,
      paddingHorizontal: space.xl,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: pill,
    },
    title: { ...TYPE.bodyEmphasis, color: goldText, textAlign: 'center' },
  });
