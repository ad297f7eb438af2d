import { StyleSheet, Text, View } from 'react-native';
import { isRevivFamilyHost } from '../../core/hosts.ts';
import { HiddenPage } from '../../core/web-views/HiddenPage.tsx';
import { useSingleResult } from '../../core/web-views/use-single-result.ts';
import { t } from '../../i18n/translate.ts';
import { settings } from '../../settings.ts';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

const LIMIT_MS = 4000;

/** Ends the browser's session on the accounts site, as far as that can be reached. */
export function SsoLogout({ onDone }: { readonly onDone: () => void }) {
  const styles = useStyles(makeStyles);
  const deliver = useSingleResult(onDone, { limitMs: LIMIT_MS, late: [] });
  return (
    <View style={styles.screen}>
      <HiddenPage
        startUrl={`${settings.accountsOrigin}/sso.php?op=logout`}
        shouldLoad={isRevivFamilyHost}
        onLoadEnd={deliver}
        onLoadFailure={deliver}
      />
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
