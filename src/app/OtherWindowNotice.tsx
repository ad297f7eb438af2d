/*
 * Draws a notice that fills the screen, with a heading, an explanation and one button. The colours
 * are taken straight from the light and dark token sets, after the system's colour scheme. The
 * component keeps no state: taking over is up to the handler that the button calls.
 */
import { Pressable, StyleSheet, Text, useColorScheme, View } from 'react-native';
import { t } from '../i18n/translate.ts';
import { darkTokens, lightTokens } from '../ui/tokens.ts';
import { BALANCED, TYPE } from '../ui/typography.ts';

/** Shown in place of the app while another window runs it. There is no theme around it. */
export function OtherWindowNotice({ onTakeOver }: { readonly onTakeOver: () => void }) {
  const isDark = useColorScheme() === 'dark';
  // In a light scheme this is false, which React Native skips in a list of styles. It comes last
  // in those lists, so in a dark scheme it overrides the light text colour.
  const ink = isDark && styles.inkDark;
  return (
    <View style={[styles.screen, isDark && styles.screenDark]}>
      <Text accessibilityRole="header" style={[styles.title, BALANCED, ink]}>
        {t('Dadu App is open in another window')}
      </Text>
      <Text style={[styles.text, BALANCED, ink]}>
        {t(
          'Only one window can use your wallet at a time. If you continue here, the other one locks.',
        )}
      </Text>
      <Pressable accessibilityRole="button" onPress={onTakeOver} style={styles.button}>
        <Text style={styles.buttonText}>{t('Use it here')}</Text>
      </Pressable>
    </View>
  );
}

/**
 * Light colours are the base, and the dark styles replace just the background and the ink. The
 * button looks the same in both schemes.
 */
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    justifyContent: 'center',
    padding: 32,
    gap: 16,
    backgroundColor: lightTokens.bg,
  },
  screenDark: { backgroundColor: darkTokens.bg },
  title: { ...TYPE.amount, fontSize: 24, color: lightTokens.text, textAlign: 'center' },
  text: { ...TYPE.body, color: lightTokens.text, textAlign: 'center' },
  inkDark: { color: darkTokens.text },
  button: {
    alignSelf: 'center',
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 28,
    borderRadius: 24,
    backgroundColor: lightTokens.goldBright,
  },
  buttonText: { ...TYPE.bodyEmphasis, color: lightTokens.onGold },
});
