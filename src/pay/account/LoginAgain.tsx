/*
 * Draws a small centred button that hands a press to its caller, which does the actual signing in.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { quietButtonStyles } from '../../ui/components/quiet-button-styles.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';

/** A button for signing in again, shown when the session at the pay service has expired. */
export function LoginAgain({ onPress }: { readonly onPress: () => void }) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={t('Login to your Dadr Ovadodi again')}
      onPress={onPress}
      style={styles.button}
    >
      <Text style={styles.buttonTitle}>{t('Login again')}</Text>
    </PressableScale>
  );
}

const makeStyles = (tokens: ThemeTokens) => {
  // The look comes from the shared quiet button styles. Here the button gains just its centring
  // and top margin, so a change to the shared styles shows up here too.
  const { button, buttonTitle } = quietButtonStyles(tokens);
  return StyleSheet.create({
    button: { ...button, alignSelf: 'center', marginTop: tokens.space.sm },
    buttonTitle,
  });
};
