import { Component, type ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { diagMark } from '../../core/diagnostics.ts';
import { t } from '../../i18n/translate.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

type Props = {
  /** Names the place in the diagnostics. */
  readonly name: string;
  /** What is drawn: once it is another one, a failed drawing is tried again. */
  readonly of?: unknown;
  /** Told once for each failure, after its line shows. */
  readonly onFail?: () => void;
  /** In place of the quiet line. */
  readonly fallback?: ReactNode;
  readonly children?: ReactNode;
};
type State = { readonly hasFailed: boolean; readonly of: unknown };

/**
 * Holds what others have written, sent or answered: where it can't be drawn, one quiet line stands in its
 * place and everything around it goes on. Opened anew, it is tried again.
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
    // The message may hold what a friend wrote; the kind of error and its place hold none of it.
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
