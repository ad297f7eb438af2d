import { Pressable, StyleSheet, Text, useColorScheme, View } from 'react-native';
import { t } from '../i18n/translate.ts';

/** Shown in place of the app while another window runs it. It stands outside the theme. */
export function OtherWindowNotice({ onTakeOver }: { readonly onTakeOver: () => void }) {
  const isDark = useColorScheme() === 'dark';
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

/** No word stands alone on the last line. */
const BALANCED: object = { textWrap: 'balance' };

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', padding: 32, gap: 16, backgroundColor: '#f6f7fb' },
  screenDark: { backgroundColor: '#0b0d14' },
  title: { fontSize: 24, fontWeight: '700', color: '#12141f', textAlign: 'center' },
  text: { fontSize: 16, lineHeight: 24, color: '#12141f', textAlign: 'center' },
  inkDark: { color: '#f4f1e8' },
  button: {
    alignSelf: 'center',
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 28,
    borderRadius: 24,
    backgroundColor: '#e8b54a',
  },
  buttonText: { fontSize: 16, fontWeight: '700', color: '#12141f' },
});
