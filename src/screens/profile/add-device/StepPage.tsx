/*
 * Lays out one step of adding a device, as one column or, on a wide landscape screen, as two. The
 * title, the note and `children` stay in the first column in both layouts, and `subject` moves.
 * The size comes from a hook, so the layout is chosen again on each render.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { useScreenSize } from '../../../platform/screen-size.ts';
import { GoldText } from '../../../ui/components/GoldText.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

type Props = {
  readonly note: string;
  /** The main content of the step. On a wide screen it is shown in a column of its own. */
  readonly subject: ReactNode;
  readonly children: ReactNode;
};

/** In landscape, a screen at least this wide has room for two columns. */
const SMALLEST_LANDSCAPE = 640;

export function StepPage({ note, subject, children }: Props) {
  const styles = useStyles(makeStyles);
  const { width, height } = useScreenSize();
  // Both conditions are needed: 800 × 400 gives two columns, 600 × 300 is landscape but too
  // narrow, and 800 × 1000 is wide enough but upright. `subject` is drawn in exactly one of two
  // places, so a turn of the screen mounts it anew and state inside it is lost.
  const isLandscape = width > height && width >= SMALLEST_LANDSCAPE;
  return (
    <ScrollView contentContainerStyle={[styles.content, isLandscape && styles.landscape]}>
      <View style={isLandscape && styles.column}>
        <View accessibilityRole="header">
          <GoldText text={t('Add a device')} style={styles.title} />
        </View>
        <Text style={styles.note}>{note}</Text>
        {!isLandscape && <View style={styles.subject}>{subject}</View>}
        {children}
      </View>
      {isLandscape && <View style={styles.column}>{subject}</View>}
    </ScrollView>
  );
}

/**
 * `landscape` comes after `content` in the style list, so its `maxWidth` of 860 replaces 460.
 */
const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    content: {
      flexGrow: 1,
      justifyContent: 'center',
      alignSelf: 'center',
      width: '100%',
      maxWidth: 460,
      paddingHorizontal: space.gutter,
      paddingVertical: space.xl,
    },
    landscape: { flexDirection: 'row', alignItems: 'center', gap: space.xl, maxWidth: 860 },
    column: { flex: 1 },
    title: { ...TYPE.amount, fontSize: 26, lineHeight: 32, textAlign: 'center' },
    note: {
      ...TYPE.body,
      marginTop: space.sm,
      marginBottom: space.xl,
      color: muted,
      textAlign: 'center',
    },
    subject: { marginBottom: space.xl },
  });
