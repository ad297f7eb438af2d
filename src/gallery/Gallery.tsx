/*
 * Lays out all sections in one scrolling screen, below switches for the theme and the language.
 * The switches act on the app's own settings rather than on local copies, so the sections appear
 * as the app would show them. Each section keeps its own sample state. Toasts raised by any
 * section are shown by the single host at the end.
 */
import { Fragment } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { getLanguage, LANGUAGES, setLanguage } from '../i18n/translate.ts';
import { AmbientGlow } from '../ui/components/AmbientGlow.tsx';
import { SectionLabel } from '../ui/components/SectionLabel.tsx';
import { SegmentedControl } from '../ui/components/SegmentedControl.tsx';
import { useKbPad } from '../ui/keyboard-hooks.ts';
import { type ThemeMode, useStyles, useTheme } from '../ui/theme.tsx';
import { ToastHost } from '../ui/toast.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { AssetSection } from './AssetSection.tsx';
import { FormSection } from './FormSection.tsx';
import { IconSection } from './IconSection.tsx';
import { MotionSection } from './MotionSection.tsx';
import { SheetSection } from './SheetSection.tsx';
import { StatusSection } from './StatusSection.tsx';
import { TokenSection } from './TokenSection.tsx';

/**
 * The order here is the order of the segments.
 */
const MODES: readonly ThemeMode[] = ['light', 'dark', 'system'];
/**
 * `as const` keeps each entry a pair of name and component, which the destructuring below relies
 * on. The name is also the React key, so it must be unique.
 */
const SECTIONS = [
  ['Sheets and toasts', SheetSection],
  ['Form controls', FormSection],
  ['Assets', AssetSection],
  ['Status views', StatusSection],
  ['Cards and motion', MotionSection],
  ['Icons', IconSection],
  ['Text styles and colours', TokenSection],
] as const;

/** Shows every shared component in every state. It uses the app's theme setting. */
export function Gallery() {
  const styles = useStyles(makeStyles);
  const { mode, setMode } = useTheme();
  // The ref and the layout handler must go to the same scroll view. The pad becomes the height of
  // the spacer after the last section.
  const { pad, ref, onLayout } = useKbPad();
  // Taps on controls work while the keyboard is open, without a first tap to close it. The toast
  // host is outside the scroll view, so toasts don't scroll away.
  return (
    <View style={styles.screen}>
      <ScrollView
        ref={ref}
        onLayout={onLayout}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        <AmbientGlow />
        <Text accessibilityRole="header" style={styles.title}>
          Components
        </Text>
        <SegmentedControl
          accessibilityLabel="Theme mode"
          options={MODES}
          value={mode}
          onChange={setMode}
        />
        <View style={styles.languages}>
          <SegmentedControl
            accessibilityLabel="Language"
            options={LANGUAGES.map(({ code }) => code)}
            value={getLanguage()}
            onChange={setLanguage}
          />
        </View>
        {SECTIONS.map(([name, Section]) => (
          <Fragment key={name}>
            <SectionLabel>{name}</SectionLabel>
            <Section />
          </Fragment>
        ))}
        <View style={{ height: pad }} />
      </ScrollView>
      <ToastHost />
    </View>
  );
}

/**
 * The bottom padding overrides the gutter on that side, and the keyboard spacer adds to it: a pad
 * of 300 leaves 420 below the last section.
 */
const makeStyles = ({ bg, text, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: bg },
    content: { padding: space.gutter, paddingBottom: 120 },
    title: { ...TYPE.amount, color: text, marginVertical: space.lg },
    languages: { marginTop: space.md },
  });
