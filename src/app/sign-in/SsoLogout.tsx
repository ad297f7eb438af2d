/*
 * Covers the screen with a spinner and a line of text, while the LogoutPage mounted beside them
 * does the work. It has no state or time limit of its own, so the end depends on when LogoutPage
 * calls `onDone`. The callback is declared without an argument, so unlike SsoLogin this screen
 * doesn't treat a failed logout differently.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { LogoutPage } from './LogoutPage.tsx';

/** Shown while the user is being signed out. If the accounts site can't be reached, it is told later. */
export function SsoLogout({ onDone }: { readonly onDone: () => void }) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.screen}>
      <LogoutPage onDone={onDone} />
      <Spinner size="large" />
      <Text accessibilityRole="alert" style={styles.text}>
        {t('Logging out of Dadr Ovadodi...')}
      </Text>
    </View>
  );
}

const makeStyles = ({ bg, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.lg,
      padding: space.xl,
      backgroundColor: bg,
    },
    text: { ...TYPE.body, color: muted, textAlign: 'center' },
  });
