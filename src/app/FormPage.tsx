import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useScreenSize } from '../platform/screen-size.ts';
import { AmbientGlow } from '../ui/components/AmbientGlow.tsx';
import { useKbPad } from '../ui/keyboard-hooks.ts';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';

type Props = {
  readonly head: ReactNode;
  /** Centres the content, so that it stays clear of buttons in the screen's corners. */
  readonly isCentred?: boolean;
  /** A landscape screen of at least this width shows the head and the content side by side. */
  readonly columnsFrom?: number;
  readonly children: ReactNode;
};

/** A form page for the time before there is a wallet. It scrolls, so that the keyboard covers nothing. */
export function FormPage({ head, isCentred = false, columnsFrom = 0, children }: Props) {
  const styles = useStyles(makeStyles);
  const { pad, ref, onLayout } = useKbPad();
  const { width, height } = useScreenSize();
  const hasColumns = width > height && width >= columnsFrom;
  return (
    <View ref={ref} onLayout={onLayout} style={styles.page}>
      <AmbientGlow />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[
          styles.content,
          isCentred && styles.centred,
          hasColumns && styles.columns,
          pad > 0 && { paddingBottom: pad },
        ]}
      >
        <View style={hasColumns && [styles.column, isCentred && styles.middle]}>{head}</View>
        <View style={hasColumns && [styles.column, isCentred && styles.middle]}>{children}</View>
      </ScrollView>
    </View>
  );
}

const makeStyles = ({ space }: ThemeTokens) =>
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
    centred: {
      justifyContent: 'center',
      paddingHorizontal: space.xl,
      paddingTop: 60,
      paddingBottom: 60,
    },
    columns: { flexDirection: 'row', gap: space.xl, maxWidth: 860 },
    column: { flex: 1 },
    middle: { justifyContent: 'center' },
  });
