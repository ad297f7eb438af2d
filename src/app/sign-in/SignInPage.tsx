import type { ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import iconDark from '../../assets/images/dadu-icon-dark.png';
import iconLight from '../../assets/images/dadu-icon-light.png';
import { AmbientGlow } from '../../ui/components/AmbientGlow.tsx';
import { useKbPad } from '../../ui/keyboard-hooks.ts';
import { useStyles, useTheme } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = { readonly title: string; readonly children: ReactNode };

/** The app's icon and a title, then the content; side by side where the screen is low. */
export function SignInPage({ title, children }: Props) {
  const styles = useStyles(makeStyles);
  const { scheme } = useTheme();
  const { pad, ref, onLayout } = useKbPad();
  const { width, height } = useWindowDimensions();
  const isLow = width > height;
  return (
    <View ref={ref} onLayout={onLayout} style={styles.page}>
      <AmbientGlow />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[
          styles.content,
          isLow && styles.low,
          pad > 0 && { paddingBottom: pad },
        ]}
      >
        <View style={isLow && styles.column}>
          <Image
            source={{ uri: scheme === 'dark' ? iconDark : iconLight }}
            accessibilityLabel="Dadu App"
            style={styles.icon}
          />
          <Text accessibilityRole="header" style={[styles.title, BALANCED]}>
            {title}
          </Text>
        </View>
        <View style={isLow && styles.column}>{children}</View>
      </ScrollView>
    </View>
  );
}

/** Lines of like length: the name at the end stays whole. */
const BALANCED: object = { textWrap: 'balance' };

const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    page: { flex: 1 },
    content: {
      flexGrow: 1,
      justifyContent: 'center',
      alignSelf: 'center',
      width: '100%',
      maxWidth: 440,
      paddingHorizontal: space.xl,
      // Clear of the button in the corner.
      paddingVertical: 60,
    },
    low: { flexDirection: 'row', alignItems: 'center', gap: space.xxl, maxWidth: 820 },
    column: { flex: 1 },
    icon: { width: 56, height: 56 },
    title: {
      ...TYPE.amount,
      fontSize: 28,
      lineHeight: 34,
      marginTop: space.lg,
      marginBottom: space.xl,
      color: text,
    },
  });
