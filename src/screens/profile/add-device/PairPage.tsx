/*
 * Gives a step its panel, heading and note, and arranges the rest by the size of the window. A
 * narrow or upright window gets one column with the subject between the note and the children; a
 * wide one gets the subject in a second column.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { GoldText } from '../../../ui/components/GoldText.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { FullScreenPanel } from '../FullScreenPanel.tsx';

type Props = {
  readonly note: string;
  /** Stands beside the rest where the screen is wide. */
  readonly subject: ReactNode;
  readonly onClose: () => void;
  readonly children: ReactNode;
};

/** From this width on, a screen that is wider than high has room for two columns. */
const SMALLEST_LANDSCAPE = 640;

/** What the steps of adding a device have in common. */
export function PairPage({ note, subject, onClose, children }: Props) {
  const styles = useStyles(makeStyles);
  const { width, height } = useWindowDimensions();
  // Both conditions count: 800 × 360 gives two columns, while 600 × 320 is too narrow and 800 ×
  // 1200 is upright. The hook renders again when the window is resized or rotated.
  const isLandscape = width > height && width >= SMALLEST_LANDSCAPE;
  const column = isLandscape && styles.column;
  // The subject is rendered in one of two places. Rotation can move it to the other, where React
  // mounts it afresh, so state kept inside it is lost.
  return (
    <FullScreenPanel onClose={onClose}>
      <ScrollView contentContainerStyle={[styles.content, isLandscape && styles.landscape]}>
        <View style={column}>
          <View accessibilityRole="header">
            <GoldText text={t('Add a device')} style={styles.title} />
          </View>
          <Text style={styles.note}>{note}</Text>
          {!isLandscape && subject}
          {children}
        </View>
        {isLandscape && <View style={column}>{subject}</View>}
      </ScrollView>
    </FullScreenPanel>
  );
}

/**
 * `flexGrow` centres short content and still lets tall content scroll. `landscape` comes later in
 * the style array, so its `maxWidth` of 860 replaces the 460.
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
  });
