/*
 * Draws an outlined button and leaves it to the parent, through `onPress`, what a press opens.
 * Screen readers get the longer 'Security settings' in place of the visible 'Security'.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

/** Opens the settings for the app lock and the recovery phrase. */
export function SecurityButton({ onPress }: { readonly onPress: () => void }) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={t('Security settings')}
      onPress={onPress}
      style={styles.button}
    >
      <Text style={styles.title}>{t('Security')}</Text>
    </PressableScale>
  );
}

/**
 * The height is a minimum, so the button can grow when a long translation or a large system font
 * needs a second line.
 */
const makeStyles = ({ text, lineStrong, r, space }: ThemeTokens) =>
  StyleSheet.create({
    button: {
      minHeight: 48,
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: space.lg,
      padding: space.md,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    },
    title: { ...TYPE.bodyEmphasis, color: text, textAlign: 'center' },
  });
