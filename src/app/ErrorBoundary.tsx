/*
 * Turns an error thrown while rendering into state, and the state decides whether the children or
 * a fallback screen is drawn. The fallback shows the error's text and calls back when its button
 * is pressed, which clears the state and mounts the children afresh.
 */
import { Component, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n/translate.ts';
import { GoldButton } from '../ui/components/GoldButton.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';

type Props = { readonly children?: ReactNode };
type State = { readonly err: string | null };

/** If rendering fails, the error is shown in place of the app until the user presses "Try again". */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = { err: null };

  static getDerivedStateFromError(error: unknown): State {
    // Anything can be thrown, not just an Error. A thrown string 'x' gives 'x', null gives 'null',
    // and an Error with an empty message gives 'Error'.
    return { err: (error as Error | null)?.message || String(error) };
  }

  /**
   * An arrow function, so that it keeps its "this" when it is passed on as a prop.
   */
  private readonly tryAgain = () => this.setState({ err: null });

  override render(): ReactNode {
    const { err } = this.state;
    if (err === null) return this.props.children;
    return <ErrorFallback message={err} onReset={this.tryAgain} />;
  }
}

type FallbackProps = { readonly message: string; readonly onReset: () => void };

function ErrorFallback({ message, onReset }: FallbackProps) {
  // The styles come from the theme, so the boundary has to sit inside the ThemeProvider. An error
  // thrown here isn't caught by this same boundary.
  const styles = useStyles(makeStyles);
  return (
    <View accessibilityRole="alert" style={styles.screen}>
      <Text style={styles.title}>{t('Dadu App hit an error')}</Text>
      <Text style={styles.hint}>
        {t('Long-press the text below, select all, copy, and paste it in chat:')}
      </Text>
      <ScrollView style={styles.box} contentContainerStyle={styles.boxContent}>
        <Text selectable style={styles.message}>
          {message}
        </Text>
      </ScrollView>
      <GoldButton title={t('Try again')} onPress={onReset} />
    </View>
  );
}

const makeStyles = ({ bg, red, muted, text, panel, r, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      justifyContent: 'center',
      gap: space.lg,
      padding: space.xl,
      backgroundColor: bg,
    },
    title: { ...TYPE.title, color: red },
    hint: { ...TYPE.secondary, color: muted },
    box: { flexGrow: 0, maxHeight: 360, borderRadius: r, backgroundColor: panel },
    boxContent: { padding: space.lg },
    message: { ...TYPE.monoBody, color: text },
  });
