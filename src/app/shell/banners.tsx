import { useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';
import { t } from '../../i18n/translate.ts';
import { Warning } from '../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

export function OfflineBanner() {
  const online = useSyncExternalStore(subscribeConnectivity, isOnline);
  const styles = useStyles(makeStyles);
  const { amber } = useT();
  if (online) return null;
  return (
    <View accessibilityLabel={t('Queued sends')} style={[styles.banner, styles.amber]}>
      <Warning size={16} color={amber} />
      <Text style={[styles.text, { color: amber }]}>
        {t('You are offline. You can still queue sends.')}
      </Text>
    </View>
  );
}

export function DeriveErrorBanner({ text }: { readonly text: string }) {
  const styles = useStyles(makeStyles);
  const { red } = useT();
  return (
    <View accessibilityRole="alert" style={[styles.banner, styles.red]}>
      <Warning size={16} color={red} />
      <Text style={[styles.text, { color: red }]}>
        {text} {t('Lock and unlock from the header to retry.')}
      </Text>
    </View>
  );
}

const makeStyles = ({ amberBg, redBg, line, space }: ThemeTokens) =>
  StyleSheet.create({
    banner: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      paddingVertical: space.sm,
      paddingHorizontal: space.gutter,
      borderBottomWidth: 1,
      borderBottomColor: line,
    },
    amber: { backgroundColor: amberBg },
    red: { backgroundColor: redBg },
    text: { ...TYPE.secondary, flexShrink: 1 },
  });
