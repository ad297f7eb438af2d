import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { AmbientGlow } from '../../ui/components/AmbientGlow.tsx';
import { GoldText } from '../../ui/components/GoldText.tsx';
import { useKbPad } from '../../ui/keyboard-hooks.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly title: string;
  readonly note: string;
  readonly error: string | null;
  readonly children?: ReactNode;
};

/** What every way to a wallet has in common: its name, what to know about it, and what went wrong. */
export function OnboardPage({ title, note, error, children }: Props) {
  const styles = useStyles(makeStyles);
  const { pad, ref, onLayout } = useKbPad();
  const { width, height } = useWindowDimensions();
  const isLandscape = width > height && width >= SMALLEST_LANDSCAPE;
  return (
    <View ref={ref} onLayout={onLayout} style={styles.page}>
      <AmbientGlow />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[
          styles.content,
          isLandscape && styles.landscape,
          pad > 0 && { paddingBottom: pad },
        ]}
      >
        <View style={isLandscape && styles.column}>
          <View accessibilityRole="header">
            <GoldText text={title} style={styles.title} />
          </View>
          <Text style={styles.note}>{note}</Text>
          {error && (
            <Text accessibilityRole="alert" style={styles.error}>
              {t(error)}
            </Text>
          )}
        </View>
        <View style={isLandscape && styles.column}>{children}</View>
      </ScrollView>
    </View>
  );
}

/** From here on there is room for two columns. */
const SMALLEST_LANDSCAPE = 640;

const makeStyles = ({ red, redBg, muted, r, space }: ThemeTokens) =>
  StyleSheet.create({
    page: { flex: 1 },
    content: {
      flexGrow: 1,
      alignSelf: 'center',
      width: '100%',
      maxWidth: 460,
      paddingHorizontal: space.gutter,
      paddingTop: space.xl,
      paddingBottom: space.lg,
    },
    landscape: { flexDirection: 'row', gap: space.xl, maxWidth: 860 },
    column: { flex: 1 },
    title: { ...TYPE.amount, fontSize: 26, lineHeight: 32 },
    note: { ...TYPE.body, marginTop: space.sm, marginBottom: space.xl, color: muted },
    error: {
      ...TYPE.secondary,
      marginBottom: space.lg,
      padding: space.md,
      color: red,
      backgroundColor: redBg,
      borderRadius: r,
    },
  });
