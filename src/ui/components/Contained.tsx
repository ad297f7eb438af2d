import { Component, type ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { diagMark } from '../../core/diagnostics.ts';
import { t } from '../../i18n/translate.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

type Props = {
  /** Names the place in the diagnostic log. */
  readonly name: string;
  /** The data that is drawn. When it changes, a failed drawing is tried again. */
  readonly of?: unknown;
  /** Called after each failure. */
  readonly onFail?: () => void;
  /** Shown after a failure instead of the short line. */
  readonly fallback?: ReactNode;
  readonly children?: ReactNode;
};
type State = { readonly hasFailed: boolean; readonly of: unknown };

/**
 * An error boundary for content that comes from other people or from servers. If it can't be drawn, a short
 * line replaces it and everything around it keeps working.
 */
export class Contained extends Component<Props, State> {
  override state: State = { hasFailed: false, of: this.props.of };

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ of }: Props, state: State): State | null {
    return Object.is(of, state.of) ? null : { hasFailed: false, of };
  }

  override componentDidCatch(error: unknown): void {
    // The error's message may contain a friend's text. Its type and place don't.
    diagMark(`draw:${this.props.name} ${describePlace(error)}`);
    this.props.onFail?.();
  }

  override render(): ReactNode {
    const { children, fallback } = this.props;
    if (!this.state.hasFailed) return children;
    return fallback === undefined ? <QuietLine /> : fallback;
  }
}

function describePlace(error: unknown): string {
  if (!(error instanceof Error)) return typeof error;
  const place = error.stack?.split('\n').find((line) => /^\s+at /.test(line));
  return `${error.name} @ ${place?.trim() ?? '?'}`;
}

function QuietLine() {
  const styles = useStyles(makeStyles);
  return <Text style={styles.line}>{t("Can't be shown")}</Text>;
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    line: { ...TYPE.secondary, color: muted, padding: space.sm },
  });
