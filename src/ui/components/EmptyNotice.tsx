/*
 * Draws a centred column of an icon in a golden disc, a title and an optional hint. It has no
 * frame or outer padding; the component around it adds those.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Diamond } from '../icons/icons.tsx';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';
import { GlyphCircle } from './GlyphCircle.tsx';

type Props = { readonly icon?: ReactNode; readonly title: string; readonly hint?: string };

/** The common content of `EmptyState` and `EmptyCard`. */
export function EmptyNotice({ icon, title, hint }: Props) {
  const styles = useStyles(makeStyles);
  // `??` gives a null icon the diamond too. `!!` turns an empty hint into false, because React
  // Native doesn't accept a bare string outside a `Text`.
  return (
    <View style={styles.notice}>
      <GlyphCircle size={56}>{icon ?? <Diamond size={26} />}</GlyphCircle>
      <Text style={styles.title}>{title}</Text>
      {!!hint && <Text style={styles.hint}>{hint}</Text>}
    </View>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    notice: { alignItems: 'center' },
    title: { ...TYPE.title, color: text, textAlign: 'center', marginTop: space.md },
    hint: { ...TYPE.secondary, color: muted, textAlign: 'center', marginTop: space.xs },
  });
